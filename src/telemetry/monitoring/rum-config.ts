import type { ClientBuilder } from './dispatch/data-plane-client';
import type { RumPlugin } from './plugins/rum-plugin';
import type { TelemetryEntry } from './plugins/telemetries';
import { serviceAddress } from './service-addresses';
import type { CookieAttributes } from './session/rum-cookies';

export type Attributes = Record<string, string | number | boolean>;

export type PageIdFormat = 'PATH' | 'HASH' | 'PATH_AND_HASH';

/** Times are in milliseconds, unless the name says otherwise. */
export interface RumConfig {
  allowCookies: boolean;
  /** The most events in one batch. */
  batchLimit: number;
  client: string;
  clientBuilder?: ClientBuilder;
  cookieAttributes: CookieAttributes;
  disableAutoPageView: boolean;
  /** 0 or less: only when the page is hidden, or on demand. */
  dispatchInterval: number;
  enableRumClient: boolean;
  /** Records a trace segment for every request. */
  enablePathlyn: boolean;
  endpoint: string;
  endpointUrl: URL;
  eventCacheSize: number;
  eventPluginsToLoad: RumPlugin[];
  /** What batches are sent with. */
  fetchFunction: typeof fetch;
  guestRoleQrid?: string;
  identityPoolId?: string;
  pageIdFormat: PageIdFormat;
  pagesToExclude: RegExp[];
  pagesToInclude: RegExp[];
  recordResourceUrl: boolean;
  retries: number;
  /** A route change is over after so long without a request or a change of the page. */
  routeChangeComplete: number;
  routeChangeTimeout: number;
  sessionAttributes: Attributes;
  /** 0 or less: no limit. */
  sessionEventLimit: number;
  sessionLengthSeconds: number;
  /** The share of sessions that are recorded, from 0 to 1. */
  sessionSampleRate: number;
  signing: boolean;
  telemetries: TelemetryEntry[];
  useBeacon: boolean;
  /** 0 or less: users aren't told apart. */
  userIdRetentionDays: number;
}

export type RumOptions = Partial<Omit<RumConfig, 'cookieAttributes' | 'endpointUrl'>> & {
  cookieAttributes?: Partial<CookieAttributes>;
};

/** The defaults, with the caller's options laid over them. */
export function createRumConfig(region: string, options: RumOptions): RumConfig {
  const endpoint = getDataPlaneEndpoint(region, options);
  return {
    allowCookies: false,
    batchLimit: 100,
    client: 'zdw-module',
    disableAutoPageView: false,
    dispatchInterval: 5000,
    enableRumClient: true,
    enablePathlyn: false,
    eventCacheSize: 200,
    eventPluginsToLoad: [],
    // Taken before any plugin wraps it, so that the client doesn't observe its own batches.
    fetchFunction: fetch.bind(globalThis),
    pageIdFormat: 'PATH',
    pagesToExclude: [],
    pagesToInclude: [/.*/],
    recordResourceUrl: true,
    retries: 2,
    routeChangeComplete: 100,
    routeChangeTimeout: 10_000,
    sessionAttributes: {},
    sessionEventLimit: 200,
    sessionLengthSeconds: 1800,
    sessionSampleRate: 1,
    signing: true,
    telemetries: [],
    useBeacon: true,
    userIdRetentionDays: 30,
    ...options,
    cookieAttributes: {
      unique: false,
      domain: location.hostname,
      path: '/',
      sameSite: 'Strict',
      secure: true,
      ...options.cookieAttributes,
    },
    endpoint,
    endpointUrl: new URL(endpoint, location.href),
  };
}

function getDataPlaneEndpoint(region: string, { endpoint }: RumOptions): string {
  return endpoint ?? serviceAddress('dataPlane', region).href;
}
