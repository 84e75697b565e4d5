/*
 * Checks how a reported locale leads to a language and to units, and how saved settings are laid
 * over defaults.
 */
import { expect, test } from 'vitest';
import { resolveLocale } from './locales';
import { defaultUserPreferencesFor, pickUserSettings } from './user-preferences';

// "constructor" is inherited by every plain object, so a lookup that didn't ask for own members
// would accept it.
test.each([
  [undefined, 'en-US'],
  ['en', 'en-US'],
  ['en-GB', 'en-US'],
  ['fr-CA', 'fr'],
  ['es_419', 'es'],
  ['JA', 'ja'],
  ['PT_br', 'pt-BR'],
  ['pt-PT', 'en-US'],
  ['pt', 'en-US'],
  ['zh-Hant-TW', 'en-US'],
  ['constructor', 'en-US'],
])('the locale %s is served in %s', (locale, language) => {
  expect(resolveLocale(locale)).toBe(language);
});

test('only the United States start with imperial units', () => {
  expect(defaultUserPreferencesFor('en_US')).toMatchObject({
    temperatureUnit: 'fahrenheit',
    lengthUnit: 'inch',
  });
  // resolveLocale gives "en-US" for this locale too, so the units can't be derived from the
  // resolved language.
  expect(defaultUserPreferencesFor('en-GB')).toMatchObject({ temperatureUnit: 'celsius', lengthUnit: 'mm' });
});

test('saved settings that are missing leave the defaults alone', () => {
  const saved = { language: undefined, lengthUnit: 'inch', gettingStartedState: 'SHOW' } as const;
  // A language of undefined, if it were kept, would overwrite "de" in the spread.
  expect({ language: 'de', ...pickUserSettings(saved) }).toEqual({ language: 'de', lengthUnit: 'inch' });
});
