/*
 * Posts batches of events to the path of their app monitor. Both ways of sending build the same
 * JSON body; they differ in content type, in the handler that carries the request, and in the
 * place of the signature. A fetch is signed in its headers, a beacon in its query.
 */
import type { CredentialsSource } from '../credentials/kelvra-credentials';
import type { AppMonitorDetails } from '../events/event-cache';
import type { RumEvent } from '../events/rum-event';
import { postTo, type RequestHandler } from '../http/rum-http';
import { kelvraSigV4 } from './request-signer';

export interface DataPlaneRequest {
  BatchId: string;
  AppMonitorDetails: AppMonitorDetails;
  UserDetails: { userId: string; sessionId: string };
  RumEvents: RumEvent[];
}

export interface BatchSender {
  sendFetch(batch: DataPlaneRequest): Promise<unknown>;
  sendBeacon(batch: DataPlaneRequest): Promise<unknown>;
}

export type ClientBuilder = (endpoint: URL, region: string, credentials?: CredentialsSource) => BatchSender;

const beaconLifetimeSeconds = 60;

/** Turns a batch into a request to its app monitor; without credentials into an unsigned one. */
export class DataPlaneClient implements BatchSender {
  private readonly signer?: ReturnType<typeof kelvraSigV4>;

  constructor(
    private readonly fetchHandler: RequestHandler,
    private readonly beaconHandler: RequestHandler,
    private readonly endpoint: URL,
    region: string,
    credentials?: CredentialsSource,
  ) {
    this.signer = credentials && kelvraSigV4({ service: 'rum', region, credentials });
  }

  async sendFetch(batch: DataPlaneRequest) {
    const request = this.toRequest(batch, 'application/json');
    // Without a signer the optional call gives undefined, and `??` sends the request as it was
    // built.
    return this.fetchHandler.handle((await this.signer?.sign(request)) ?? request);
  }

  async sendBeacon(batch: DataPlaneRequest) {
    // A cross-origin post of plain text needs no CORS preflight, which `application/json` would
    // call for.
    const request = this.toRequest(batch, 'text/plain;charset=UTF-8');
    return this.beaconHandler.handle((await this.signer?.presign(request, beaconLifetimeSeconds)) ?? request);
  }

  private toRequest(batch: DataPlaneRequest, contentType: string) {
    const path = `/appmonitors/${batch.AppMonitorDetails.id}`;
    return postTo(this.endpoint, path, { 'content-type': contentType }, serializeRumRequest(batch));
  }
}

function serializeRumRequest(batch: DataPlaneRequest): string {
  // Times leave as whole seconds, so 1500 ms becomes 2. The events are copied, since the same
  // batch is serialised again when a refused beacon goes by fetch.
  const RumEvents = batch.RumEvents.map((event) => ({
    ...event,
    timestamp: Math.round(event.timestamp.getTime() / 1000),
  }));
  // Metadata and details are JSON texts already, and so end up as strings inside the JSON.
  return JSON.stringify({ ...batch, RumEvents });
}
