import { dirname } from 'node:path';
import { fileURLToPath } from 'node:url';
import { type Connect, type Plugin, runnerImport, type ViteDevServer } from 'vite';

type World = typeof import('./world');

const worldFile = fileURLToPath(new URL('./world.ts', import.meta.url));

/**
 * The world outside the program, answered by the same process that serves the page: in development and in
 * the preview of the production build alike. Nothing of it becomes part of a bundle.
 */
export function simulators(): Plugin {
  let world: Connect.NextHandleFunction;

  // Loaded through Vite, so that the simulators can share the program's own records and rules.
  const load = async () => {
    const { module } = await runnerImport<World>(worldFile);
    world = module.createWorld();
  };

  const install = async ({ middlewares }: { middlewares: Connect.Server }) => {
    await load();
    middlewares.use((request, response, next) => world(request, response, next));
  };

  return {
    name: 'vantorix-simulators',
    configurePreviewServer: install,
    async configureServer(server: ViteDevServer) {
      await install(server);
      // A changed simulator begins anew: what users changed in the old one is gone.
      server.watcher.on('change', (file) => {
        if (!file.startsWith(dirname(worldFile))) return;
        load().catch((error) => server.config.logger.error(String(error)));
      });
    },
  };
}
