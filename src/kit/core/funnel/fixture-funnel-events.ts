/*
 * Puts a `vistrel` function on the window before each test, which collects the funnel metadata of
 * the events sent to it, and removes it afterwards. Events without such metadata are skipped.
 */
import { afterEach, beforeEach } from 'vitest';

interface FunnelEvent {
  funnelEventType: string;
  funnelInteractionId?: string;
  totalSubSteps?: number;
  subStepConfiguration?: object[];
  funnelName?: string;
  stepNumber?: number;
}

/** Makes each test's page one whose host listens. Returns what it has heard of funnels. */
export function listenToFunnels() {
  let events: FunnelEvent[] = [];
  beforeEach(() => {
    events = [];
    const vistrel = (_: string, event: { eventInteractionMetaData?: FunnelEvent }) => {
      if (event.eventInteractionMetaData) events.push(event.eventInteractionMetaData);
    };
    Object.assign(window, { vistrel });
  });
  afterEach(() => void Object.assign(window, { vistrel: undefined }));
  return {
    // A getter, because each test gets a new array and a reference taken earlier would stay with
    // the old one.
    getEvents: () => events,
    heard: () => events.map(({ funnelEventType }) => funnelEventType),
  };
}
