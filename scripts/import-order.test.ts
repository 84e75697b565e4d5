/*
 * Checks the folder order in two ways: the written settings must equal what `importOrderSettings`
 * gives, and the real linter must act on them as meant. For the second, a temporary project gets
 * one small file per example import, and the files that Biome reports are compared with those in
 * `refused`.
 */
import { spawnSync } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join, resolve } from 'node:path';
import { expect, test } from 'vitest';
import { importOrderSettings, levels } from './import-order.mjs';

/**
 * Pairs each folder with those one level up. `slice(1)` shifts the index, so `levels[index]` is
 * the level just below `upper`: two folders under three give 2 × 3 = 6 pairs.
 */
const steps = levels.slice(1).flatMap((upper, index) => {
  return (levels[index] ?? []).flatMap((lower) => upper.map((higher) => [lower, higher]));
});
/**
 * Maps a file to the import it holds. The folders `up` here and `down` in `allowed` keep generated
 * paths apart, as an equal key would overwrite an example when both are spread together.
 */
const refused = {
  ...Object.fromEntries(
    steps.map(([lower, higher]) => [`src/${lower}/up/${higher}.ts`, `../../${higher}/it`]),
  ),
  'src/kit/forms/a.ts': '../../model/records',
  'src/kit/forms/b.ts': '#src/model/records',
  'src/kit/core/dom/b.ts': '#src/kit/display/icon/icon',
  'src/store/b.ts': '#src/service/send-request',
  'src/screens/assets/b.ts': '#src/kit/display/icon/icon',
  'src/kit/core/dom/a.ts': '../../display/icon/icon',
  'simulators/common/a.ts': '../service/service',
  'simulators/portal/a.ts': '../service/service',
  'src/store/a.ts': '../service/send-request',
  'src/screens/assets/a.ts': '../../kit/display/icon/icon',
  'src/shell/layout/a.ts': '../../kit/display/icon/icon',
};
const allowed = {
  ...Object.fromEntries(
    steps.map(([lower, higher]) => [`src/${higher}/down/${lower}.ts`, `../../${lower}/it`]),
  ),
  'src/widgets/b.ts': '../kit/display/icon/icon',
  'src/widgets/c.ts': '#src/kit/display/icon/icon',
  'simulators/portal/b.ts': '../../src/service/targets',
  'simulators/portal/c.ts': '#src/service/targets',
  'src/kit/charts/b.ts': '../forms/multiselect',
};

test('the linter’s settings are those that the list of levels gives', () => {
  expect(readFileSync('biome.imports.json', 'utf8')).toBe(importOrderSettings());
});

test('the linter refuses imports against the order of the folders, and only those', () => {
  const project = mkdtempSync(join(tmpdir(), 'import-order-'));
  try {
    for (const file of ['biome.json', 'biome.imports.json']) cpSync(file, join(project, file));
    for (const [file, imported] of Object.entries({ ...refused, ...allowed })) {
      mkdirSync(dirname(join(project, file)), { recursive: true });
      writeFileSync(join(project, file), `import { it } from '${imported}';\n\nit();\n`);
    }
    // The linter's status isn't checked, since refused imports are expected to make it fail; the
    // report alone counts.
    const { stdout } = spawnSync(
      resolve('node_modules/.bin/biome'),
      [
        'lint',
        '--vcs-enabled=false',
        '--only=style/noRestrictedImports',
        '--reporter=json',
        '--max-diagnostics=none',
        '.',
      ],
      { cwd: project, encoding: 'utf8' },
    );
    // The pattern takes only letters, digits, underscores and slashes, so an example file with a
    // hyphen in its path wouldn't be found. The set folds repeated mentions of a file.
    const found = [...stdout.matchAll(/(?:src|simulators)\/[\w/]+\.ts/g)].map(([file]) => file);
    expect(new Set(found)).toEqual(new Set(Object.keys(refused)));
  } finally {
    rmSync(project, { recursive: true });
  }
});
