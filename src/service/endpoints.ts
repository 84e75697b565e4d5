import { buildSettings, type RegionEndpoints } from '#src/model/build-settings';
import { isValidUserConfig, type UserConfigCandidate } from '#src/model/project-identity';

/** Whether a target belongs to the service itself; the others belong to its sign-in proxy. */
export function isServiceTarget(target: string): boolean {
  return target.includes('fes:v1/') || target.includes('fes:v2/');
}

/** Where the project's stage and region answer; none while the device isn't set up for a project. */
export function getStageRegionEndpoints(userConfig: UserConfigCandidate): RegionEndpoints | undefined {
  if (!isValidUserConfig(userConfig)) return undefined;
  return buildSettings.stageEndpointTable[userConfig.stage]?.regions[userConfig.region];
}

export function getServiceBaseUrl(
  target: string | undefined,
  endpoints: RegionEndpoints | undefined,
): string | undefined {
  if (!target || !endpoints) return undefined;
  return isServiceTarget(target) ? endpoints.apiEndpoint : endpoints.auth.proxyEndpoint;
}

/** A target holds its path behind its prefix. Without endpoints it leads to the page's own origin. */
export function getRequestUrl(target: string, endpoints: RegionEndpoints | undefined): string {
  const base = getServiceBaseUrl(target, endpoints) ?? '';
  return `${base.replace(/\/+$/, '')}/${target.split(':')[1] ?? ''}`;
}
