import { buildSettings, type RegionEndpoints } from '#src/model/build-settings';
import { isValidUserConfig, type UserConfigCandidate } from '#src/model/project-identity';
import { RequestError } from './request-error';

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

/**
 * A target holds its path behind its prefix. Without endpoints it leads to the page's own origin. An identifier
 * that is "." or ".." fails the request: encoded or not, it would lead to another operation.
 */
export function getRequestUrl(target: string, endpoints: RegionEndpoints | undefined): string {
  const path = target.split(':')[1] ?? '';
  if (/(^|\/)\.\.?([/?]|$)/.test(path)) throw new RequestError('refused', 'Not a path to an operation');
  const base = getServiceBaseUrl(target, endpoints) ?? '';
  return `${base.replace(/\/+$/, '')}/${path}`;
}
