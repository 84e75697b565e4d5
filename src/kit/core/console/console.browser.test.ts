/*
 * Checks how the kit reads a console's page, meaning its meta tags and cookies, and how events
 * reach the console's telemetry broker. The simulated page is written anew with `openConsolePage`,
 * where a tag can be given other content or, with undefined, be left out. A reader is made after
 * the page is set up, so that it sees the tags of its own case. Tags and cookies belong to the
 * document and not to a test, so they are cleared after each one.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { hostConsole } from '../../../../simulators/console/page/console-host';
import {
  openConsolePage,
  setCookie,
  signOutOfConsole,
  writeConsoleTags,
} from '../../../../simulators/console/page/console-page';
import { consoleSession } from '../../../../simulators/console/session';
import { DataParser } from './data-parser';
import { QuillcrateEventTrackerForLibrary, QuillcrateEventTrackerForWidget } from './event-trackers';
import { MetaDataProvider } from './meta-data-provider';
import { validateSessionData } from './session-data';
import { SessionDataProvider } from './session-data-provider';
import { consoleNames } from './settings';

const sessionTag = 'kelvrac-session-data';

// `void` matters: Vitest takes a function returned from `beforeEach` for a cleanup and calls it,
// and the spy is a function.
beforeEach(() => void vi.spyOn(console, 'warn').mockImplementation(() => {}));

afterEach(() => {
  // Vitest's browser mode runs tests in a frame, so the parent is a page of its own, and one test
  // writes tags there as well.
  for (const page of [document, window.parent.document]) {
    for (const tag of page.querySelectorAll('meta[data-console]')) tag.remove();
  }
  signOutOfConsole();
});

test('events go nowhere without a console, and to its broker in a frame of one', () => {
  const config = { token: 'widget', tokensForPublicEvents: ['reader'], parentToken: 'parent' };
  // This event is dropped, not kept for later: it isn't among the reports below, although a
  // console is there by then.
  QuillcrateEventTrackerForWidget.getInstance(config).addEvent({ isLost: true });
  expect(console.warn).toHaveBeenCalledExactlyOnceWith(
    '[Quillcrate] Telemetry configuration is missing, events will not be emitted',
  );

  const reports = hostConsole(window.parent);
  onTestFinished(reports.leave);
  writeConsoleTags(window.parent.document);
  openConsolePage({ [sessionTag]: undefined });
  // The same call as before now finds the broker, so the first failure isn't remembered.
  QuillcrateEventTrackerForWidget.getInstance(config).addEvent({ pump: 7 }, { publicEvent: true });
  const library = QuillcrateEventTrackerForLibrary.getInstance();
  library.addEvent({ fan: 2 });
  library.addQuentaCspEvent({ blocked: 'script' });
  // The `error` in the details replaces the message given first, so `own` doesn't show up in the
  // report.
  library.addError('own', { error: 'more telling', place: 'hall' });

  // Fields of `event` replace the defaults, so an event without content, like the `quenta-csp`
  // one, is expected with an empty object. `extras` stand beside the event, not in it.
  const envelope = (tenantId: string, event: object, extras = {}) => ({
    tenantId,
    event: { content: {}, version: '2.0.21310.0#59d430c3', timestamp: expect.any(Date), ...event },
    ...extras,
  });
  // Each tracker registers its source before its first event, and the tenant it gets there marks
  // its events: the widget's is `tenant-1`, the library's `tenant-2`. The library's three events
  // share one registration.
  expect(reports.get().map(({ content }) => content)).toEqual([
    { source: 'weblib-v2', telemetryToken: 'widget', telemetryTokensForPublicEvents: ['reader'] },
    envelope('tenant-1', { type: 'log', content: { pump: 7 } }, { publicEvent: true }),
    { source: 'weblib-v2', telemetryToken: 'console-telemetry' },
    envelope('tenant-2', { type: 'log', content: { fan: 2 } }, { publicEvent: false }),
    envelope('tenant-2', { type: 'quenta-csp', quentaCsp: { blocked: 'script' } }),
    envelope('tenant-2', { type: 'error', content: { error: 'more telling', place: 'hall' } }),
  ]);
  expect(console.warn).toHaveBeenCalledOnce();
});

// Each row spoils one tag. An empty `qlb-data` counts as not found, while `null` is valid JSON and
// is still refused.
test.each([
  [sessionTag, undefined, 'Session data meta tag not found'],
  [sessionTag, 'x', 'Unable to parse session data meta tag content'],
  ['qlb-data', '', 'Quillcrate meta tag not found'],
  ['qlb-data', 'null', 'Unable to parse Quillcrate meta tag contents'],
  ['qlbt-data', undefined, 'Quillcrate Telemetry meta tag not found'],
  ['qlbt-data', '{', 'Unable to parse Quillcrate Telemetry meta tag contents'],
])('the tag %s with the content %j is named as the reason', (name, content, message) => {
  openConsolePage({ [name]: content });
  // The reads stand together in one function, so a row needn't say which of them throws.
  const read = () => {
    const parser = new DataParser();
    parser.getMetaTagContent();
    parser.getTelemetryMetaTagContent();
  };
  // Given a string, `toThrow` would accept any message that contains it; this compares the whole
  // message, and the name too.
  expect(read).toThrow(expect.objectContaining({ name: 'MetaTagParsingError', message }));
});

// The flag for libraries decides when it is there, even when it is false, as the third row shows.
// The session's flag counts only where the libraries' tag has none, as in the second.
test.each([
  [{}, {}, 'kelvra-userInfo'],
  [{}, { [consoleNames.multiSessionFlag]: true }, '__Secure-kelvra-session-id-ab'],
  [{ [consoleNames.multiSessionFlag]: false }, { [consoleNames.multiSessionFlag]: true }, 'kelvra-userInfo'],
])('with %j for libraries and %j in the session, %s tells of a sign-out', (content, session, name) => {
  openConsolePage({ 'qlb-data': content, [sessionTag]: { ...consoleSession, ...session } });
  expect(new DataParser().getLogoutDetectionCookieName()).toBe(name);
});

test('a cookie is known by its whole name', () => {
  openConsolePage();
  // Each cookie is a trap: the first ends in the name that is looked for, the second has a `=` in
  // its value, and the third has no value, which counts as no cookie.
  const cookies = 'old-kelvra-userInfo=1; kelvra-userInfo=a=b; empty=';
  expect(new DataParser().parseCookie('kelvra-userInfo', cookies)).toBe('a=b');
  expect(new DataParser().parseCookie('userInfo', cookies)).toBeUndefined();
  expect(new DataParser().parseCookie('empty', cookies)).toBeUndefined();
});

test('files are found on the content network, unless they have an address of their own', () => {
  openConsolePage({
    'qlb-data': { cdn: 'https://files.example', custom: { own: 'wss://own', images: '/images' } },
  });
  const provider = new MetaDataProvider(new DataParser());
  expect(provider.getAssetUrl('images', 'pump.svg')).toBe('https://files.example/images/pump.svg');
  expect(provider.getAssetUrl('own', 'pump.svg')).toBe('wss://own/pump.svg');
});

test('the session is told by the tag, then by the cookies of older consoles, else there is none', async () => {
  // No tags have been written yet. Without a session the account id is an empty string, but the
  // session id is undefined.
  const nobody = new SessionDataProvider();
  expect(await nobody.getAccountId()).toBe('');
  expect(await nobody.getSessionId()).toBeUndefined();
  expect(await nobody.isMultiSessionEnabled()).toBe(false);

  const { accountId, sessionQRID, identityToken, accountAlias, displayName } = consoleSession;
  // Without the session tag, the cookies are the only source left.
  openConsolePage({ [sessionTag]: undefined });
  setCookie(`${consoleNames.multiSessionCookie}=true`);
  const fromCookies = await new SessionDataProvider().getSessionData();
  // Removed only after the data has been read, and before the next part, which would otherwise see
  // the flag too.
  setCookie(`${consoleNames.multiSessionCookie}=; max-age=0`);
  expect(fromCookies).toEqual({
    accountId,
    sessionQRID,
    identityToken,
    accountAlias,
    displayName,
    sessionDifferentiator: 'ab',
    infrastructureRegion: 'north-1',
    vpc: {},
    [consoleNames.multiSessionFlag]: true,
  });

  // The tag holds a single field. The account id comes from it, while the differentiator, which it
  // lacks, is still taken from the cookies: the two sources are joined field by field.
  openConsolePage({ [sessionTag]: { accountId: 'of the tag' } });
  const fromBoth = new SessionDataProvider();
  expect(await fromBoth.getAccountId()).toBe('of the tag');
  expect(await fromBoth.getSessionDifferentiator()).toBe('ab');

  // An empty string counts as missing just like undefined, and the message names both fields at
  // once.
  const incomplete = { ...consoleSession, accountId: '', sessionDifferentiator: undefined };
  expect(() => validateSessionData(incomplete)).toThrow(
    '{"missingFieldsInSessionData":["accountId","sessionDifferentiator"]}',
  );
});
