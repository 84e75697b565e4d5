/*
 * Runs the real language switch, from download to plural forms, on small bundles that stand in for
 * the translations. The library is one shared instance whose language and loaded texts pass from
 * test to test, so the test of the starting state has to come first.
 */
import i18next, { t } from 'i18next';
import { expect, test, vi } from 'vitest';
import { switchLanguage } from './set-up';

vi.mock('./bundle-files', () => {
  const bundle = {
    translation: { asset: { removed_batch: '{{count}} base', removed_batch_plural: '{{count}} plural' } },
  };
  // A data address lets the real fetch and JSON parsing run without a server.
  const file = `data:application/json,${encodeURIComponent(JSON.stringify(bundle))}`;
  const files = ['fr', 'es', 'it', 'pt-BR', 'ja', 'ko'].map((language) => [
    `./bundles/${language}.json`,
    file,
  ]);
  // German answers with success but holds HTML, so it is the parsing that fails.
  return {
    bundleFiles: { ...Object.fromEntries(files), './bundles/de.json': 'data:text/html,<p>Not found' },
  };
});

test('answers in English until a language is chosen', () => {
  expect(t('asset.removed_batch', { count: 1 })).toBe('1 asset has been deleted');
  expect(t('asset.removed_batch', { count: 0 })).toBe('0 assets have been deleted');
  expect(t('asset.addSuccess', { name: `<b>Fan & "pump"</b>` })).toBe(
    'Asset "<b>Fan & "pump"</b>" added successfully.',
  );
  expect(t('')).toBe('');
});

test.each([
  ['es', 'plural', 'base', 'plural', 'plural'],
  ['fr', 'base', 'base', 'plural', 'plural'],
  ['pt-BR', 'base', 'base', 'plural', 'plural'],
  ['ja', 'base', 'base', 'base', 'base'],
  ['ko', 'base', 'base', 'base', 'base'],
] as const)('%s words 0, 1, 2 and a million as %s, %s, %s, %s', async (language, ...wordings) => {
  // French counts 0 as singular, while Japanese and Korean have one category and take the base
  // text. A million has a category of its own, "many", in Spanish, French and Portuguese, which
  // must get the plural wording.
  await switchLanguage(language);
  const texts = [0, 1, 2, 1_000_000].map((count) => t('asset.removed_batch', { count }));
  expect(texts).toEqual([
    `0 ${wordings[0]}`,
    `1 ${wordings[1]}`,
    `2 ${wordings[2]}`,
    `1000000 ${wordings[3]}`,
  ]);
  expect(t('asset.states.alarm')).toBe('Alarm');
});

test('a help link without an address in the language opens the default one', async () => {
  const addresses = () => ['addAsset', 'forum'].map((name) => t(`private.durvane.helpLinks.${name}`));
  await switchLanguage('es');
  const [addAsset, forum] = addresses();
  expect([addAsset, forum]).toEqual([expect.stringMatching(/^https:/), expect.stringMatching(/^https:/)]);
  await switchLanguage('fr');
  expect(addresses()).toEqual([expect.not.stringMatching(addAsset ?? ''), forum]);
});

test('a language whose texts cannot be read leaves the current one', async () => {
  await switchLanguage('fr');
  await expect(switchLanguage('de')).rejects.toThrow();
  expect(i18next.language).toBe('fr');
});

test('texts that arrive late do not undo a later choice', async () => {
  // English needs no download and is chosen before the Italian texts arrive.
  await Promise.all([switchLanguage('it'), switchLanguage('en-US')]);
  expect(i18next.language).toBe('en-US');
});
