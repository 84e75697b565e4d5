import { buildSettings, type MonitoringSettings } from '#src/model/build-settings';

type Service = keyof MonitoringSettings['addresses'];

export function serviceAddress(service: Service, region: string): URL {
  const address = buildSettings.monitoring.addresses[service].replaceAll('{region}', region);
  return new URL(address, location.href);
}

/** Match what goes to the identity pool and the token service, in any region. */
export function credentialServicePatterns(): RegExp[] {
  const anyRegion = 'anyregion';
  return (['identityPool', 'tokenService'] as const).map((service) => {
    const literal = serviceAddress(service, anyRegion).href.replace(/[$()*+.?[\\\]^{|}]/g, '\\$&');
    return new RegExp(`^${literal.replaceAll(anyRegion, '[\\w-]+')}`);
  });
}
