import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import type { TestProject } from 'vitest/node';

declare module 'vitest' {
  interface ProvidedContext {
    /** Where the program answers, without a slash at its end. */
    programAddress: string;
  }
}

/** Builds and serves the program for the walks through it, with the command that a user types. */
export default async function serveProgram(project: TestProject) {
  const port = await findFreePort();
  const { NODE_ENV: _, ...environment } = process.env;
  const server = spawn('node', ['scripts/start.mjs', '--port', String(port)], {
    env: environment,
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  await new Promise<void>((resolve, reject) => {
    server.once('exit', (code) => reject(new Error(`The program's server ended with status ${code}.`)));
    server.stdout.on('data', (text: Buffer) => {
      if (text.includes('Vantorix is ready')) resolve();
    });
  });
  project.provide('programAddress', `http://localhost:${port}`);
  return () => {
    server.kill();
  };
}

function findFreePort(): Promise<number> {
  return new Promise((resolve) => {
    const probe = createServer().listen(0, 'localhost', () => {
      const address = probe.address();
      probe.close(() => resolve(typeof address === 'object' && address ? address.port : 0));
    });
  });
}
