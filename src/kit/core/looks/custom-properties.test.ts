/*
 * Reads the kit's style sheets from disk, by a path relative to the working directory, and looks
 * up the suffixed properties they mention in the generated table.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { CSS_CUSTOM_PROPERTIES } from './custom-properties';

test('style sheets read only properties that components can set', () => {
  const sheets = readdirSync('src/kit', { encoding: 'utf8', recursive: true }).filter((path) =>
    path.endsWith('.css'),
  );
  const used = sheets.flatMap(
    (path) => readFileSync(`src/kit/${path}`, 'utf8').match(/--kelvraui-[\w-]+-g964ok/g) ?? [],
  );
  const known = new Set<string>(Object.values(CSS_CUSTOM_PROPERTIES));
  expect(used.filter((name) => !known.has(name))).toEqual([]);
  // Pins one camel-case key and its full name, whatever the sheets contain.
  expect(CSS_CUSTOM_PROPERTIES.maxContentWidth).toBe('--kelvraui-max-content-width-g964ok');
});
