import { spawnSync } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join, resolve } from 'node:path';
import { expect, test } from 'vitest';

const refused = {
  'src/model/a.ts': '../store/store',
  'src/kit/forms/a.ts': '../../model/records',
  'src/kit/foundation/a.ts': '../forms/field',
  'src/screens/assets/a.ts': '../../shell/layout/main-layout',
  'src/shell/widgets/a.ts': '../../screens/assets/asset-page',
};
const allowed = {
  'src/store/b.ts': '../model/records',
  'src/screens/assets/b.ts': '../../shell/widgets/app-button',
  'src/shell/layout/b.ts': '../../screens/assets/asset-page',
};

test('the linter refuses imports against the order of the folders, and only those', () => {
  const project = mkdtempSync(join(tmpdir(), 'import-order-'));
  try {
    cpSync('biome.json', join(project, 'biome.json'));
    for (const [file, imported] of Object.entries({ ...refused, ...allowed })) {
      mkdirSync(dirname(join(project, file)), { recursive: true });
      writeFileSync(join(project, file), `import { it } from '${imported}';\n\nit();\n`);
    }
    const { stdout } = spawnSync(
      resolve('node_modules/.bin/biome'),
      ['lint', '--vcs-enabled=false', '--only=style/noRestrictedImports', '--reporter=json', '.'],
      { cwd: project, encoding: 'utf8' },
    );
    const found = [...stdout.matchAll(/src\/[\w/]+\.ts/g)].map(([file]) => file);
    expect(new Set(found)).toEqual(new Set(Object.keys(refused)));
  } finally {
    rmSync(project, { recursive: true });
  }
});
