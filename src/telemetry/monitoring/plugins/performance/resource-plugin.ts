import { eventTypes } from '../../events/rum-event';
import { quietly } from '../../quietly';
import { credentialServicePatterns } from '../../service-addresses';
import type { RumSession } from '../../session/session-manager';
import { RumPlugin } from '../rum-plugin';
import { toResourceEvent } from './resource-event';

export interface ResourcePluginConfig {
  ignore?: (entry: PerformanceEntry) => boolean;
  /** The most resources that one session records; else all. */
  resourceLimit?: number;
}

/** Records how long each file and request took, also those from before the client was there. */
export class ResourcePlugin extends RumPlugin {
  private observer?: PerformanceObserver;
  private hasSeenEarlierOnes = false;
  private readonly counts = new WeakMap<RumSession, number>();
  private readonly credentialServices = credentialServicePatterns();

  constructor(private readonly config: ResourcePluginConfig = {}) {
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
    const session = this.context.getSession();
    if (!session) return;
    const count = (this.counts.get(session) ?? 0) + 1;
    if (count > (this.config.resourceLimit ?? count)) return;
    this.counts.set(session, count);
    this.context.record(eventTypes.resource, toResourceEvent(entry, recordResourceUrl));
  }
}
