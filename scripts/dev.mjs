/*
 * Starts Vite's development server, settling the port before any install; `strictPort` keeps Vite
 * from moving to another than the one printed.
 */
import { installDependencies } from './dependencies.mjs';
import { choosePort, printAddresses } from './serve.mjs';

const port = await choosePort('npm run dev');
installDependencies();

const { createServer } = await import('vite');
const server = await createServer({ server: { port, strictPort: true } });
await server.listen();
await printAddresses(port);
console.log(`The component kit's gallery: http://localhost:${port}/gallery/\n`);
