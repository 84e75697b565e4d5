/*
 * Checks the plain functions and tables behind the code editor, without a browser: versions,
 * language names and default themes.
 */
import { expect, test } from 'vitest';
import { supportsEditorKeyboardAccessibility } from './editor-module';
import { CODE_EDITOR_LANGUAGES, getLanguageLabel } from './languages';
import { DEFAULT_CODE_EDITOR_THEMES, getDefaultCodeEditorTheme } from './themes';

// The keyboard mode starts at 1.23.0. A version that lacks one of its three numbers, or has a
// letter in place of one, counts as unsupported.
test.each([
  [undefined, false],
  ['1.22.9', false],
  ['1.23.0', true],
  ['1.23.x', false],
  ['1.23', false],
  ['2.0.0', true],
  ['0.99.0', false],
])('an editor of version %s has a keyboard mode: %s', (version, expected) => {
  expect(supportsEditorKeyboardAccessibility({ version })).toBe(expected);
});

// A language that isn't in the list is called by its own value.
test.each([
  ['golang', 'Go'],
  ['apache_conf', 'Apache Conf'],
  ['turbine_script', 'turbine_script'],
  [undefined, undefined],
])('the language %s is called %s', (value, label) => {
  expect(getLanguageLabel(value)).toBe(label);
});

test('every language is listed once', () => {
  expect(new Set(CODE_EDITOR_LANGUAGES.map(({ label }) => label)).size).toBe(163);
});

// The kit's theme wins although "dawn" comes first in the list. Without any themes given, the
// usual default applies.
test('a page that has the themes named after the kit gets them by default, and no other page', () => {
  const themes = { light: ['dawn', 'fennick'], dark: ['fennick_dark'] };
  expect(getDefaultCodeEditorTheme('light', themes)).toBe('fennick');
  expect(getDefaultCodeEditorTheme('dark', themes)).toBe('fennick_dark');
  expect(getDefaultCodeEditorTheme('light', DEFAULT_CODE_EDITOR_THEMES)).toBe('dawn');
  expect(getDefaultCodeEditorTheme('dark', undefined)).toBe('tomorrow_night_bright');
});
