import type { BuildSettings, MonitoredHost } from '../src/model/build-settings';

// The port is known only to the page. In Node there is no page.
const pageHost = globalThis.location?.host ?? 'localhost:4173';
const webAppHost = pageHost.replace(/^phone\./, '');

const monitoredHost: MonitoredHost = {
  appMonitorId: '7b1f4c52-90de-4a63-8e27-5c3a9d0f61b4',
  identityPoolId: 'local:2d8a6e91-47c3-4b05-a1f8-e6903b7c52da',
  guestRoleQrid: 'qrid:kelvra:roles::000000000001:role/monitoring-guest',
  // Whoever looks at the control page shall find their own session there.
  sessionSampleRate: 1,
};

/**
 * The program beside its simulators. These answer on the origin that serves the page, under
 *
 *     /simulated/service/{stage}        the service's operations, followed by /v1/... or /v2/...
 *     /simulated/sign-in/{stage}        the sign-in proxy's operations, followed by /v1/...
 *     /simulated/app/{stage}            the web app's files, followed by /static-config.json
 *     /simulated/log/{stage}            usage events, followed by /log
 *     /simulated/monitoring/{region}    the monitoring client's three services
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
  monitoring: {
    // Under 127.0.0.1 the program runs unobserved.
    hosts: { localhost: monitoredHost, 'phone.localhost': monitoredHost },
    region: 'local',
    addresses: {
      dataPlane: '/simulated/monitoring/{region}/data-plane',
      identityPool: '/simulated/monitoring/{region}/identity-pool',
      tokenService: '/simulated/monitoring/{region}/token-service',
    },
    logicalServiceName: 'app.vantorix.example',
    serviceDomain: '.kelvra.example',
  },
  isCacheDisabled: false,
  isAutoRefreshDisabled: false,
  // `npm run dev` shows the store in the browser's tools.
  hasDeveloperTools: import.meta.env?.MODE === 'development',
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
