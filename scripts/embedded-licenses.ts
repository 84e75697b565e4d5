import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';

/** Packages whose code comes within the files of another one, where the build takes it for that one's own. */
const embeddedPackages = { 'd3-array': ['internmap'] };

interface License {
  name: string;
  version: string;
  identifier?: string;
  text?: string;
}

/** Adds the packages that the build can't see to its list of licenses. */
export function embeddedLicenses(fileName: string): Plugin {
  return {
    name: 'vantorix-embedded-licenses',
    apply: 'build',
    enforce: 'post',
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        const list = bundle[fileName];
        if (list?.type !== 'asset') throw new Error(`The build has written no ${fileName}.`);
        const licenses: License[] = JSON.parse(String(list.source));
        const added = Object.entries(embeddedPackages)
          .filter(([holder]) => licenses.some(({ name }) => name === holder))
          .flatMap(([, names]) => names.map(readLicense));
        list.source = JSON.stringify([...licenses, ...added].sort((a, b) => a.name.localeCompare(b.name)));
      },
    },
  };
}

function readLicense(name: string): License {
  const { version, license } = JSON.parse(readFileSync(`node_modules/${name}/package.json`, 'utf8'));
  return { name, version, identifier: license, text: readFileSync(`node_modules/${name}/LICENSE`, 'utf8') };
}
