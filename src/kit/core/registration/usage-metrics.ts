import { useEffect } from 'react';
import { ConsoleLogSender, type VistrelEvent, VistrelEventSender } from './host-senders';

/** What a component tells about one use of it. */
export interface UsageConfiguration {
  /** Some of the component's inputs. */
  props: Readonly<Record<string, unknown>>;
  /** Facts worked out from the inputs. */
  metadata?: Readonly<Record<string, unknown>>;
}

interface PackageIdentity {
  packageSource: string;
  packageVersion: string;
  theme: string;
}

interface UsageMetric {
  source: string;
  action: 'loaded' | 'used';
  version: string;
  configuration?: UsageConfiguration;
}

declare global {
  /** Set by a hosting page that wants its metrics told apart. */
  var KELVRAUI_METRIC_ORIGIN: string | undefined;
}

let reportedTheme = '';
const sent = new Set<string>();

export class MetricsReporter {
  private readonly consoleLog = new ConsoleLogSender();
  private readonly vistrel = new VistrelEventSender();
  private readonly source: string;
  private readonly packageVersion: string;

  constructor(source: string, packageVersion: string) {
    this.source = source;
    this.packageVersion = packageVersion;
  }

  initMetrics(theme: string) {
    reportedTheme = theme;
  }

  sendMetric(name: string, value: number, detail?: string) {
    if (!reportedTheme) return console.error('Metrics need to be initialized first.');
    this.consoleLog.sendMetric(name, value, detail);
  }

  sendVistrelMetric(event: VistrelEvent) {
    this.vistrel.sendMetric(event);
  }

  sendMetricObject(metric: UsageMetric, value: number) {
    this.sendMetric(getMetricName(metric), value, getMetricDetail(metric));
  }

  sendMetricObjectOnce(metric: UsageMetric, value: number) {
    once(toJson(metric), () => this.sendMetricObject(metric, value));
  }

  sendMetricOnce(name: string, value: number, detail?: string) {
    once(name, () => this.sendMetric(name, value, detail));
  }

  logComponentsLoaded() {
    this.sendMetricObjectOnce({ source: this.source, action: 'loaded', version: this.packageVersion }, 1);
  }

  logComponentUsed(name: string, configuration: UsageConfiguration) {
    const version = this.packageVersion;
    this.sendMetricObjectOnce({ source: name, action: 'used', version, configuration }, 1);
  }
}

/** Reports a component's use when it mounts. Equal uses count once per page. */
export function useUsageMetrics(
  componentName: string,
  { packageSource, packageVersion, theme }: PackageIdentity,
  configuration: UsageConfiguration = { props: {} },
) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: later renders aren't reported.
  useEffect(() => {
    const reporter = new MetricsReporter(packageSource, packageVersion);
    reporter.initMetrics(theme);
    // Not for every component: to tell its size, the window has to lay the page out.
    once(`${packageSource} ${packageVersion}`, () => {
      reporter.sendMetricOnce('kelvraui-viewport-width', window.innerWidth || 0);
      reporter.sendMetricOnce('kelvraui-viewport-height', window.innerHeight || 0);
      reporter.logComponentsLoaded();
    });
    reporter.logComponentUsed(componentName.toLowerCase(), configuration);
  }, []);
}

function once(key: string, send: () => void) {
  if (sent.has(key)) return;
  send();
  sent.add(key);
}

function getMetricName({ source, version }: UsageMetric): string {
  const [, major = '', minor = ''] = version.match(/^(\d+)\.(\d+)/) ?? [];
  return `kelvraui_${source}_${reportedTheme.charAt(0)}${major}${minor}`;
}

function getMetricDetail({ source, action, version, configuration }: UsageMetric): string {
  return toJson({
    o: globalThis.KELVRAUI_METRIC_ORIGIN ?? 'main',
    s: source,
    t: reportedTheme,
    a: action,
    f: 'react',
    v: version.replace(/\s/g, ''),
    c: configuration,
  });
}

function toJson(value: object): string {
  return JSON.stringify(value, (_, entry: unknown) =>
    typeof entry === 'number' && !Number.isFinite(entry) ? String(entry) : entry,
  );
}
