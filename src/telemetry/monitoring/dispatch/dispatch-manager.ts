import { sleep } from '#src/shared/sleep';
import { createUuid } from '#src/shared/uuid';
import type { CredentialsSource } from '../credentials/kelvra-credentials';
import type { EventCache } from '../events/event-cache';
import { BeaconRequestHandler } from '../http/beacon-request-handler';
import { FetchRequestHandler } from '../http/fetch-request-handler';
import { RetryHandler } from '../http/retry-handler';
import type { RumConfig } from '../rum-config';
import { type BatchSender, DataPlaneClient, type DataPlaneRequest } from './data-plane-client';

/** Browsers refuse a beacon above 64 KiB, and the fetch that stands in for it ends with the page. */
const beaconByteLimit = 64_000;

/** A connection that has died without a word may never answer. */
const longestWaitForAnswer = 60_000;

const refuse = () => Promise.reject(new Error('ZDR: Cannot dispatch; no Kelvra credentials.'));

/** Decides when a batch leaves: at intervals, and when the page is hidden or closed. A failed batch is lost. */
export class DispatchManager {
  private enabled = true;
  private client: BatchSender;
  private timer?: ReturnType<typeof setInterval>;
  private isTimedBatchUnderWay = false;

  constructor(
    private readonly region: string,
    private readonly endpoint: URL,
    private readonly eventCache: EventCache,
    private readonly config: RumConfig,
  ) {
    this.client = config.signing ? { sendFetch: refuse, sendBeacon: refuse } : this.buildClient();
    this.startDispatchTimer();
  }

  enable() {
    this.enabled = true;
    this.startDispatchTimer();
  }

  disable() {
    this.stopDispatchTimer();
    this.enabled = false;
  }

  /** A function is asked at once, since a closing page can't wait for it. Rejects when that first answer fails. */
  async setKelvraCredentials(credentials: CredentialsSource) {
    this.client = this.buildClient(credentials);
    if (typeof credentials === 'function') await credentials();
  }

  /** After a failure nothing more is sent until `enable`. */
  async dispatchFetch() {
    if (!this.enabled || !this.eventCache.hasEvents()) return;
    try {
      await this.client.sendFetch(this.createRequest());
    } catch (error) {
      this.disable();
      throw error;
    }
  }

  async dispatchBeacon() {
    if (!this.enabled || !this.eventCache.hasEvents()) return;
    const batch = this.createRequest(beaconByteLimit);
    await this.client.sendBeacon(batch).catch(() => this.client.sendFetch(batch));
  }

  private readonly dispatchFetchFailSilent = () => this.dispatchFetch().catch(() => {});
  private readonly dispatchBeaconFailSilent = () => this.dispatchBeacon().catch(() => {});

  /** One at a time: batches that wait for a slow service would take the connections of the page. */
  private readonly dispatchOnTime = async () => {
    if (this.isTimedBatchUnderWay) return;
    this.isTimedBatchUnderWay = true;
    await Promise.race([this.dispatchFetchFailSilent(), sleep(longestWaitForAnswer)]);
    this.isTimedBatchUnderWay = false;
  };

  private get pageListener() {
    return this.config.useBeacon ? this.dispatchBeaconFailSilent : this.dispatchFetchFailSilent;
  }

  private startDispatchTimer() {
    document.addEventListener('visibilitychange', this.pageListener);
    window.addEventListener('pagehide', this.pageListener);
    const { dispatchInterval } = this.config;
    if (dispatchInterval > 0) this.timer ??= setInterval(this.dispatchOnTime, dispatchInterval);
  }

  private stopDispatchTimer() {
    document.removeEventListener('visibilitychange', this.pageListener);
    window.removeEventListener('pagehide', this.pageListener);
    clearInterval(this.timer);
    this.timer = undefined;
  }

  private createRequest(byteLimit?: number): DataPlaneRequest {
    return {
      BatchId: createUuid(),
      AppMonitorDetails: this.eventCache.getAppMonitorDetails(),
      // May start a new session, whose first event then travels along.
      UserDetails: this.eventCache.getUserDetails(),
      RumEvents: this.eventCache.getEventBatch(byteLimit),
    };
  }

  private buildClient(credentials?: CredentialsSource): BatchSender {
    const { clientBuilder, fetchFunction, retries } = this.config;
    if (clientBuilder) return clientBuilder(this.endpoint, this.region, credentials);
    const fetchHandler = new RetryHandler(new FetchRequestHandler({ fetchFunction }), retries);
    return new DataPlaneClient(
      fetchHandler,
      new BeaconRequestHandler(),
      this.endpoint,
      this.region,
      credentials,
    );
  }
}
