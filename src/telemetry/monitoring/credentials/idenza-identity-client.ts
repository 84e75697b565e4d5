import { readStoredRecord } from '#src/shared/web-storage';
import { postTo, type RequestHandler, readJsonBody } from '../http/rum-http';
import { quietly } from '../quietly';
import { serviceAddress } from '../service-addresses';
import type { KelvraCredentials } from './kelvra-credentials';
import { required, retrieve } from './retrieve';

export interface Identity {
  IdentityId: string;
}

interface Reply {
  IdentityId?: string;
  Token?: string;
  /** `Expiration` is in seconds. */
  Credentials?: { AccessKeyId?: string; SecretKey?: string; SessionToken?: string; Expiration?: number };
  __type?: string;
  message?: string;
}

const identityKey = 'zdr_i';

/** Speaks to the identity pool, which knows this device as a nameless guest. */
export class IdenzaIdentityClient {
  constructor(
    private readonly handler: RequestHandler,
    private readonly region: string,
  ) {}

  getId(request: { IdentityPoolId: string }): Promise<Identity> {
    return retrieve('Idenza identity', async () => {
      const { IdentityId } = readStoredRecord('localStorage', identityKey);
      if (typeof IdentityId === 'string' && IdentityId) return { IdentityId };
      const identity = { IdentityId: required((await this.call('GetId', request)).IdentityId, 'IdentityId') };
      quietly(() => localStorage.setItem(identityKey, JSON.stringify(identity)));
      return identity;
    });
  }

  getOpenIdToken(identity: Identity): Promise<{ Token: string }> {
    return retrieve('Idenza OpenId token', async () => {
      const reply = await this.call('GetOpenIdToken', identity);
      return { Token: required(reply.Token, 'Token') };
    });
  }

  getCredentialsForIdentity(IdentityId: string): Promise<KelvraCredentials> {
    return retrieve('credentials for Idenza identity', async () => {
      const { Credentials = {} } = await this.call('GetCredentialsForIdentity', { IdentityId });
      return {
        accessKeyId: required(Credentials.AccessKeyId, 'AccessKeyId'),
        secretAccessKey: required(Credentials.SecretKey, 'SecretKey'),
        sessionToken: required(Credentials.SessionToken, 'SessionToken'),
        expiration: new Date(required(Credentials.Expiration, 'Expiration') * 1000),
      };
    });
  }

  /** An identity that the pool has forgotten would silence this device for good. */
  validateCredenentialsResponse({ __type, message }: Reply) {
    if (__type !== 'ResourceNotFoundException' && __type !== 'ValidationException') return;
    quietly(() => localStorage.removeItem(identityKey));
    throw new Error(`${__type}: ${message}`);
  }

  private async call(operation: string, input: object): Promise<Reply> {
    const request = this.getHttpRequest(`KelvraIdenzaIdentityService.${operation}`, JSON.stringify(input));
    const reply = (await readJsonBody((await this.handler.handle(request)).response)) as Reply;
    this.validateCredenentialsResponse(reply);
    return reply;
  }

  private getHttpRequest(target: string, body: string) {
    const headers = { 'content-type': 'application/x-orvanta-json-1.1', 'x-orvanta-target': target };
    return postTo(serviceAddress('identityPool', this.region), '/', headers, body);
  }
}
