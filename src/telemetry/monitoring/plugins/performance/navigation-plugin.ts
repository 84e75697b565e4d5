import { eventTypes } from '../../events/rum-event';
import { quietly } from '../../quietly';
import { RumPlugin } from '../rum-plugin';
import { toLevel1Event, toLevel2Event } from './navigation-events';

export interface NavigationPluginConfig {
  ignore?: (entry: PerformanceEntry) => boolean;
}

/** Records how long the page itself took to load, once it has. */
export class NavigationPlugin extends RumPlugin {
  constructor(private readonly config: NavigationPluginConfig = {}) {
    super('navigation');
  }

  enable() {
    window.addEventListener('load', this.recordAfterLoad);
  }

  disable() {
    window.removeEventListener('load', this.recordAfterLoad);
  }

  protected override onload() {
    const entries = navigationEntries();
    if (entries[0]?.loadEventEnd) this.recordEntries(entries);
    else if (document.readyState === 'complete') this.recordAfterLoad();
    else this.enable();
  }

  /** The end of the load event is part of the timing, so both ways wait for it. */
  private readonly recordAfterLoad = () => {
    this.disable();
    if (navigationEntries().length === 0) {
      setTimeout(() =>
        quietly(() => this.context?.record(eventTypes.navigation, toLevel1Event(performance.timing))),
      );
      return;
    }
    const observer = new PerformanceObserver((list) =>
      this.recordEntries(list.getEntries() as PerformanceNavigationTiming[]),
    );
    observer.observe({ type: 'navigation' });
  };

  private recordEntries(entries: PerformanceNavigationTiming[]) {
    for (const entry of entries) {
      if (!quietly(() => this.config.ignore?.(entry)))
        this.context?.record(eventTypes.navigation, toLevel2Event(entry));
    }
  }
}

function navigationEntries() {
  return performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
}
