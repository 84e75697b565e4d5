import { installDependencies } from './dependencies.mjs';
import { chosenPort, printAddresses, requireFreePort } from './serve.mjs';

const port = chosenPort();
await requireFreePort(port, 'npm start');
installDependencies();

const { build, preview } = await import('vite');
await build({ logLevel: 'warn' });
await preview({ preview: { port, strictPort: true }, logLevel: 'warn' });
await printAddresses(port);
