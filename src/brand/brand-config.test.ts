/*
 * Looks up the brand's text keys in the English texts and its help link keys in the default links,
 * so that a mistyped key fails here.
 */
import { expect, test } from 'vitest';
import texts from '#src/i18n/bundles/en-US.json';
import { brandConfig } from './brand-config';
import helpLinks from './help-links/default.json';

test('every text that the brand names exists, and every help link has an address', () => {
  const { helpLinks: links, legalPage, ...fields } = brandConfig;
  // Spreading `legalPage` puts its keys beside the others, where the `Trl` ending selects them.
  const keys = Object.entries({ ...fields, ...legalPage }).filter(([field]) => field.endsWith('Trl'));
  const missing = keys.filter(([, key]) => typeof textAt(texts.translation, String(key)) !== 'string');
  expect(missing).toEqual([]);
  for (const key of Object.values(links)) expect(textAt(helpLinks.translation, key)).toMatch(/^https:/);
});

function textAt(tree: unknown, key: string): unknown {
  // A missing branch yields `undefined` instead of throwing.
  return key.split('.').reduce((branch, name) => (branch as Record<string, unknown>)?.[name], tree);
}
