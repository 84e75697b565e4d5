import { fileURLToPath } from 'node:url';
import { type Plugin, runnerImport } from 'vite';
import type { BuildSettings } from '../src/model/build-settings';

/** Lets the production page run its own scripts only, and ask nobody but the hosts that its deployment names. */
export function securityPolicy(deployment: string): Plugin {
  return {
    name: 'vantorix-security-policy',
    apply: 'build',
    async transformIndexHtml(page) {
      const file = fileURLToPath(new URL(`../deployments/${deployment}.ts`, import.meta.url));
      const { module } = await runnerImport<{ default: BuildSettings }>(file);
      const policy = `<meta http-equiv="Content-Security-Policy" content="${writePolicy(module.default)}" />`;
      // In front of all that it shall hold for, but behind the encoding, which must stand at the very start.
      return page.replace(/<meta charset=.*>/, `$&\n    ${policy}`);
    },
  };
}

export function writePolicy({ stageEndpointTable }: Pick<BuildSettings, 'stageEndpointTable'>): string {
  const addresses = Object.values(stageEndpointTable).flatMap(({ app, log, regions }) => [
    app,
    log,
    ...Object.values(regions).flatMap((region) =>
      region ? [region.apiEndpoint, region.auth.proxyEndpoint] : [],
    ),
  ]);
  // A path belongs to the page's own origin.
  const hosts = addresses
    .filter((address) => URL.canParse(address))
    .map((address) => new URL(address).origin);
  return [
    "default-src 'self'",
    `connect-src ${["'self'", ...new Set(hosts)].join(' ')}`,
    "img-src 'self' data:",
    "object-src 'none'",
    "base-uri 'none'",
    "form-action 'none'",
  ].join('; ');
}
