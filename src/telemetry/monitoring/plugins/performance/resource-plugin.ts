import { eventTypes } from '../../events/rum-event';
import { quietly } from '../../quietly';
import { credentialServicePatterns } from '../../service-addresses';
import { RumPlugin } from '../rum-plugin';
import type { PerformancePluginConfig } from './navigation-plugin';
import { toResourceEvent } from './resource-event';

/** Records how long each file and request took, also those from before the client was there. */
export class ResourcePlugin extends RumPlugin {
  private observer?: PerformanceObserver;
  private hasSeenEarlierOnes = false;
  private readonly credentialServices = credentialServicePatterns();

  constructor(private readonly config: PerformancePluginConfig = {}) {
    super('resource');
  }

  enable() {
    if (this.observer) return;
    this.observer = new PerformanceObserver((list) => {
      this.hasSeenEarlierOnes = true;
      for (const entry of list.getEntries())
        quietly(() => this.recordEntry(entry as PerformanceResourceTiming));
    });
    this.observer.observe({ type: 'resource', buffered: !this.hasSeenEarlierOnes });
  }

  disable() {
    this.observer?.disconnect();
    this.observer = undefined;
  }

  private recordEntry(entry: PerformanceResourceTiming) {
    if (!this.context || this.config.ignore?.(entry)) return;
    const { endpointUrl, recordResourceUrl } = this.context.config;
    // A batch is a resource too: each would call for the next, without end.
    const isBatch = entry.name.startsWith(`${endpointUrl.href.replace(/\/$/, '')}/appmonitors/`);
    if (isBatch || this.credentialServices.some((pattern) => pattern.test(entry.name))) return;
    this.context.record(eventTypes.resource, toResourceEvent(entry, recordResourceUrl));
  }
}
