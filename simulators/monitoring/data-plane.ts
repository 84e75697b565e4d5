/*
 * Takes batches of events by POST, with the app monitor's id as the last part of the address. The
 * signature is checked first, against the credentials that the guests object holds, and then the
 * shape of the batch. Accepted or refused, a batch that gets this far is added to the deliveries,
 * which the control page shows and empties. The control stands in front: a batch is examined and
 * recorded just when it calls for the answer.
 */
import { isRecord } from '#src/shared/is-record';
import deployment from '../../deployments/local';
import type { Control } from '../common/control';
import { type Answer, answerUnder, type Middleware, notFound, type ReceivedRequest } from '../common/http';
import { findFault } from '../common/input-shape';
import type { Guests } from './guests';
import { parseRecord } from './parse-record';
import { findSignatureFault } from './verify-signature';

export interface Batch {
  BatchId: string;
  AppMonitorDetails: { id: string; version: string };
  UserDetails: { userId: string; sessionId: string };
  /** Times in seconds; metadata and details as JSON texts. */
  RumEvents: { id: string; timestamp: number; type: string; metadata: string; details: string }[];
}

/** A batch that was accepted, or the reason why it wasn't. */
export interface Delivery {
  time: number;
  transport: 'fetch' | 'beacon';
  batch?: Batch;
  refusal?: string;
}

interface DataPlaneOptions {
  guests: Guests;
  /** The newest are kept here, the oldest first. */
  deliveries: Delivery[];
  control: Control;
  now: () => number;
}

const keptDeliveries = 500;

/** Takes signed batches. Orders name it as the operation "batch". */
export function createDataPlane({ guests, deliveries, control, now }: DataPlaneOptions): Middleware {
  const { region } = deployment.monitoring;
  const basePath = `/simulated/monitoring/${region}/data-plane/appmonitors/`;

  function receive(request: ReceivedRequest): Answer {
    const appMonitorId = request.path;
    // The path is put together again, because the signature covers the whole of it while the
    // request holds the part after the base.
    const expected = {
      path: basePath + appMonitorId,
      region,
      appMonitorId,
      issued: guests.credentials,
      now: now(),
    };
    const input = parseRecord(request.body.toString());
    const distrust = findSignatureFault(request, expected);
    // The shape is looked at only if the signature holds. A body that is no JSON object has become
    // undefined by now, and is refused as such.
    const refusal = distrust ?? findBatchFault(input, appMonitorId);
    // Browsers mark a text sent as a beacon as text/plain with a charset behind it, so just the
    // beginning is compared. Without a content type it counts as a fetch.
    const transport = request.headers['content-type']?.startsWith('text/plain') ? 'beacon' : 'fetch';
    // Holds either a refusal or a batch, not both. The cast rests on findBatchFault, which found
    // nothing wrong.
    deliveries.push({
      time: now(),
      transport,
      ...(refusal ? { refusal } : { batch: input as unknown as Batch }),
    });
    // One comes in at a time, so dropping one is enough: the 501st pushes out the first.
    if (deliveries.length > keptDeliveries) deliveries.shift();
    return refusal ? { status: distrust ? 403 : 400, body: { message: refusal } } : {};
  }

  return answerUnder(basePath, (request) => {
    if (request.method !== 'POST') return notFound;
    const answer = () => receive(request);
    return control.answer({ operation: 'batch', stage: 'monitoring', read: () => undefined, answer });
  });
}

function findBatchFault(input: unknown, appMonitorId: string): string | undefined {
  const check = (value: unknown, shape: Parameters<typeof findFault>[1]) =>
    isRecord(value) ? findFault(value, shape) : 'A JSON object is expected.';
  const fault = check(input, {
    BatchId: 'id',
    AppMonitorDetails: 'record',
    UserDetails: 'record',
    RumEvents: 'list',
  });
  if (fault) return fault;

  const { AppMonitorDetails, UserDetails, RumEvents } = input as Batch;
  // The control page parses both texts again without a guard, and relies on this check.
  const checkEvent = (event: Batch['RumEvents'][number]) =>
    check(event, { id: 'id', timestamp: 'time', type: 'id', metadata: 'text', details: 'text' }) ??
    (parseRecord(event.metadata) && parseRecord(event.details)
      ? undefined
      : 'An event holds no JSON objects.');
  // The first fault found is the answer, and the order matters: the id can be compared only after
  // the check before it has shown that there is a record to read from. A list without events
  // yields no fault here.
  return (
    check(AppMonitorDetails, { id: 'id', version: 'id' }) ??
    (AppMonitorDetails.id === appMonitorId ? undefined : 'The batch names another app monitor.') ??
    check(UserDetails, { userId: 'id', sessionId: 'id' }) ??
    RumEvents.map(checkEvent).find(Boolean)
  );
}
