/*
 * Checks how events leave the page, from recording through the cache and the timer down to `fetch`
 * and `sendBeacon`, which are mocked. The tests of batches start through `startSending`, which
 * sets a fake clock and the status of the answers. The fixture client puts the clock and the mocks
 * back after each of them. The last tests do without a client and try the credentials' request
 * handler and the query builder alone.
 */
import { expect, test, vi } from 'vitest';
import { sleep } from '#src/shared/sleep';
import { startFixtureClient } from '../fixture-client';
import { CredentialsFetchRequestHandler } from '../http/fetch-request-handler';
import { buildSortedQuery, postTo } from '../http/rum-http';
import type { RumOptions } from '../rum-config';

function startSending(status: number, options: RumOptions = {}) {
  // The clock must be faked before the client starts, or its interval would run in real time.
  vi.useFakeTimers();
  const fetchFunction = vi.fn(async (_: RequestInfo | URL) => new Response('{}', { status }));
  const beacon = vi.spyOn(navigator, 'sendBeacon').mockReturnValue(true);
  // The explicit undefined overrides the fixture's own builder, so that batches go through the
  // real client and its retries.
  const { client } = startFixtureClient({ clientBuilder: undefined, fetchFunction, ...options });
  return { client, fetchFunction, beacon };
}

test('a refused batch is sent again after 2 and 4 seconds; then all rests until the client is enabled', async () => {
  const { client, fetchFunction, beacon } = startSending(429, { dispatchInterval: 5000 });
  client.recordPageView('lost');
  // Each pair is a wait in milliseconds and the calls made in total by then. The timer sends at
  // 5000 and the retries follow at 7000 and 11,000; 1999 and 3999 stop one millisecond short of
  // them. The tick at 10,000 finds the first batch still under way.
  for (const [wait, calls] of [
    [5000, 1],
    [1999, 1],
    [1, 2],
    [3999, 2],
    [1, 3],
  ] as const) {
    await vi.advanceTimersByTimeAsync(wait);
    expect(fetchFunction).toHaveBeenCalledTimes(calls);
  }
  client.recordPageView('kept');
  // The failure has stopped the timer and removed the page listeners, but the cache still records.
  // So 'kept' stays there, whatever the page does.
  window.dispatchEvent(new Event('pagehide'));
  await vi.advanceTimersByTimeAsync(60_000);
  expect([fetchFunction.mock.calls.length, beacon.mock.calls.length]).toEqual([3, 0]);

  client.enable();
  window.dispatchEvent(new Event('pagehide'));
  await vi.advanceTimersByTimeAsync(0);
  // Events keep their order in a batch, so 'lost' would match first if it were still there.
  expect(beacon.mock.calls.map(([, body]) => String(body).match(/lost|kept/)?.[0])).toEqual(['kept']);
});

test('while a slow service holds a batch, the next ones wait in the cache', async () => {
  const { client, fetchFunction } = startSending(200, { dispatchInterval: 5000 });
  // The first batch leaves at 5000 and is answered at 17,000. The ticks at 10,000 and 15,000 pass
  // without a call, and the one at 20,000 takes both waiting pages.
  fetchFunction.mockImplementationOnce(() => sleep(12_000).then(() => new Response('{}')));
  for (const page of ['first', 'second', 'third']) {
    client.recordPageView(page);
    await vi.advanceTimersByTimeAsync(5000);
  }
  expect(fetchFunction).toHaveBeenCalledOnce();

  await vi.advanceTimersByTimeAsync(5000);
  expect(await new Request(fetchFunction.mock.calls[1]?.[0] ?? '').text()).toMatch(/second.*third/);
});

test('a batch that is never answered holds up the next ones for a minute', async () => {
  const { client, fetchFunction } = startSending(200, { dispatchInterval: 5000 });
  fetchFunction.mockImplementationOnce(() => new Promise(() => {}));
  for (const page of ['first', 'second']) {
    client.recordPageView(page);
    await vi.advanceTimersByTimeAsync(5000);
  }
  expect(fetchFunction).toHaveBeenCalledOnce();

  // The wait for the first batch, sent at 5000, is given up at 65,000. The clock now goes from
  // 10,000 to 70,000, which leaves a tick after that.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(fetchFunction).toHaveBeenCalledTimes(2);
});

test('a beacon takes no more than the browser accepts, and a refused one goes by fetch', async () => {
  const { client, fetchFunction, beacon } = startSending(200);
  // The character takes three bytes in UTF-8, so each text has 300 bytes at a length of 100, and a
  // count of characters would fall short.
  for (let count = 0; count < 99; count++) client.recordEvent('large', { text: '泵'.repeat(100) });
  await client.dispatchBeacon();
  beacon.mockReturnValue(false);
  await client.dispatchBeacon();

  const [accepted = '', refused = ''] = beacon.mock.calls.map(([, body]) => String(body));
  expect(new Blob([accepted]).size).toBeLessThan(65_536);
  // The 99 events and the start of the session, split over two batches with none lost or doubled.
  expect(JSON.parse(accepted).RumEvents.length + JSON.parse(refused).RumEvents.length).toBe(100);
  // Equal texts also mean an equal `BatchId`: the refused batch itself is sent again, not a new
  // one.
  expect(await new Request(fetchFunction.mock.calls[0]?.[0] ?? '').text()).toBe(refused);
});

test('nothing leaves unsigned where signing is on', async () => {
  const { client } = startSending(200, { signing: true });
  client.recordPageView('assets');
  await expect(client.dispatch()).rejects.toThrow('ZDR: Cannot dispatch; no Kelvra credentials.');
});

test('credentials that fail to come are reported as an error, which the page never sees', async () => {
  vi.spyOn(window, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'));
  const { details } = startFixtureClient({ identityPoolId: 'local:pool', telemetries: ['errors', 'http'] });
  // The http telemetry is on too, so a record of the failed fetch would show up as a second entry.
  await expect
    .poll(() => details('').flatMap(({ message, request }) => message ?? request ?? []))
    .toEqual(['ZDR: Failed to retrieve Idenza identity: TypeError: Failed to fetch']);
});

test('a request ends with its time-out or its signal', async ({ onTestFinished }) => {
  const fetch = vi.spyOn(window, 'fetch').mockReturnValue(new Promise(() => {}));
  // No fixture client is started here to restore the mock.
  onTestFinished(() => fetch.mockRestore());
  const request = postTo(new URL('https://pool.example'), '/', {}, '');
  await expect(
    new CredentialsFetchRequestHandler(async () => ({ requestTimeout: 1 })).handle(request),
  ).rejects.toMatchObject({
    name: 'TimeoutError',
    message: 'Request did not complete within 1 ms',
  });
  await expect(
    new CredentialsFetchRequestHandler().handle(request, AbortSignal.timeout(1)),
  ).rejects.toMatchObject({
    name: 'AbortError',
    message: 'Request aborted',
  });
});

test('a query has one spelling', () => {
  // Undefined leaves a bare name, an empty text keeps its equals sign, and a list repeats the
  // name. Brackets and asterisk are escaped, though `encodeURIComponent` would leave them.
  expect(buildSortedQuery({ c: undefined, b: ['1', 'a(b)*'], a: '' })).toBe('a=&b=1&b=a%28b%29%2A&c');
});
