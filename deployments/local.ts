import type { BuildSettings } from '../src/model/build-settings';

// The port is known only to the page. In Node there is no page.
const pageHost = globalThis.location?.host ?? 'localhost:4173';
const webAppHost = pageHost.replace(/^phone\./, '');

/**
 * The program beside its simulators. These answer on the origin that serves the page, under
 *
 *     /simulated/service/{stage}    the service's operations, followed by /v1/... or /v2/...
 *     /simulated/sign-in/{stage}    the sign-in proxy's operations, followed by /v1/...
 *     /simulated/app/{stage}        the web app's files, followed by /static-config.json
 *     /simulated/log/{stage}        usage events, followed by /log
 *
 * What the service itself names (the portal, the object store of the images) is the simulators' to choose.
 */
const local: BuildSettings = {
  appVersion: '1.0.6168.0',
  webAppHost,
  signInHost: `sign-in.${webAppHost}`,
  partnerProjectStyleId: '5e0c1d7a-3b52-4f86-9a47-c21f60d8b9e3',
  stageEndpointTable: { beta: simulatedStage('beta'), mock: simulatedStage('mock') },
  demonstrationRegion: 'local',
  imageStoreAddresses: ['/simulated/images'],
  expectedBucketOwnerAccounts: { beta: { local: '000000000001' } },
  serialNumberUrlPrefixes: ['https://nameplate.example/'],
  isCacheDisabled: false,
  isAutoRefreshDisabled: false,
  hasDeveloperTools: false,
};

function simulatedStage(stage: 'beta' | 'mock') {
  return {
    app: `/simulated/app/${stage}`,
    log: `/simulated/log/${stage}`,
    regions: {
      local: {
        apiEndpoint: `/simulated/service/${stage}`,
        auth: { proxyEndpoint: `/simulated/sign-in/${stage}` },
      },
    },
  };
}

export default local;
