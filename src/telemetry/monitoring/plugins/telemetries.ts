import { FetchPlugin } from './http/fetch-plugin';
import type { HttpPluginConfig } from './http/http-plugin';
import { XhrPlugin } from './http/xhr-plugin';
import { DomEventPlugin, type DomEventPluginConfig } from './page/dom-event-plugin';
import { JsErrorPlugin, type JsErrorPluginConfig } from './page/js-error-plugin';
import { NavigationPlugin, type NavigationPluginConfig } from './performance/navigation-plugin';
import { ResourcePlugin, type ResourcePluginConfig } from './performance/resource-plugin';
import { WebVitalsPlugin } from './performance/web-vitals-plugin';
import type { RumPlugin } from './rum-plugin';

/** The plugins behind each name that a client may ask for. */
const telemetryFunctor = {
  errors: (config: JsErrorPluginConfig) => [new JsErrorPlugin(config)],
  // The Web Vitals refer to the events of the other two, and a page that has loaded records its timing at once.
  performance: (config: NavigationPluginConfig & ResourcePluginConfig) => [
    new WebVitalsPlugin(),
    new NavigationPlugin(config),
    new ResourcePlugin(config),
  ],
  interaction: (config: DomEventPluginConfig) => [new DomEventPlugin(config)],
  http: (config: HttpPluginConfig) => [new XhrPlugin(config), new FetchPlugin(config)],
};

type Telemetry = keyof typeof telemetryFunctor;

export type TelemetryEntry =
  string | [name: string, config: Parameters<(typeof telemetryFunctor)[Telemetry]>[0]];

/** Names count in any case; unknown ones give nothing. */
export function constructBuiltinPlugins(entries: TelemetryEntry[]): RumPlugin[] {
  return entries.flatMap((entry): RumPlugin[] => {
    const [name, config]: [string, object] = typeof entry === 'string' ? [entry, {}] : entry;
    const telemetry = name.toLowerCase();
    return Object.hasOwn(telemetryFunctor, telemetry) ? telemetryFunctor[telemetry as Telemetry](config) : [];
  });
}
