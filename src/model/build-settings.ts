import deployment from '#deployment';
import type { Stage } from './enumerations';

/** Where one region of a stage answers. */
export interface RegionEndpoints {
  /** Base address of the service's operations. */
  apiEndpoint: string;
  auth: {
    /** Base address of the sign-in proxy's operations. */
    proxyEndpoint: string;
  };
}

export interface StageEndpoints {
  /** Base address of the web app's own files, among them the update configuration. */
  app: string;
  /** Base address to which usage events are posted. */
  log: string;
  /** By region code. */
  regions: Partial<Record<string, RegionEndpoints>>;
}

/** Where the pages of one host report to, and as whom. */
export interface MonitoredHost {
  appMonitorId: string;
  /** Begins with its region and a colon. */
  identityPoolId: string;
  guestRoleQrid: string;
  /** The share of sessions that report, from 0 to 1; else one in ten. */
  sessionSampleRate?: number;
}

export interface MonitoringSettings {
  /** By the page's host name, without a port. A page on any other host isn't monitored. */
  hosts: Record<string, MonitoredHost>;
  /** Region of the data plane. */
  region: string;
  /** Base addresses, in which "{region}" stands for the region. */
  addresses: Record<'dataPlane' | 'identityPool' | 'tokenService', string>;
  /** What traces call the program. */
  logicalServiceName: string;
  /** Traces count hosts that end so among the cloud's own services. */
  serviceDomain: string;
}

/**
 * What a deployment settles at build time: one file in `deployments/` each. An address may be a path: it then
 * belongs to the origin that serves the page.
 */
export interface BuildSettings {
  /** Four numbers. 1.0.0.0 marks a custom build, which looks for no updates and sends no log events. */
  appVersion: string;
  /** Host, with its port where it has one, of the web app. Project links lead there. */
  webAppHost: string;
  /** Host, with its port, of the sign-in pages. */
  signInHost: string;
  /** Id of the project style that this build signs in to. */
  partnerProjectStyleId: string;
  stageEndpointTable: Partial<Record<Stage, StageEndpoints>>;
  /** A region of the stage "mock". */
  demonstrationRegion: string;
  /** Where the object stores of the position images answer: the page may send and show images from nowhere else. */
  imageStoreAddresses: string[];
  /** By stage and region: the account that must own the object store that receives position images. */
  expectedBucketOwnerAccounts: Partial<Record<Stage, Partial<Record<string, string>>>>;
  /** What the codes on machine nameplates hold in front of the serial number. */
  serialNumberUrlPrefixes: string[];
  monitoring: MonitoringSettings;
  /** Keeps the project's data out of local storage. */
  isCacheDisabled: boolean;
  /** Screens load their data once instead of asking again every few seconds. */
  isAutoRefreshDisabled: boolean;
  /** Opens the store and the debug log to the browser's developer tools. */
  hasDeveloperTools: boolean;
}

export const buildSettings: BuildSettings = deployment;

/** Only this machine serves a page without encryption. */
export function webAddressOfHost(host: string): string {
  const isLoopback = /^((.+\.)?localhost|127(\.\d+){3}|\[::1\])(:\d+)?$/.test(host);
  return `${isLoopback ? 'http' : 'https'}://${host}/`;
}

export const webAppBaseUrl = webAddressOfHost(buildSettings.webAppHost);
