import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run } from './dependencies.mjs';

/** The Chromium that tests drive: the one named by CHROMIUM_PATH, else the first on the PATH. */
export function findChromium() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  // The shell first: it opens a page for a fifth of the work, as it builds no browser window around it.
  for (const name of [
    'chromium-headless-shell',
    'chromium',
    'chromium-browser',
    'google-chrome-stable',
    'google-chrome',
  ]) {
    for (const folder of (process.env.PATH ?? '').split(delimiter)) {
      const path = join(folder, name);
      if (isExecutable(path)) return path;
    }
  }
  return undefined;
}

/** Installs Debian's Chromium where that is possible, else ends the program with the one command to type. */
export function installChromium() {
  if (!existsSync('/etc/debian_version')) {
    console.error('The tests need Chromium or Chrome: install one, or name its program in CHROMIUM_PATH.');
    process.exit(1);
  }
  if (process.getuid?.() !== 0) {
    console.error('The tests need Chromium. Install it with: sudo apt-get install chromium');
    process.exit(1);
  }
  run('apt-get', ['update', '-qq']);
  run('apt-get', [
    'install',
    '-y',
    '-qq',
    '--no-install-recommends',
    'chromium-headless-shell',
    'fonts-liberation',
  ]);
}

/** Keeps the browser from calling out: without a network these calls only delay the tests. */
export const chromiumArguments = [
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--no-first-run',
];

/** For the tests. They see scrollbars as most desktops show them: taking up room. */
export function launchOptions() {
  return {
    executablePath: findChromium(),
    args: chromiumArguments,
    ignoreDefaultArgs: ['--hide-scrollbars'],
  };
}

/** @param {string} path */
function isExecutable(path) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
