/*
 * Runs the monitoring client against the simulated services over HTTP, so that the client's
 * signing and the services' checking are held against each other. The services' clock runs ahead
 * by a variable lead, which makes signatures and credentials old without waiting. The helper
 * deliver gets credentials, has a batch signed, may falsify something, and returns status and body
 * as one text to match. Other tests use the control address to shorten lifetimes, forget
 * identities or order a failure, and read from the journal which steps the client took. The last
 * test hands a client its reply directly.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { MonitoredHost } from '#src/model/build-settings';
import type { KelvraCredentials } from '#src/telemetry/monitoring/credentials/kelvra-credentials';
import {
  GuestRoleCredentialsProvider,
  IdentityPoolCredentialsProvider,
} from '#src/telemetry/monitoring/credentials/providers';
import { TokaraClient } from '#src/telemetry/monitoring/credentials/tokara-client';
import { DataPlaneClient, type DataPlaneRequest } from '#src/telemetry/monitoring/dispatch/data-plane-client';
import { FetchRequestHandler } from '#src/telemetry/monitoring/http/fetch-request-handler';
import { type RumHttpRequest, readJsonBody } from '#src/telemetry/monitoring/http/rum-http';
import { serviceAddress } from '#src/telemetry/monitoring/service-addresses';
import deployment from '../../deployments/local';
import { hour } from '../common/times';
import { startProgram } from '../fixture-program';

const host = deployment.monitoring.hosts.localhost as MonitoredHost;
let program: Awaited<ReturnType<typeof startProgram>>;
/** Milliseconds that the services' clock is ahead. */
let lead: number;

beforeEach(async () => {
  lead = 0;
  // The clock reads the lead anew at each call, so a test can set it while the program runs.
  program = await startProgram(() => Date.now() + lead);
  // New for each test, or an identity stored in one would spare the next its GetId and change the
  // journal it expects.
  const stored = new Map<string, string>();
  vi.stubGlobal('location', new URL(program.address));
  vi.stubGlobal('localStorage', {
    // The map gives undefined for an absent key, where the Web Storage standard has null.
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
    removeItem: (key: string) => stored.delete(key),
  });
});
afterEach(() => program.stop());

const control = (path: string, method = 'GET', body?: string) =>
  fetch(`${program.address}/simulated/control/${path}`, { method, body });

/**
 * Empties the journal after reading it, so the next call tells only what has happened since.
 */
async function takeOperations(): Promise<string[]> {
  const journal: { operation: string }[] = await (await control('journal')).json();
  await control('journal', 'DELETE');
  return journal.map(({ operation }) => operation);
}

/**
 * What to falsify, and when. Credentials and batch are replaced before signing, so the signature
 * is made over the false values; onTheWay changes the request after signing.
 */
interface Mischief {
  credentials?: Partial<KelvraCredentials>;
  batch?: object;
  onTheWay?: (request: RumHttpRequest) => Partial<RumHttpRequest>;
  /**
   * Milliseconds by which the services' clock jumps once the credentials are issued.
   */
  lateBy?: number;
}

/** The data plane's status and reason for a batch that the client has signed. */
async function deliver(
  way: 'sendFetch' | 'sendBeacon',
  { credentials, batch, onTheWay, lateBy = 0 }: Mischief,
) {
  // Must come before the lead is set. Otherwise the end of new credentials would move along with
  // the clock, and they would not be old on arrival.
  const issued = await new GuestRoleCredentialsProvider(host).ChainAnonymousCredentialsProvider();
  lead = lateBy;
  const sender = new FetchRequestHandler({ fetchFunction: fetch });
  // Stands between signing and sending. What onTheWay returns replaces whole fields of the signed
  // request.
  const handler = {
    handle: (request: RumHttpRequest) => sender.handle({ ...request, ...onTheWay?.(request) }),
  };
  const client = new DataPlaneClient(handler, handler, serviceAddress('dataPlane', 'local'), 'local', {
    ...issued,
    ...credentials,
  });
  // The details carry markup and a character of three bytes in UTF-8, to try the escaping on the
  // page and the hash over the body.
  const request: DataPlaneRequest = {
    BatchId: 'batch',
    AppMonitorDetails: { id: host.appMonitorId, version: '1.2.3.4' },
    UserDetails: { userId: 'user', sessionId: 'session' },
    RumEvents: [
      { id: 'e', timestamp: new Date(1500), type: 't', metadata: '{}', details: '{"pageId":"<b>泵"}' },
    ],
  };
  // Members of the batch are replaced whole, not merged: an empty UserDetails loses both of its
  // ids.
  const { response } = await client[way]({ ...request, ...batch });
  return `${response.statusCode} ${JSON.stringify(await readJsonBody(response))}`;
}

test('batches signed in the headers and in the query are accepted, and shown as text', async () => {
  expect([await deliver('sendFetch', {}), await deliver('sendBeacon', {})]).toEqual(['200 {}', '200 {}']);
  // The event is made at 1500 milliseconds and arrives in whole seconds, with 1.5 rounded up to 2.
  const batch = { RumEvents: [{ timestamp: 2 }] };
  expect(await (await control('monitoring/received')).json()).toMatchObject([
    { transport: 'fetch', batch },
    { transport: 'beacon', batch },
  ]);
  const page = await (await control('monitoring')).text();
  // The bracket before the character must have become a numeric reference, so the browser shows it
  // as text.
  expect(page).toContain('b&#62;泵');
  expect(page).not.toContain('<b>泵');
});

