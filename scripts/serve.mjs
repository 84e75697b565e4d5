import { createServer } from 'node:net';
import { parseArgs } from 'node:util';

/** The port that the user asked for, with `--port` or PORT, else the usual one. */
export function chosenPort() {
  const { values } = parseArgs({ options: { port: { type: 'string' } } });
  const text = values.port ?? process.env.PORT ?? '4173';
  const port = Number(text);
  if (Number.isInteger(port) && port > 0 && port < 65536) return port;
  console.error(`"${text}" is not a port. Choose one from 1 to 65535.`);
  process.exit(1);
}

/**
 * Ends the program with advice when something else already listens on the port.
 *
 * @param {number} port
 * @param {string} command
 */
export async function requireFreePort(port, command) {
  const free = await new Promise((resolve) => {
    const probe = createServer()
      .once('error', () => resolve(false))
      .once('listening', () => probe.close(() => resolve(true)))
      .listen(port, 'localhost');
  });
  if (free) return;
  console.error(`Port ${port} is taken. Choose another: ${command} -- --port ${port + 1}`);
  process.exit(1);
}

/** @param {number} port */
export async function printAddresses(port) {
  const { runnerImport } = await import('vite');
  /** @type {{ module: typeof import('../simulators/start-links') }} */
  const { module } = await runnerImport('./simulators/start-links.ts');
  const links = module.listStartLinks(port).map(([name, address]) => `  ${name.padEnd(28)}${address}`);
  console.log(`\nVantorix is ready: http://localhost:${port}/\n\n${links.join('\n')}\n`);
}
