// The platform's own hashes answer in a later task, which a closing page doesn't live to see.
import { hmac } from '@noble/hashes/hmac.js';
import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import type { CredentialsSource } from '../credentials/kelvra-credentials';
import { buildSortedQuery, escapeUriComponent, type RumHttpRequest } from '../http/rum-http';
import { signatureScheme } from './signature-scheme';

const { algorithm, keyPrefix, scopeEnd, members } = signatureScheme;

interface SignerOptions {
  service: string;
  region: string;
  credentials: CredentialsSource;
}

/**
 * Both ways of signing return a copy and leave the request they are given unsigned.
 */
export function kelvraSigV4(options: SignerOptions) {
  return {
    /** The proof travels in the headers. */
    async sign(request: RumHttpRequest): Promise<RumHttpRequest> {
      const { proof, credential, signatureOf } = await beginSigning(options, request);
      // The proof joins the headers first, so that the signature covers it. The authorization
      // holds the signature and can only follow afterwards.
      const signed = { ...request, headers: { ...request.headers, ...proof } };
      const names = signedHeadersOf(signed).map(([name]) => name);
      const authorization = `${algorithm} Credential=${credential}, SignedHeaders=${names.join(';')}, Signature=${signatureOf(signed)}`;
      return { ...signed, headers: { ...signed.headers, authorization } };
    },

    /** The proof travels in the query. A beacon has no headers to sign but its host. */
    async presign(request: RumHttpRequest, expiresInSeconds: number): Promise<RumHttpRequest> {
      const { proof, credential, signatureOf } = await beginSigning(options, request);
      const query = {
        ...request.query,
        ...proof,
        [members.algorithm]: algorithm,
        [members.credential]: credential,
        [members.expires]: String(expiresInSeconds),
        [members.signedHeaders]: 'host',
      };
      // Signs the whole query so far, and of the headers just the host, as `signedHeaders`
      // declares. The signature itself is added to the query afterwards; the request returned
      // keeps its other headers.
      const signature = signatureOf({ ...request, query, headers: { host: request.headers.host ?? '' } });
      return { ...request, query: { ...query, [members.signature]: signature } };
    },
  };
}

/**
 * Reads the clock once, after the credentials have come, so that the date in the proof and the day
 * in the scope agree even around midnight.
 */
async function beginSigning({ service, region, credentials }: SignerOptions, { body = '' }: RumHttpRequest) {
  const { accessKeyId, secretAccessKey, sessionToken } =
    typeof credentials === 'function' ? await credentials() : credentials;
  // Without dashes, colons and fractions the first eight characters are the day in UTC, which
  // opens the scope.
  const time = new Date().toISOString().replace(/[-:]|\.\d+/g, '');
  const scope = [time.slice(0, 8), region, service, scopeEnd];
  const contentHash = sha256Hex(body);
  return {
    credential: [accessKeyId, ...scope].join('/'),
    proof: {
      [members.contentHash]: contentHash,
      [members.date]: time,
      ...(sessionToken && { [members.sessionToken]: sessionToken }),
    },
    // Relies on the hash of the body given at the start: headers and query may change before this
    // call, the body may not.
    signatureOf(request: RumHttpRequest) {
      const textToSign = [algorithm, time, scope.join('/'), sha256Hex(canonicalForm(request, contentHash))];
      // Each word of the scope narrows the key; the last round signs.
      const rounds = [...scope, textToSign.join('\n')];
      const secret: Uint8Array = utf8ToBytes(keyPrefix + secretAccessKey);
      // Four words of scope and the text make five rounds. Each result of 32 bytes is the key of
      // the next round, and the last one is written as 64 hex digits.
      return bytesToHex(rounds.reduce((key, text) => hmac(sha256, key, utf8ToBytes(text)), secret));
    },
  };
}

/**
 * The order of the parts is fixed. Path segments are escaped one by one, so that the slashes
 * survive. Each header line brings its own line break, which leaves an empty line between the
 * headers and the list of their names.
 */
function canonicalForm(request: RumHttpRequest, contentHash: string): string {
  const headers = signedHeadersOf(request);
  return [
    request.method,
    request.path.split('/').map(escapeUriComponent).join('/'),
    buildSortedQuery(request.query ?? {}),
    headers.map(([name, value]) => `${name}:${value}\n`).join(''),
    headers.map(([name]) => name).join(';'),
    contentHash,
  ].join('\n');
}

/**
 * Names are lowered before they are sorted: a capital `X` would come before `content-type`, a
 * small one comes after it. The list of signed names and the canonical form both use this order,
 * and so agree.
 */
function signedHeadersOf({ headers }: RumHttpRequest): [name: string, value: string][] {
  return Object.entries(headers)
    .map(([name, value]): [string, string] => [name.toLowerCase(), value.trim().replace(/\s+/g, ' ')])
    .sort(([a], [b]) => (a < b ? -1 : 1));
}

function sha256Hex(text: string): string {
  return bytesToHex(sha256(utf8ToBytes(text)));
}
