import { createServer } from 'node:net';
import { parseArgs } from 'node:util';

/**
 * The port that the user asked for, with `--port` or PORT, else the usual one. Ends the program with advice when
 * that can't be had.
 *
 * @param {string} command
 */
export async function choosePort(command) {
  const port = readPort();
  if (port && (await isFree(port))) return port;
  console.error(
    port
      ? `Port ${port} is taken. Choose another: ${command} -- --port ${port + 1}`
      : `Choose a port from 1 to 65535 like this: ${command} -- --port 4200`,
  );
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

function readPort() {
  try {
    const { values } = parseArgs({ options: { port: { type: 'string' } } });
    const port = Number(values.port ?? process.env.PORT ?? '4173');
    return Number.isInteger(port) && port > 0 && port < 65536 ? port : undefined;
  } catch {
    // Without the two dashes in front, npm keeps the option's name for itself and hands on the number alone.
    return undefined;
  }
}

/**
 * @param {number} port
 * @returns {Promise<boolean>}
 */
function isFree(port) {
  return new Promise((resolve) => {
    const probe = createServer()
      .once('error', () => resolve(false))
      .once('listening', () => probe.close(() => resolve(true)))
      .listen(port, 'localhost');
  });
}
