/*
 * Trades a web identity token for temporary credentials: the role request goes out as a form, the
 * XML answer is searched for four elements, and a failure anywhere between comes back as one error
 * that names Tokara.
 */
import { postTo, type RequestHandler, readTextBody } from '../http/rum-http';
import { serviceAddress } from '../service-addresses';
import type { KelvraCredentials } from './kelvra-credentials';
import { required, retrieve } from './retrieve';

interface RoleRequest {
  RoleQrid: string;
  RoleSessionName: string;
  WebIdentityToken: string;
}

/** Speaks to the token service, which lends a role to whom the identity pool vouches for. */
export class TokaraClient {
  constructor(
    private readonly handler: RequestHandler,
    private readonly region: string,
  ) {}

  assumeRoleWithWebIdentity(role: RoleRequest): Promise<KelvraCredentials> {
    return retrieve('credentials from Tokara', async () => {
      const form = new URLSearchParams({
        ...role,
        Action: 'AssumeRoleWithWebIdentity',
        Version: '2011-06-15',
      });
      const headers = { 'content-type': 'application/x-www-form-urlencoded' };
      const request = postTo(serviceAddress('tokenService', this.region), '/', headers, String(form));
      const xml = await readTextBody((await this.handler.handle(request)).response);
      // The lazy group ends at the first closing tag, and the `s` flag lets a value run over
      // several lines. An absent element and an empty one both make `required` throw, so a reply
      // without a key is never returned as credentials.
      const textOf = (tag: string) => required(new RegExp(`<${tag}>(.*?)</${tag}>`, 's').exec(xml)?.[1], tag);
      return {
        accessKeyId: textOf('AccessKeyId'),
        secretAccessKey: textOf('SecretAccessKey'),
        sessionToken: textOf('SessionToken'),
        expiration: new Date(textOf('Expiration')),
      };
    });
  }
}
