/*
 * Runs the scripts as separate processes and compares their exact error output, because they
 * report bad input by ending the program.
 */
import { spawnSync } from 'node:child_process';
import { once } from 'node:events';
import { type AddressInfo, createServer } from 'node:net';
import { expect, onTestFinished, test } from 'vitest';

function start(...options: string[]): string {
  return spawnSync('node', ['scripts/start.mjs', ...options], { encoding: 'utf8' }).stderr;
}

test('who asks for a port that can’t be had is told how to choose another', async () => {
  // Port 0 lets the system pick a free port, which this server then holds while the script tries
  // to get it.
  const other = createServer().listen(0, 'localhost');
  onTestFinished(() => void other.close());
  await once(other, 'listening');
  const { port } = other.address() as AddressInfo;
  expect(start('--port', `${port}`)).toBe(
    `Port ${port} is taken. Choose another: npm start -- --port ${port + 1}\n`,
  );
  // What is left of `npm start --port 4200`.
  expect(start('4200')).toBe('Choose a port from 1 to 65535 like this: npm start -- --port 4200\n');
});

test('who builds for a deployment without settings is told which file is missing', () => {
  const env = { ...process.env, VANTORIX_DEPLOYMENT: 'nowhere' };
  const { stderr, status } = spawnSync('node', ['scripts/build.mjs'], { encoding: 'utf8', env });
  expect({ stderr, status }).toEqual({
    stderr: 'The deployment "nowhere" has no file of settings: deployments/nowhere.ts is missing.\n',
    status: 1,
  });
});
