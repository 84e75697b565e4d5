import { spawnSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const root = fileURLToPath(new URL('..', import.meta.url));

/** Installs the locked packages where they are missing or older than the lock file. Needs only Node.js and npm. */
export function installDependencies() {
  const installed = `${root}node_modules/.package-lock.json`;
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync(`${root}package-lock.json`).mtimeMs) {
    return;
  }
  console.log('Installing what the project needs ...');
  run('npm', ['ci', '--no-audit', '--no-fund']);
}

/**
 * Runs a command in the project's folder and ends this program with the command's status if it fails.
 *
 * @param {string} command
 * @param {string[]} parameters
 */
export function run(command, parameters) {
  const { status, error } = spawnSync(command, parameters, {
    cwd: root,
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  if (error) console.error(error.message);
  if (status !== 0) process.exit(status ?? 1);
}
