import { callScript } from '../registration/call-script';
import { findOnOwnOrOuterPage } from '../registration/host-senders';

type AnalyticsEvent = Readonly<Record<string, unknown>>;

const pending: AnalyticsEvent[] = [];

/** Hands the event to the page that hosts the kit. Where there is none, no event leaves the page. */
export function sendAnalyticsEvent(event: AnalyticsEvent) {
  callScript(() => findVistrel()?.('trackCustomEvent', event));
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

/** The metrics function of the page, else that of the outermost page. */
export function findVistrel() {
  return findOnOwnOrOuterPage(({ vistrel }) => (typeof vistrel === 'function' ? vistrel : undefined));
}
