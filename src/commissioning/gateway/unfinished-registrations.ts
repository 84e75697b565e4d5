import type { Gateway } from '#src/model/wire-records';
import { retryInterval } from '#src/service/request-error';
import { beginSequence, type SendNext } from '#src/service/request-handle';
import { deleteGatewayRequest, getGatewayRequest } from '#src/service/requests/gateways';
import { isResourceNotFoundError } from '#src/service/service-errors';
import { listOf, number, recordOf, text } from '#src/shared/shapes';
import { readStoredRecord } from '#src/shared/web-storage';
import { getStore } from '#src/store/store';

/*
 * A gateway is registered before it works. The phone notes that down first, so that the record can still be taken
 * back when the reply gets lost, the service is out of reach at the end, or the app is killed on the way.
 */
export interface Registration {
  projectId?: string;
  PhysicalId: string;
  SitePath: string;
  askedAt: number;
  /** A phone that falls asleep may send its request much later than it was made. */
  settledAt?: number;
}

const storageKey = 'unfinishedRegistrations';
const storedShape = listOf(
  recordOf({ projectId: text, PhysicalId: text, SitePath: text, askedAt: number, settledAt: number }, [
    'PhysicalId',
    'SitePath',
    'askedAt',
  ]),
);

/** How far the phone's clock may be from the service's. */
const CLOCK_TOLERANCE_MS = 60_000;
/** How long the service may still take to carry out a request that the phone has given up. */
const LATEST_ARRIVAL_MS = 60_000;

/** The physical ids of the gateways that a session is working on: their records are not left over. */
export const gatewaysInHand = new Set<string>();

let clearing = Promise.resolve();
let nextLook: ReturnType<typeof setTimeout> | undefined;

/**
 * Deletes the records that earlier sessions have left. Never fails: what can't be settled waits for the next time,
 * which comes soon while a record may still turn up.
 */
export function clearUnfinishedRegistrations(): Promise<void> {
  clearing = clearing.then(async () => {
    const store = await getStore();
    const readOwn = () => {
      const { projectId } = store.getState().userConfig;
      return readRegistrations().filter(
        (registration) =>
          registration.projectId === projectId && !gatewaysInHand.has(registration.PhysicalId),
      );
    };
    const sendNext = beginSequence();
    for (const registration of readOwn()) await clear(registration, sendNext);
    clearTimeout(nextLook);
    if (readOwn().some(mayStillArrive)) nextLook = setTimeout(clearUnfinishedRegistrations, retryInterval);
  });
  return clearing;
}

export function noteRegistration(registration: Registration) {
  forgetRegistration(registration.PhysicalId, registration.askedAt);
  writeRegistrations([...readRegistrations(), registration]);
}

/** Forgets one try to register this gateway; without `askedAt`, all of them. */
export function forgetRegistration(PhysicalId: string, askedAt?: number) {
  const isMeant = (noted: Registration) =>
    noted.PhysicalId === PhysicalId && (askedAt === undefined || noted.askedAt === askedAt);
  writeRegistrations(readRegistrations().filter((noted) => !isMeant(noted)));
}

async function clear(registration: Registration, sendNext: SendNext) {
  const { PhysicalId, askedAt } = registration;
  const mayBeMissingYet = mayStillArrive(registration);
  try {
    const { data } = await sendNext(getGatewayRequest({ PhysicalId }));
    if (gatewaysInHand.has(PhysicalId)) return;
    if (isLeftOver(data.Gateway, registration)) {
      await sendNext(deleteGatewayRequest({ PhysicalId }, { isQuiet: true }));
    }
  } catch (error) {
    if (!isResourceNotFoundError(error) || mayBeMissingYet || gatewaysInHand.has(PhysicalId)) return;
  }
  forgetRegistration(PhysicalId, askedAt);
}

function mayStillArrive({ askedAt, settledAt = askedAt }: Registration): boolean {
  return Date.now() <= settledAt + LATEST_ARRIVAL_MS;
}

/** A record is left over only when everything says so: a working gateway's, or a colleague's, must stay. */
function isLeftOver(record: Gateway, { SitePath, askedAt, settledAt = askedAt }: Registration): boolean {
  const hasWorked =
    record.DeviceStatus === 'CONNECTED' || record.DeviceStatusUpdatedIoT || record.Properties?.appVersion;
  const { Created = 0 } = record;
  const isOfThatTime =
    Created >= askedAt - CLOCK_TOLERANCE_MS && Created <= settledAt + LATEST_ARRIVAL_MS + CLOCK_TOLERANCE_MS;
  return !hasWorked && isOfThatTime && record.SitePath === SitePath;
}

function readRegistrations(): Registration[] {
  return (storedShape(readStoredRecord('localStorage', storageKey).registrations) ?? []) as Registration[];
}

function writeRegistrations(registrations: Registration[]) {
  try {
    localStorage.setItem(storageKey, JSON.stringify({ registrations }));
  } catch (error) {
    console.error('Failed to save the unfinished registrations:', error);
  }
}
