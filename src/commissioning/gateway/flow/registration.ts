import { ApiErrorType } from '../../../model/api-error';
import { toSitePath } from '../../../model/identifiers';
import {
  createGatewayRequest,
  deleteGatewayRequest,
  getGatewayRequest,
} from '../../../service/requests/gateways';
import { getErrorType } from '../../../service/service-errors';
import { bytesToBase64, csrToPem } from '../../../shared/bytes';
import { showWarning } from '../../../store/flash-messages';
import { defaultGatewayName, type GatewayCommissioningSession } from './commissioning-session';
import { CommissioningError, demand, type Step } from './step';

/** How far the phone's clock may be ahead of the service's. */
const CLOCK_TOLERANCE_MS = 60_000;

/** Outlives the dialog: the undoing of one try must not hit the record of the next. */
let rollBacks: Promise<unknown> = Promise.resolve();

export const registerGateway: Step = async ({ session, signal }) => {
  await rollBacks;
  signal.throwIfAborted();
  const SitePath = toSitePath(session.locationId);
  const PhysicalId = demand(session.physicalID, 'FSM_ERROR');
  const askedAt = Date.now();
  const request = createGatewayRequest({
    SitePath,
    PhysicalId,
    CSR: csrToPem(demand(session.csrData, 'FSM_ERROR')),
    Signature: bytesToBase64(demand(session.csrSignature, 'FSM_ERROR')),
    Description: defaultGatewayName(session),
  }).doRequest();
  // The request is never cancelled: the service may carry it out all the same, and then it has to be undone.
  session.registration = request.then(
    () => true,
    (error) => !getErrorType(error) && wasRegisteredUnseen(PhysicalId, SitePath, askedAt),
  );
  try {
    session.commissioningData = (await request).data;
  } catch (error) {
    const isInUse = getErrorType(error) === ApiErrorType.RESOURCE_IN_USE;
    throw new CommissioningError(isInUse ? 'CREATE_GW_RESOURCE_IN_USE' : 'CREATE_GW_UNKNOWN_ERROR');
  }
  return 'READ_INTERFACES';
};

/** Deletes the record of a gateway that was never commissioned, also one whose registration is still under way. */
export function rollBackRegistration(session: GatewayCommissioningSession): Promise<void> {
  const rollBack = deleteRegistration(session);
  rollBacks = Promise.all([rollBacks, rollBack]);
  return rollBack;
}

async function deleteRegistration(session: GatewayCommissioningSession): Promise<void> {
  const { registration, physicalID } = session;
  if (!physicalID || !(await registration)) return;
  try {
    await deleteGatewayRequest({ PhysicalId: physicalID }).doRequest();
  } catch {
    void showWarning('gateway.commissioning.error.failed_delete', { Name: defaultGatewayName(session) });
  }
}

/**
 * With poor reception a request arrives and its reply doesn't. The record counts as this session's only when
 * everything speaks for it: that of a gateway that has worked before must never be deleted.
 */
async function wasRegisteredUnseen(PhysicalId: string, SitePath: string, askedAt: number): Promise<boolean> {
  const reply = await getGatewayRequest({ PhysicalId })
    .doRequest()
    .catch(() => undefined);
  const record = reply?.data.Gateway;
  if (record?.SitePath !== SitePath || record.DeviceStatus === 'CONNECTED') return false;
  return !record.Properties?.appVersion && (record.Created ?? 0) >= askedAt - CLOCK_TOLERANCE_MS;
}
