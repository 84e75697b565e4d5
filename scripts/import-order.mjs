import { writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

/** The folders of `src/`, lowest first. A folder may import its own level and those before it. */
export const levels = [
  ['shared'],
  ['model', 'platform'],
  ['i18n', 'brand', 'routing'],
  ['store'],
  ['service'],
  ['telemetry'],
  ['context'],
  ['access'],
  ['widgets'],
  ['commissioning'],
  ['screens'],
  ['shell'],
];

/** Each stands on `simulators/common/` and knows nothing of the others. */
const simulators = ['service', 'portal', 'phone', 'monitoring', 'console'];

const kitFamilies = ['display', 'forms', 'charts', 'collections', 'layout'];

/** The linter's settings that hold the order. Run this file to write them into `biome.imports.json`. */
export function importOrderSettings() {
  const program = levels.flat().filter((folder) => folder !== 'shared');
  const rules = [
    ...levels.flatMap((level, index) =>
      level.map((folder) => {
        const later = levels.slice(index + 1).flat();
        // The widgets hand the kit on, through `kit-facade.ts`.
        return rule([`src/${folder}/**`], folder === 'widgets' ? later : [...later, 'kit']);
      }),
    ),
    rule(['src/kit/**'], program),
    // The later rule replaces the earlier one. Galleries and tests may show the plumbing with real components.
    rule(['src/kit/core/**', '!**/*.gallery.tsx', '!**/*.test.*'], [...program, ...kitFamilies]),
    ...['common', ...simulators].map((folder) =>
      rule(
        [`simulators/${folder}/**`],
        simulators.filter((other) => other !== folder),
        // The program has a folder `service` too, which simulators may use.
        ['**/../'],
      ),
    ),
  ];
  return `{"overrides":[\n${rules.map((line) => JSON.stringify(line)).join(',\n')}\n]}\n`;
}

/**
 * @param {string[]} includes
 * @param {string[]} refused Names of folders.
 * @param {string[]} roots What an import of such a folder may begin with.
 */
function rule(includes, refused, roots = ['**/../', '#src/', '#src/kit/']) {
  const group = refused.flatMap((folder) => roots.map((root) => `${root}${folder}/**`));
  const options = { patterns: [{ group, message: 'Imports point one way: see ARCHITECTURE.md.' }] };
  return { includes, linter: { rules: { style: { noRestrictedImports: { level: 'error', options } } } } };
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  writeFileSync(new URL('../biome.imports.json', import.meta.url), importOrderSettings());
}
