/*
 * Plays the two services from which a nameless visitor gets credentials. The pool first admits the
 * visitor and gives out an identity; with that, the visitor either gets credentials from the pool
 * directly, or gets a token that the token service exchanges for them. What is handed out is
 * remembered in the guests object, where the data plane later looks up the access key of a signed
 * batch. Calls to both go through the control, which learns the operation's name before anything
 * is issued.
 */
import deployment from '../../deployments/local';
import type { Control } from '../common/control';
import {
  type Answer,
  answerUnder,
  inTurn,
  type Middleware,
  notFound,
  type ReceivedRequest,
} from '../common/http';
import type { Guests } from './guests';
import { parseRecord } from './parse-record';

/** The identity pool and the token service. Their calls are journalled, and take orders, by their operation. */
export function createCredentialServices(guests: Guests, control: Control): Middleware {
  const serve = (
    name: string,
    operationOf: (request: ReceivedRequest) => string,
    answerTruly: (request: ReceivedRequest, guests: Guests) => Answer,
  ) =>
    answerUnder(`/simulated/monitoring/${deployment.monitoring.region}/${name}`, (request) => {
      if (request.method !== 'POST' || request.path !== '/') return notFound;
      // Passed on as a function, so nothing is issued or remembered unless the control calls it.
      const answer = () => answerTruly(request, guests);
      return control.answer({
        operation: operationOf(request),
        stage: 'monitoring',
        read: () => undefined,
        answer,
      });
    });
  return inTurn([
    serve('identity-pool', poolOperationOf, answerAsPool),
    serve('token-service', () => 'AssumeRoleWithWebIdentity', answerAsTokenService),
  ]);
}

function poolOperationOf({ headers }: ReceivedRequest): string {
  // A header that ends in ".GetId" gives "GetId". A missing header or another prefix gives an
  // empty name, which matches no operation below.
  return /^KelvraIdenzaIdentityService\.(\w+)$/.exec(String(headers['x-orvanta-target']))?.[1] ?? '';
}

function answerAsPool(request: ReceivedRequest, guests: Guests): Answer {
  const refuse = (__type: string, message: string) => ({ status: 400, body: { __type, message } });
  const input = parseRecord(request.body.toString());
  // The type is compared as a whole, so one with a charset added is refused as well.
  if (!input || request.headers['content-type'] !== 'application/x-orvanta-json-1.1') {
    return refuse('SerializationException', 'The request must be a JSON object, marked as such.');
  }
  const operation = poolOperationOf(request);
  if (operation === 'GetId') {
    // GetId comes before the lookup below, because its caller has no identity to show yet.
    const IdentityId = guests.admit(input.IdentityPoolId);
    return IdentityId
      ? { body: { IdentityId } }
      : refuse('ResourceNotFoundException', 'There is no such pool.');
  }

  const { IdentityId } = input;
  // A missing identity is looked up as the text "undefined", which is no key of the map. Once the
  // control has cleared the identities, earlier ones end here too, whatever the operation.
  const host = guests.identities.get(String(IdentityId));
  if (!host) return refuse('ResourceNotFoundException', 'There is no such identity.');
  if (operation === 'GetOpenIdToken') return { body: { IdentityId, Token: guests.vouchFor(host) } };
  if (operation !== 'GetCredentialsForIdentity') return refuse('UnknownOperationException', operation);
  const { accessKeyId, secret, sessionToken, expiresAt } = guests.issueCredentials(host);
  // Here the secret is called SecretKey and the end is given in whole seconds, rounded down:
  // 1500999 milliseconds become 1500, so the stated end is not later than the real one. The token
  // service below names and writes both differently.
  const Credentials = {
    AccessKeyId: accessKeyId,
    SecretKey: secret,
    SessionToken: sessionToken,
    Expiration: Math.floor(expiresAt / 1000),
  };
  return { body: { IdentityId, Credentials } };
}

function answerAsTokenService({ headers, body }: ReceivedRequest, guests: Guests): Answer {
  const form = Object.fromEntries(new URLSearchParams(body.toString()));
  // Holds the session name rather than true when everything fits, so an empty or missing name is
  // refused too.
  const isUnderstood =
    headers['content-type'] === 'application/x-www-form-urlencoded' &&
    form.Action === 'AssumeRoleWithWebIdentity' &&
    form.Version === '2011-06-15' &&
    form.RoleSessionName;
  if (!isUnderstood) return inXml(400, 'Error', { Code: 'InvalidAction' });
  const host = guests.openIdTokens.get(form.WebIdentityToken ?? '');
  if (!host) return inXml(400, 'Error', { Code: 'InvalidIdentityToken' });
  // The token leads to the host whose pool admitted the guest, and the role asked for must be the
  // one set for that host.
  if (host.guestRoleQrid !== form.RoleQrid) return inXml(400, 'Error', { Code: 'AccessDenied' });
  const { accessKeyId, secret, sessionToken, expiresAt } = guests.issueCredentials(host);
  return inXml(200, 'Credentials', {
    AccessKeyId: accessKeyId,
    SecretAccessKey: secret,
    SessionToken: sessionToken,
    Expiration: new Date(expiresAt).toISOString(),
  });
}

function inXml(status: number, root: string, members: Record<string, string>): Answer {
  // Each member becomes an element named after its key, directly under the root and in the order
  // given.
  const elements = Object.entries(members).map(([tag, text]) => `<${tag}>${text}</${tag}>`);
  return { status, headers: { 'Content-Type': 'text/xml' }, body: `<${root}>${elements.join('')}</${root}>` };
}
