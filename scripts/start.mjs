/*
 * Builds the program and serves the result, settling the port first so that a taken one ends it
 * before the build.
 */
import { installDependencies } from './dependencies.mjs';
import { choosePort, printAddresses } from './serve.mjs';

const port = await choosePort('npm start');
installDependencies();

const { build, preview } = await import('vite');
await build({ logLevel: 'warn' });
await preview({ preview: { port, strictPort: true }, logLevel: 'warn' });
await printAddresses(port);
