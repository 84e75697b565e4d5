type AnalyticsEvent = Readonly<Record<string, unknown>>;

type VistrelFunction = (command: 'trackCustomEvent', event: AnalyticsEvent) => void;

const pending: AnalyticsEvent[] = [];

/** Hands the event to the page that hosts the kit. Where there is none, no event leaves the page. */
export function sendAnalyticsEvent(event: AnalyticsEvent) {
  findVistrel()?.('trackCustomEvent', event);
}

export function hasVistrelHost(): boolean {
  return findVistrel() !== undefined;
}

/** Keeps events until a host is there to take them. */
export function queueAnalyticsEvent(event: AnalyticsEvent) {
  pending.push(event);
  if (hasVistrelHost()) pending.splice(0).forEach(sendAnalyticsEvent);
}

export function sendFunnelEvent(event: AnalyticsEvent) {
  sendAnalyticsEvent({ ...event, eventType: 'funnelInteraction' });
}

export function sendPerformanceEvent(event: AnalyticsEvent) {
  sendAnalyticsEvent({ ...event, eventType: 'performance', eventSource: 'glimmet' });
}

function findVistrel(): VistrelFunction | undefined {
  try {
    const hosts = [window, window.top] as Array<{ vistrel?: unknown } | null>;
    const host = hosts.find((candidate) => typeof candidate?.vistrel === 'function');
    return host?.vistrel as VistrelFunction | undefined;
  } catch {
    // The outermost page is of another origin.
    return undefined;
  }
}
