import { fileURLToPath } from 'node:url';
import { type Connect, type Plugin, runnerImport } from 'vite';

type World = typeof import('./world');

/**
 * The world outside the program, answered by the same process that serves the page: in development and in
 * the preview of the production build alike. Nothing of it becomes part of a bundle.
 */
export function simulators(): Plugin {
  const install = async (server: { middlewares: Connect.Server }) => {
    // Loaded through Vite, so that the simulators can share the program's own records and rules.
    const { module } = await runnerImport<World>(fileURLToPath(new URL('./world.ts', import.meta.url)));
    for (const middleware of module.createWorld()) server.middlewares.use(middleware);
  };
  return {
    name: 'vantorix-simulators',
    configureServer: install,
    configurePreviewServer: install,
  };
}
