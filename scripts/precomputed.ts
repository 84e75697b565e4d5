import { type Plugin, runnerImport } from 'vite';

/** In a build, replaces a module whose default export is plain data with those data. */
export function precomputed(file: string): Plugin {
  return {
    name: 'vantorix-precomputed',
    apply: 'build',
    enforce: 'pre',
    async load(id) {
      if (!id.endsWith(`/${file}`)) return undefined;
      const { module } = await runnerImport<{ default: unknown }>(id);
      // Browsers read JSON faster than the same object as a script.
      return `export default JSON.parse(${JSON.stringify(JSON.stringify(module.default))});`;
    },
  };
}
