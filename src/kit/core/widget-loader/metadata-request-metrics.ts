import { findVistrel } from '../analytics/send-analytics-event';
import { QuillcrateEventTrackerForLibrary } from '../console/event-trackers';
import { tenantSettings } from '../console/settings';
import { callScript } from '../registration/call-script';
import { findOnOwnOrOuterPage } from '../registration/host-senders';
import type { QuentaResponseHeaders } from './fetch-with-retries';
import { createTenantToken } from './tenant-token';

/** How a request for a package's metadata went. */
export interface QuentaRequestReport {
  packageName: string;
  majorVersion: string;
  /** In milliseconds. */
  elapsedTime: number;
  /** These two only where there was a reply. */
  statusCode?: number;
  responseHeaders?: QuentaResponseHeaders;
  versionId?: string;
  /** The tenants that may read the report; by default the one derived from the package's name. */
  telemetryToken?: string;
  parentTelemetryTokens?: string[];
  error?: Error;
}

/** Tells the console's metrics function, its client log and its telemetry broker. */
export async function logRequest(report: QuentaRequestReport) {
  const measures = measure(report);
  logVistrelOperationalEvent(report, measures);
  for (const entry of measures) logMurrelCustomEvent(entry, report.packageName);
  await emitQLBTMetric(report);
}

interface Measure {
  /** What the metrics function calls the measure. */
  name: string;
  /** What the client log calls it. */
  key: string;
  value: number;
  detail?: string;
  unit?: 'Milliseconds';
}

function measure({ error, statusCode, elapsedTime }: QuentaRequestReport): Measure[] {
  const outcome = { name: 'Error', key: 'E', value: error ? 1 : 0, detail: error && describe(error) };
  if (statusCode === undefined) return [outcome];
  const status = String(statusCode);
  return [
    outcome,
    { name: 'Latency', key: 'L', value: elapsedTime, unit: 'Milliseconds' },
    { name: status, key: status, value: 1 },
    ...['2', '4', '5'].map((digit) => {
      const name = `${digit}xx`;
      return { name, key: name, value: status.startsWith(digit) ? 1 : 0 };
    }),
  ];
}

function describe({ name, message }: Error): string {
  return `${name}: ${message}`;
}

function logVistrelOperationalEvent(report: QuentaRequestReport, measures: Measure[]) {
  const { packageName, majorVersion, responseHeaders } = report;
  const vistrel = findVistrel();
  if (!vistrel) return console.warn('Quenta: Vistrel is not available.');
  const event = {
    metricList: measures.map(({ name, value, detail, unit }) => ({
      metricName: `quentaMetadata${name}`,
      metricValue: value,
      metricDetails: detail,
      metricUnit: unit,
    })),
    customDimensions: [
      { dimensionName: 'packageMajorVersion', dimensionValue: `${packageName}@${majorVersion}` },
    ],
    customAggregations: [['region'], ['packageMajorVersion']],
  };
  const properties = { clientVersion: '1.1.0', ...responseHeaders, zqtSource: 'quenta' };
  const customProperties = Object.entries(properties).map(([propertyName, propertyValue]) => ({
    propertyName,
    propertyValue,
  }));
  callScript(() => vistrel('trackWidgetOpsEvents', event, [packageName], customProperties));
}

/** Longer keys are cut by the client log. */
const longestKey = 32;

function logMurrelCustomEvent({ key, value, detail, unit }: Measure, packageName: string) {
  const clientLog = findOnOwnOrOuterPage(({ KELVRAC }) => KELVRAC?.Murrel);
  if (!clientLog?.log) return console.warn('Quenta: KELVRAC.Murrel is not available.');
  const send = (fullKey: string) =>
    callScript(() => clientLog.log?.(fullKey.slice(0, longestKey), value, detail, unit && 'ms'));
  send(`quentaM${key}`);
  // Logged once more under the name of the package alone.
  const suffix = packageName
    .replace(/^@orvanta\//i, '')
    .replaceAll('kelvra', '')
    .replace(/\W|[aeiou]/gi, '');
  if (suffix) send(`quentaM${key}_${suffix}`);
}

async function emitQLBTMetric(report: QuentaRequestReport) {
  const { packageName, majorVersion, versionId, elapsedTime, statusCode, responseHeaders, error } = report;
  const { telemetryToken = await createTenantToken(packageName), parentTelemetryTokens = [] } = report;
  const tracker = QuillcrateEventTrackerForLibrary.getInstance({
    token: tenantSettings.loaderToken,
    tokensForPublicEvents: [telemetryToken, ...parentTelemetryTokens],
  });
  const quentaMetadata = {
    packageName,
    majorVersion,
    versionId,
    latency: elapsedTime,
    statusCode,
    requestId: responseHeaders?.apiGatewayRequestId,
    errorDetails: error && { code: error.name, message: error.message },
  };
  tracker.addQuentaImportPackageEvent({ quentaMetadata }, undefined, { publicEvent: true });
}
