import { type Plugin, runnerImport } from 'vite';
import type { BuildSettings, MonitoringSettings } from '../src/model/build-settings';

/** Lets the production page run its own scripts only, and ask nobody but the hosts that its deployment names. */
export function securityPolicy(deploymentFile: string): Plugin {
  return {
    name: 'vantorix-security-policy',
    apply: 'build',
    async transformIndexHtml(page) {
      const { module } = await runnerImport<{ default: BuildSettings }>(deploymentFile);
      const policy = `<meta http-equiv="Content-Security-Policy" content="${writePolicy(module.default)}" />`;
      // In front of all that it shall hold for, but behind the encoding, which must stand at the very start.
      return page.replace(/<meta charset=.*>/, `$&\n    ${policy}`);
    },
  };
}

export function writePolicy({
  stageEndpointTable,
  imageStoreAddresses,
  monitoring,
}: Pick<BuildSettings, 'stageEndpointTable' | 'imageStoreAddresses' | 'monitoring'>): string {
  const addresses = Object.values(stageEndpointTable).flatMap(({ app, log, regions }) => [
    app,
    log,
    ...Object.values(regions).flatMap((region) =>
      region ? [region.apiEndpoint, region.auth.proxyEndpoint] : [],
    ),
  ]);
  // Demonstration projects have their images from the service itself.
  const demonstrations = Object.values(stageEndpointTable.mock?.regions ?? {}).flatMap(
    (region) => region?.apiEndpoint ?? [],
  );
  return [
    "default-src 'self'",
    `connect-src ${toSources([...addresses, ...imageStoreAddresses, ...monitoringAddresses(monitoring)])}`,
    // A photo is shown from memory until it is uploaded.
    `img-src ${toSources([...imageStoreAddresses, ...demonstrations])} data: blob:`,
    "object-src 'none'",
    "base-uri 'none'",
    "form-action 'none'",
  ].join('; ');
}

/** Guests get their credentials in the region of their pool. */
function monitoringAddresses({ hosts, region, addresses }: MonitoringSettings): string[] {
  return Object.values(hosts).flatMap(({ identityPoolId }) => [
    addresses.dataPlane.replaceAll('{region}', region),
    ...[addresses.identityPool, addresses.tokenService].map((address) =>
      address.replaceAll('{region}', identityPoolId.replace(/:.*/, '')),
    ),
  ]);
}

function toSources(addresses: string[]): string {
  // A path belongs to the page's own origin.
  const hosts = addresses
    .filter((address) => URL.canParse(address))
    .map((address) => new URL(address).origin);
  return ["'self'", ...new Set(hosts)].join(' ');
}
