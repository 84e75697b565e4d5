import { ApiErrorType } from '#src/model/api-error';
import type { Gateway } from '#src/model/wire-records';
import { deleteGatewayRequest, getGatewayRequest } from '#src/service/requests/gateways';
import { getErrorType } from '#src/service/service-errors';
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

/** The physical ids of the gateways that a session is working on: their records are not left over. */
export const gatewaysInHand = new Set<string>();

let clearing = Promise.resolve();

/** Deletes the records that earlier sessions have left. Never fails: what can't be settled waits for the next time. */
export function clearUnfinishedRegistrations(): Promise<void> {
  clearing = clearing.then(async () => {
    const store = await getStore();
    for (const registration of readRegistrations()) {
      if (registration.projectId === store.getState().userConfig.projectId) await clear(registration);
    }
  });
  return clearing;
}

export function noteRegistration(registration: Registration) {
  forgetRegistration(registration.PhysicalId, registration.askedAt);
  writeRegistrations([...readRegistrations(), registration]);
}

/** Without `askedAt`, every try of this gateway. */
export function forgetRegistration(PhysicalId: string, askedAt?: number) {
  const isMeant = (noted: Registration) =>
    noted.PhysicalId === PhysicalId && (askedAt === undefined || noted.askedAt === askedAt);
  writeRegistrations(readRegistrations().filter((noted) => !isMeant(noted)));
}

async function clear(registration: Registration) {
  const { PhysicalId, askedAt } = registration;
  try {
    const { data } = await getGatewayRequest({ PhysicalId }).doRequest();
    if (gatewaysInHand.has(PhysicalId)) return;
    if (isLeftOver(data.Gateway, registration)) {
      await deleteGatewayRequest({ PhysicalId }, { isQuiet: true }).doRequest();
    }
  } catch (error) {
    if (getErrorType(error) !== ApiErrorType.AP_RESOURCE_NOT_FOUND || gatewaysInHand.has(PhysicalId)) return;
  }
  forgetRegistration(PhysicalId, askedAt);
}

/** Only when everything speaks for it: the record of a gateway that has worked, or a colleague's, must stay. */
function isLeftOver(record: Gateway, { SitePath, askedAt, settledAt = askedAt }: Registration): boolean {
  const hasWorked =
    record.DeviceStatus === 'CONNECTED' || record.DeviceStatusUpdatedIoT || record.Properties?.appVersion;
  const { Created = 0 } = record;
  const isOfThatTime = Created >= askedAt - CLOCK_TOLERANCE_MS && Created <= settledAt + CLOCK_TOLERANCE_MS;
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
