import { onTestFinished, vi } from 'vitest';
import type { DataPlaneRequest } from './dispatch/data-plane-client';
import { RumClient } from './rum-client';
import type { RumOptions } from './rum-config';

/** A client whose batches stay in the page. What it has wrapped is put back after the test. */
export function startFixtureClient(options: RumOptions = {}) {
  const { fetch } = window;
  const { send } = XMLHttpRequest.prototype;
  const batches: DataPlaneRequest[] = [];
  const keep = async (batch: DataPlaneRequest) => batches.push(batch);
  const client = new RumClient('monitor', '1.2.3.4', undefined, {
    disableAutoPageView: true,
    dispatchInterval: 0,
    signing: false,
    clientBuilder: () => ({ sendFetch: keep, sendBeacon: keep }),
    ...options,
  });
  onTestFinished(() => {
    client.disable();
    window.fetch = fetch;
    XMLHttpRequest.prototype.send = send;
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  /** All events so far whose type holds the text. */
  function events(type = '') {
    void client.dispatch();
    return batches
      .flatMap((batch) => batch.RumEvents)
      .filter((event) => event.type.includes(type))
      .map((event) => ({
        ...event,
        details: JSON.parse(event.details),
        metadata: JSON.parse(event.metadata),
      }));
  }

  return { client, batches, events, details: (type: string) => events(type).map((event) => event.details) };
}
