/*
 * Drives a whole client, built by startFixtureClient, in a real browser and checks what ends up in
 * its batches. The tests record through the public methods and then read back events, details or
 * batches. They cover which attributes win, sampling and expiry of sessions, the limits on events,
 * excluded pages, events that can't be serialized, and the choice of plugins. Two of them replace
 * clock, random numbers or console with mocks.
 */
import { expect, test, vi } from 'vitest';
import { startFixtureClient } from './fixture-client';
import { JsErrorPlugin } from './plugins/page/js-error-plugin';

const nilUuid = '00000000-0000-0000-0000-000000000000';

/**
 * Numbers run from 1 to count, so that a test can tell from those that arrive which were dropped.
 */
function recordMany({ client }: ReturnType<typeof startFixtureClient>, count: number) {
  for (let number = 1; number <= count; number++) client.recordEvent('numbered', { number });
}

test('an event carries device, page and client, and nobody can overwrite them', () => {
  const { client, events, batches } = startFixtureClient({
    sessionAttributes: { domain: 'x', plant: 'north' },
  });
  client.addSessionAttributes({ plant: 'south', shift: 2 });
  client.recordPageView({ pageId: 'assets', pageTags: ['list'], pageAttributes: { pageId: 'x', rows: 7 } });
  // The same page again is no change, so it adds no event: others stays empty below.
  client.recordPageView('assets');

  const [start, view, ...others] = events();
  expect(start?.type).toBe('com.orvanta.rum.session_start_event');
  expect(view?.details).toEqual({ version: '1.0.0', pageId: 'assets' });
  expect(view?.metadata).toMatchObject({
    browserName: expect.stringContaining('Chrom'),
    deviceType: 'desktop',
    domain: location.hostname,
    plant: 'north',
    shift: 2,
    pageId: 'assets',
    pageTags: ['list'],
    rows: 7,
    'kelvra:client': 'zdw-module',
  });
  expect(others).toEqual([]);
  // Cookies are off by default, and without them the user id isn't told.
  expect(batches[0]?.UserDetails.userId).toBe(nilUuid);
  expect(document.cookie).not.toContain('zdr_');
});

test('a session is sampled anew after half an hour without an event', () => {
  vi.useFakeTimers();
  const random = vi.spyOn(Math, 'random').mockReturnValue(0.1);
  const fixture = startFixtureClient({ sessionSampleRate: 0.1 });
  // 0.1 isn't below the rate of 0.1, so this session goes unrecorded.
  recordMany(fixture, 1);
  random.mockReturnValue(0.09);
  // Unrecorded events renew the session too: 58 minutes pass in all, but no gap reaches 30, so the
  // new random value isn't asked for yet.
  for (const minutes of [29, 29]) {
    vi.advanceTimersByTime(minutes * 60_000);
    recordMany(fixture, 1);
  }
  expect(fixture.events()).toEqual([]);
  vi.advanceTimersByTime(30 * 60_000);
  recordMany(fixture, 1);
  expect(fixture.events().map(({ type }) => type)).toEqual([
    'com.orvanta.rum.session_start_event',
    'numbered',
  ]);
});

// The session start counts as an event, which makes 250. A limit of 200 keeps the start and 1 to
// 199. Without a limit, a cache of 200 loses the oldest 50, the start and 1 to 49; a cache of 300
// keeps all.
test.each([
  { options: {}, sizes: [100, 100], first: 1, last: 199 },
  { options: { sessionEventLimit: 0 }, sizes: [100, 100], first: 50, last: 249 },
  { options: { sessionEventLimit: 0, eventCacheSize: 300 }, sizes: [100, 100, 50], first: 1, last: 249 },
])('of 249 events $first to $last leave with $options', async ({ options, sizes, first, last }) => {
  const fixture = startFixtureClient(options);
  recordMany(fixture, 249);
  for (const _ of sizes) await fixture.client.dispatch();
  const numbers = fixture.details('numbered').map(({ number }) => number);
  expect(fixture.batches.map((batch) => batch.RumEvents.length)).toEqual(sizes);
  expect([numbers[0], numbers.at(-1)]).toEqual([first, last]);
});

test('nothing is recorded on an excluded page, or before the client is enabled', () => {
  const pagesToExclude: RegExp[] = [];
  const fixture = startFixtureClient({ enableRumClient: false, disableAutoPageView: false, pagesToExclude });
  recordMany(fixture, 1);
  fixture.client.enable();
  // The array is changed after the client was built, so the config has to keep the caller's own.
  // With the g flag a pattern remembers where its last match ended, hence more than one event is
  // tried.
  pagesToExclude.push(/localhost/g);
  recordMany(fixture, 2);
  fixture.client.recordPageView('secret');
  expect(fixture.events()).toEqual([]);
  pagesToExclude.pop();
  recordMany(fixture, 1);
  expect(fixture.details('numbered')).toHaveLength(1);
});

test('an event that cannot be written costs only itself', () => {
  const complain = vi.spyOn(console, 'error').mockReturnValue();
  const { client, details } = startFixtureClient();
  // JSON has no form for a BigInt, so JSON.stringify throws on it.
  client.recordEvent('numbered', { number: 1n });
  client.recordEvent('numbered', { number: 2 });
  expect(details('numbered')).toEqual([{ number: 2 }]);
  expect(complain).toHaveBeenCalledOnce();
});

test('plugins are asked for by name in any case, and each only once', () => {
  // The second name is one that every plain object inherits; a careless lookup would find
  // something under it.
  const { client } = startFixtureClient({ telemetries: ['metrics', 'constructor'] });
  expect(() => client.recordError('oops')).toThrow('Kelvra RUM Client record: Invalid plugin ID');
  const other = startFixtureClient({ telemetries: ['Errors'] });
  expect(() => other.client.addPlugin(new JsErrorPlugin())).toThrow(
    'Plugin "com.orvantacloud.rum.js-error" already defined in the PluginManager',
  );
});
