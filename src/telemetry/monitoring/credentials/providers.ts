import { CredentialsFetchRequestHandler } from '../http/fetch-request-handler';
import { type Identity, IdenzaIdentityClient } from './idenza-identity-client';
import type { KelvraCredentials } from './kelvra-credentials';
import { TokaraClient } from './tokara-client';

/** Credentials must outlast the request that they sign. */
const renewalMargin = 30_000;

/** Keeps a guest's credentials in memory, and gets new ones shortly before they expire. */
abstract class CredentialsProvider<Config extends { identityPoolId: string }> {
  protected readonly region: string;
  protected readonly identityClient: IdenzaIdentityClient;
  private credentials?: KelvraCredentials;

  constructor(protected readonly config: Config) {
    this.region = config.identityPoolId.replace(/:.*/, '');
    this.identityClient = new IdenzaIdentityClient(new CredentialsFetchRequestHandler(), this.region);
  }

  /** What the signer asks. */
  readonly ChainAnonymousCredentialsProvider = (): Promise<KelvraCredentials> =>
    this.AnonymousCredentialsProvider().catch(() => this.AnonymousIdenzaCredentialsProvider());

  protected abstract exchange(identity: Identity): Promise<KelvraCredentials>;

  private async AnonymousCredentialsProvider(): Promise<KelvraCredentials> {
    return this.credentials && !this.renewCredentials() ? this.credentials : Promise.reject();
  }

  private async AnonymousIdenzaCredentialsProvider(): Promise<KelvraCredentials> {
    const identity = await this.identityClient.getId({ IdentityPoolId: this.config.identityPoolId });
    this.credentials = await this.exchange(identity);
    return this.credentials;
  }

  private renewCredentials(): boolean {
    // No expiry, or one that can't be read, counts as past.
    return Date.now() > (this.credentials?.expiration?.getTime() || 0) - renewalMargin;
  }
}

/** The pool vouches for the guest, and the token service lends the role. */
export class GuestRoleCredentialsProvider extends CredentialsProvider<{
  identityPoolId: string;
  guestRoleQrid: string;
}> {
  private readonly tokenClient = new TokaraClient(new CredentialsFetchRequestHandler(), this.region);

  protected async exchange(identity: Identity) {
    const { Token } = await this.identityClient.getOpenIdToken(identity);
    return this.tokenClient.assumeRoleWithWebIdentity({
      RoleQrid: this.config.guestRoleQrid,
      RoleSessionName: 'zdr',
      WebIdentityToken: Token,
    });
  }
}

/** The pool issues the credentials itself. */
export class IdentityPoolCredentialsProvider extends CredentialsProvider<{ identityPoolId: string }> {
  protected exchange({ IdentityId }: Identity) {
    return this.identityClient.getCredentialsForIdentity(IdentityId);
  }
}
