// Shares nothing with the client's signer, not even its words: a mistake there must not be right here.
import { createHash, createHmac } from 'node:crypto';
import type { ReceivedRequest } from '../common/http';
import { minute } from '../common/times';
import type { IssuedCredentials } from './guests';

/**
 * Both ways of signing must name exactly this, or the request counts as not signed.
 */
const algorithm = 'KELVRA4-HMAC-SHA256';
/** How far the sender's clock may be off, and how long a signature in the headers holds. */
const tolerance = 5 * minute;

/**
 * What the service knows by itself, to hold against what the request claims.
 */
interface Expectation {
  /** The whole path, as it was asked for. */
  path: string;
  region: string;
  appMonitorId: string;
  issued: ReadonlyMap<string, IssuedCredentials>;
  now: number;
}

/** Why a request isn't to be trusted. */
export function findSignatureFault(request: ReceivedRequest, expected: Expectation): string | undefined {
  // A signature in the query takes precedence, and the headers are then not read for one.
  const claim = request.query.has('X-Orvanta-Signature') ? readQuery(request) : readHeaders(request);
  if (!claim?.time || !claim.credential || !claim.signedHeaders) return 'The request is not signed.';

  // Day, region and two fixed words. The day is the first eight characters of the claimed time;
  // the region is the service's own, so a signature for another region fails the comparison below.
  const scope = `${claim.time.slice(0, 8)}/${expected.region}/rum/kelvra4_request`;
  const [accessKeyId = ''] = claim.credential.split('/');
  const credentials = expected.issued.get(accessKeyId);
  if (!credentials) return 'The access key is unknown.';
  if (claim.credential !== `${accessKeyId}/${scope}`) return 'The signature is meant for another scope.';
  if (claim.sessionToken !== credentials.sessionToken) return 'The session token is wrong.';
  // The moment of expiry itself is already too late.
  if (expected.now >= credentials.expiresAt) return 'The credentials have expired.';
  if (credentials.appMonitorId !== expected.appMonitorId)
    return 'The guest may not report to this app monitor.';

  // Turns YYYYMMDDTHHMMSSZ into YYYY-MM-DDTHH:MM:SSZ, a form that Date.parse reads.
  const signedAt = Date.parse(claim.time.replace(/^(....)(..)(..T..)(..)(..Z)$/, '$1-$2-$3:$4:$5'));
  // A signature in the headers made at 12:00 holds from 11:55 to 12:05, both included; one in the
  // query ends after the lifetime it states. A time that can't be read gives NaN, which fails both
  // comparisons and so counts as expired.
  const isInTime = signedAt - tolerance <= expected.now && expected.now <= signedAt + claim.lifetime;
  if (!isInTime) return 'The signature has expired.';
  const bodyHash = hash(request.body);
  if (claim.bodyHash !== bodyHash) return 'The body is not the one that was signed.';
  const names = claim.signedHeaders.split(';');
  // A header left out of the signed ones could be changed without the signature telling.
  if (!claim.neededHeaders.every((name) => names.includes(name))) return 'A header is not covered.';

  // The signature can't be part of what it signs.
  const query = [...request.query].filter(([name]) => name !== 'X-Orvanta-Signature');
  // The text that both sides must build alike, down to the empty line between headers and their
  // names. Slashes in the path stay while the parts between them are escaped. The query is sorted
  // by name in code unit order, and the headers follow the order in which the request lists them.
  const canonical = [
    request.method,
    expected.path.replace(/[^/]+/g, escapeStrictly),
    query
      .sort(([a], [b]) => (a < b ? -1 : Number(a > b)))
      .map((pair) => pair.map(escapeStrictly).join('='))
      .join('&'),
    ...names.map((name) => `${name}:${request.headers[name]}`),
    '',
    claim.signedHeaders,
    bodyHash,
  ].join('\n');
  let key = Buffer.from(`KELVRA4${credentials.secret}`);
  // Each word of the scope is signed with the result of the step before, so the final key fits one
  // secret, one day and one region.
  for (const word of scope.split('/')) key = createHmac('sha256', key).update(word).digest();
  const signed = `${algorithm}\n${claim.time}\n${scope}\n${hash(canonical)}`;
  const signature = createHmac('sha256', key).update(signed).digest('hex');
  return claim.signature === signature ? undefined : 'The signature does not match.';
}

function readHeaders({ headers }: ReceivedRequest) {
  const form = /^(\S+) Credential=(\S+), SignedHeaders=(\S+), Signature=(\S+)$/;
  // If the header is missing or has another form, all of these are undefined and the algorithm
  // doesn't match.
  const [, named, credential, signedHeaders, signature] = form.exec(headers.authorization ?? '') ?? [];
  if (named !== algorithm) return undefined;
  return {
    credential,
    signedHeaders,
    signature,
    time: headers['x-orvanta-date']?.toString(),
    sessionToken: headers['x-orvanta-security-token'],
    bodyHash: headers['x-orvanta-content-sha256'],
    lifetime: tolerance,
    neededHeaders: ['host', ...Object.keys(headers).filter((name) => name.startsWith('x-orvanta-'))],
  };
}

function readQuery({ query }: ReceivedRequest) {
  if (query.get('X-Orvanta-Algorithm') !== algorithm) return undefined;
  // Absent parameters are null, which the caller's first check catches for those it can't do
  // without. The lifetime is sent in seconds.
  return {
    credential: query.get('X-Orvanta-Credential'),
    signedHeaders: query.get('X-Orvanta-SignedHeaders'),
    signature: query.get('X-Orvanta-Signature'),
    time: query.get('X-Orvanta-Date'),
    sessionToken: query.get('X-Orvanta-Security-Token'),
    bodyHash: query.get('X-Orvanta-Content-Sha256'),
    lifetime: Number(query.get('X-Orvanta-Expires')) * 1000,
    neededHeaders: ['host'],
  };
}

/**
 * Stricter than encodeURIComponent, which leaves characters such as the asterisk and brackets
 * alone. The u flag keeps a character beyond 16 bits in one piece, so its UTF-8 bytes come out
 * right: é becomes %C3%A9.
 */
function escapeStrictly(text: string): string {
  return text.replace(/[^\w.~-]/gu, (character) =>
    Buffer.from(character).toString('hex').toUpperCase().replace(/../g, '%$&'),
  );
}

function hash(content: Buffer | string): string {
  return createHash('sha256').update(content).digest('hex');
}