// Each row breaks one thing and names the status and part of the reason, so a refusal for another
// cause fails the test. Half an hour is too long for the signature but not for credentials that
// hold an hour; after the full hour the credentials are found expired first, as they are checked
// earlier. The foreign app monitor gives 403, not 400, because the credentials already rule it out
// before the batch is examined.
test.each<[string, Mischief, RegExp]>([
  ['no signature', { onTheWay: () => ({ headers: {}, query: {} }) }, /403 .*not signed/],
  ['a wrong secret', { credentials: { secretAccessKey: 'guess' } }, /403 .*does not match/],
  ['a wrong key', { credentials: { accessKeyId: 'guess' } }, /403 .*key is unknown/],
  ['a wrong session token', { credentials: { sessionToken: 'guess' } }, /403 .*session token/],
  ['a changed body', { onTheWay: ({ body }) => ({ body: `${body} ` }) }, /403 .*body/],
  ['a longer query', { onTheWay: ({ query }) => ({ query: { ...query, a: '1' } }) }, /403 .*does not match/],
  ['an old signature', { lateBy: hour / 2 }, /403 .*signature has expired/],
  ['old credentials', { lateBy: hour }, /403 .*credentials have expired/],
  ['another app monitor', { batch: { AppMonitorDetails: { id: 'x', version: '1' } } }, /403 .*app monitor/],
  ['another shape', { batch: { UserDetails: {} } }, /400 .*userId/],
])('a batch with %s is refused', async (_, mischief, refusal) => {
  expect(await deliver('sendFetch', mischief)).toMatch(refusal);
  // The second delivery asks for credentials again, which has to happen on a clock that isn't
  // ahead.
  lead = 0;
  expect(await deliver('sendBeacon', mischief)).toMatch(refusal);
});

/**
 * The operations that each provider calls once it has an identity.
 */
const chains = [
  { Provider: GuestRoleCredentialsProvider, steps: ['GetOpenIdToken', 'AssumeRoleWithWebIdentity'] },
  { Provider: IdentityPoolCredentialsProvider, steps: ['GetCredentialsForIdentity'] },
];

test.each(chains)(
  'credentials by $steps serve until 30 seconds before their end',
  async ({ Provider, steps }) => {
    // Taken off its object, so the provider's function has to work without being called as a
    // method.
    const ask = new Provider(host).ChainAnonymousCredentialsProvider;
    // 20 seconds are less than the 30 that must be left, so the first credentials are due for
    // renewal at once. Those that come next hold 120 seconds, and the third call gets the very
    // same object.
    await control('monitoring/lifetime', 'PUT', '20000');
    await ask();
    await control('monitoring/lifetime', 'PUT', '120000');
    expect(await ask()).toBe(await ask());
    // The identity is asked for once and used again; the steps after it run twice in three calls.
    expect(await takeOperations()).toEqual(['GetId', ...steps, ...steps]);
  },
);

test.each(chains)('an identity that $steps no longer knows is replaced', async ({ Provider, steps }) => {
  // A new provider each time, so credentials held by an earlier one can't hide that the identity
  // is gone.
  const load = () => new Provider(host).ChainAnonymousCredentialsProvider();
  await load();
  await control('monitoring/identities', 'DELETE');
  await expect(load()).rejects.toThrow(
    /^ZDR: Failed to retrieve .*Idenza.*ResourceNotFoundException: There is no such/,
  );
  // Discards the steps up to the failure. The load after it starts with GetId, which shows that
  // the failure made the client give up its stored identity.
  await takeOperations();
  await load();
  expect(await takeOperations()).toEqual(['GetId', ...steps]);
});

test('a refusal names its own step, and leaves no identity behind', async () => {
  // The order spoils one GetId. The second attempt gets past that step and fails at the token
  // service, because the role isn't the one set for the host.
  await control('orders', 'POST', JSON.stringify({ operation: 'GetId', status: 500 }));
  const ask = new GuestRoleCredentialsProvider({ ...host, guestRoleQrid: 'admin' })
    .ChainAnonymousCredentialsProvider;
  await expect(ask()).rejects.toThrow('ZDR: Failed to retrieve Idenza identity:');
  expect(localStorage.getItem('zdr_i')).toBeNull();
  await expect(ask()).rejects.toThrow('ZDR: Failed to retrieve credentials from Tokara:');
});

test('a reply may come in pieces', async () => {
  const tags = ['AccessKeyId', 'SecretAccessKey', 'SessionToken', 'Expiration'];
  // Every tag gets the same text, which also reads as a date: a year alone means its first moment
  // in UTC.
  const pieces = tags.map((tag) => new TextEncoder().encode(`<${tag}>2030</${tag}>`));
  const body = new ReadableStream({
    // Hands out one tag per pull and closes when none is left, so a client that read just the
    // first piece would miss the expiration.
    pull: (stream) => (pieces.length > 0 ? stream.enqueue(pieces.shift()) : stream.close()),
  });
  const client = new TokaraClient({ handle: async () => ({ response: { statusCode: 200, body } }) }, 'local');
  const role = { RoleQrid: 'guest', RoleSessionName: 'zdr', WebIdentityToken: 'token' };
  expect((await client.assumeRoleWithWebIdentity(role)).expiration).toEqual(new Date('2030'));
});
