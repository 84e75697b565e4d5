/*
 * Checks in a real browser how session, user and page survive a reload through cookies, and how
 * changes of page are timed. A reload is played by building a second client over the same cookies.
 * The timing tests run on a fake clock, fire real DOM events as interactions and then look at the
 * navigation events recorded.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { startFixtureClient } from '../fixture-client';
import { readRumCookie, writeRumCookie } from './rum-cookies';

const cookieAttributes = { unique: false, domain: 'localhost', path: '/', sameSite: 'Strict', secure: false };
const withCookies = { allowCookies: true, cookieAttributes: { secure: false } };

afterEach(() => {
  // A lifetime of -1 second puts the expiry in the past, which makes the browser delete the
  // cookie. Domain and path have to match those it was written with.
  for (const name of ['zdr_s', 'zdr_s_monitor', 'zdr_u']) writeRumCookie(name, '', cookieAttributes, -1);
});

test('with cookies the next load goes on with user, session and page', () => {
  const first = startFixtureClient(withCookies);
  const userId = readRumCookie('zdr_u');
  // The characters outside Latin-1 test the encoding of the session cookie.
  first.client.recordPageView('Übersicht 泵');
  first.events();

  const second = startFixtureClient(withCookies);
  // This is the resumed page, so it records nothing. Only the step to 'users' does, and no new
  // session start appears either.
  second.client.recordPageView('Übersicht 泵');
  second.client.recordPageView('users');
  expect(second.details('')).toMatchObject([
    {
      pageInteractionId: 'users-1',
      parentPageInteractionId: 'Übersicht 泵-0',
      timeOnParentPage: expect.any(Number),
    },
  ]);
  expect(second.batches[0]?.UserDetails).toEqual({ ...first.batches[0]?.UserDetails, userId });
});

// The first isn't Base64, the second is valid JSON but no object, and the third has a sessionId of
// the wrong type.
test.each(['%%%', btoa('null'), btoa('{"sessionId":5}')])('the session cookie %s is ignored', (value) => {
  writeRumCookie('zdr_s', value, cookieAttributes);
  const { client, events } = startFixtureClient(withCookies);
  client.recordPageView('assets');
  expect(events('session_start')).toHaveLength(1);
});

test('a client may keep a session cookie of its own, and none for the user', () => {
  const options = { userIdRetentionDays: 0, cookieAttributes: { secure: false, unique: true } };
  const { client } = startFixtureClient(options);
  // Cookies are allowed only after construction, so the page view below is what first writes one.
  // With 0 retention days there is no user cookie.
  client.allowCookies(true);
  client.recordPageView('assets');
  expect(document.cookie.match(/zdr_\w+/g)).toEqual(['zdr_s_monitor']);
});

// The first lasts 900 + 3050 = 3950 ms, from the click to the reply. In the second the click is 1
// ms too old to have caused the change. In the third the request outlasts the limit of 10,000 ms,
// and the timing is given up.
test.each([
  { afterClick: 900, request: 3050, durations: [3950] },
  { afterClick: 1001, request: 3050, durations: [] },
  { afterClick: 900, request: 10_500, durations: [] },
])(
  'a page $afterClick ms after a click, with a request of $request ms, is timed as $durations',
  async ({ afterClick, request, durations }) => {
    vi.useFakeTimers();
    // Mocked before the client is built, so that the timer wraps the mock.
    vi.spyOn(window, 'fetch').mockImplementation(
      () => new Promise((resolve) => setTimeout(resolve, request, new Response())),
    );
    const { client, details } = startFixtureClient();
    client.recordPageView('assets');
    const startTime = Date.now();
    document.body.dispatchEvent(new MouseEvent('mousedown'));
    vi.advanceTimersByTime(afterClick);
    // Sent before the page view, to show that requests already under way are waited for.
    void fetch('/assets');
    client.recordPageView('assetDetails');
    await vi.advanceTimersByTimeAsync(20_000);
    expect(details('navigation')).toMatchObject(
      durations.map((duration) => ({ initiatorType: 'route_change', startTime, duration })),
    );
  },
);

test('a route change lasts while the page changes', async () => {
  vi.useFakeTimers();
  const { client, details } = startFixtureClient();
  client.recordPageView('assets');
  document.body.dispatchEvent(new KeyboardEvent('keydown'));
  client.recordPageView('users');
  // Each change comes 80 ms after the last, within the 100 ms of quiet, and so puts off the end.
  // The duration runs to the last change, 3 × 80 = 240, without the wait that follows.
  for (let change = 0; change < 3; change++) {
    await vi.advanceTimersByTimeAsync(80);
    document.body.appendChild(document.createElement('p')).remove();
    // Mutation observers report in a microtask, which has to run before the clock moves on.
    await Promise.resolve();
  }
  await vi.advanceTimersByTimeAsync(1000);
  expect(details('navigation')).toMatchObject([{ duration: 240 }]);
});
