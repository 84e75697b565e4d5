/*
 * Checks the locale-dependent rules for the first day of the week, the choice of a locale and the
 * Japanese date format.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { formatLongLocalizedDateTime } from './date-time-texts';
import { resolveKitLocale } from './locale';
import { normalizeStartOfWeek } from './week-start';

// Takes the stubbed page away, so that its language does not reach another test.
afterEach(() => void vi.unstubAllGlobals());

test.each([
  ['en', 0],
  ['en-GB', 1],
  ['en_usa', 0],
  ['zh-Hant', 0],
  ['zh-Hant-TW', 0],
  ['es-419', 1],
  ['pt-076', 0],
  ['ar', 6],
  ['bn', 5],
  ['', 1],
])('the week of "%s" starts on day %i, unless the owner names one', (locale, day) => {
  // The second call names day 7, which must give 0 whatever the locale.
  expect([normalizeStartOfWeek(undefined, locale), normalizeStartOfWeek(7, locale)]).toEqual([day, 0]);
});

test.each([
  ['de_DE', 'de-DE'],
  ['german', 'fr-CA'],
  ['', 'fr-CA'],
])('on a Canadian page the locale "%s" is %s', (locale, resolved) => {
  // "german" has no accepted form and "" names nothing, so both fall back to this page's language.
  vi.stubGlobal('document', { documentElement: { lang: 'fr-CA' } });
  expect(resolveKitLocale('Calendar', locale)).toBe(resolved);
});

test('Japanese has no comma between date and time', () => {
  expect(formatLongLocalizedDateTime({ date: '2024-03-01T06:00', locale: 'ja', hideTimeOffset: true })).toBe(
    '2024年3月1日 06:00:00',
  );
});
