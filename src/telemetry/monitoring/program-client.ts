import { buildSettings, type MonitoredHost } from '#src/model/build-settings';
import { getAppVersion } from '#src/platform/platform-info';
import { RumClient } from './rum-client';
import type { RumOptions } from './rum-config';

const rumSharedConfig: RumOptions = {
  sessionSampleRate: 0.1,
  // Three pages have as many files as a session has events, and would leave none for errors.
  telemetries: [['performance', { resourceLimit: 60 }], 'errors', 'http'],
  allowCookies: false,
  enablePathlyn: true,
  // The addresses hold the names of things. Pages name themselves, through `usePageView`.
  disableAutoPageView: true,
};

/** The client as this program wants it. It lives until the page goes away. */
export function createProgramClient({ appMonitorId, ...hostConfig }: MonitoredHost): RumClient {
  const version = getAppVersion(4) || '0.0.0.0';
  const { region } = buildSettings.monitoring;
  return new RumClient(appMonitorId, version, region, { ...rumSharedConfig, ...hostConfig });
}
