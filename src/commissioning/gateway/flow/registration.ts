import { ApiErrorType } from '#src/model/api-error';
import { toSitePath } from '#src/model/identifiers';
import { isCancel, RequestError } from '#src/service/request-error';
import { beginSequence } from '#src/service/request-handle';
import { createGatewayRequest, deleteGatewayRequest } from '#src/service/requests/gateways';
import { getErrorType } from '#src/service/service-errors';
import { bytesToBase64, csrToPem } from '#src/shared/bytes';
import { showWarning } from '#src/store/flash-messages';
import { getStore } from '#src/store/store';
import {
  clearUnfinishedRegistrations,
  forgetRegistration,
  gatewaysInHand,
  noteRegistration,
} from '../unfinished-registrations';
import { defaultGatewayName, type GatewayCommissioningSession } from './commissioning-session';
import { CommissioningError, demand, type Step } from './step';

/** Outlives the dialog: the undoing of one try must not hit the record of the next. */
let rollBacks: Promise<unknown> = Promise.resolve();

export const registerGateway: Step = async ({ session, signal }) => {
  await rollBacks;
  await clearUnfinishedRegistrations();
  const { projectId } = (await getStore()).getState().userConfig;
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
  });
  const note = { projectId, PhysicalId, SitePath, askedAt };
  noteRegistration(note);
  gatewaysInHand.add(PhysicalId);
  const reply = request.doRequest().finally(() => noteRegistration({ ...note, settledAt: Date.now() }));
  // The request is never cancelled: the service may carry it out all the same, and then it has to be undone.
  session.registration = reply.then(
    () => note,
    (error) => {
      // Only a refusal is certain: with poor reception a request arrives and its reply doesn't.
      if (getErrorType(error)) forgetRegistration(PhysicalId, askedAt);
      return undefined;
    },
  );
  try {
    session.commissioningData = (await reply).data;
  } catch (error) {
    const kind = getErrorType(error);
    if (kind === ApiErrorType.RESOURCE_IN_USE) throw new CommissioningError('CREATE_GW_RESOURCE_IN_USE');
    const isRefused = error instanceof RequestError && error.reason === 'refused';
    throw new CommissioningError('CREATE_GW_UNKNOWN_ERROR', isRefused ? (kind ?? error.message) : undefined);
  }
  return 'READ_INTERFACES';
};

/** Deletes the record of a gateway that was never commissioned, also one whose registration is still under way. */
export function rollBackRegistration(session: GatewayCommissioningSession): Promise<void> {
  const rollBack = deleteRegistration(session);
  rollBacks = Promise.all([rollBacks, rollBack]);
  return rollBack;
}

export function keepRegistration({ physicalID = '' }: GatewayCommissioningSession) {
  forgetRegistration(physicalID);
  gatewaysInHand.delete(physicalID);
}

async function deleteRegistration(session: GatewayCommissioningSession): Promise<void> {
  const { registration, physicalID } = session;
  if (!registration || !physicalID) return;
  const confirmed = await registration;
  const { projectId } = (await getStore()).getState().userConfig;
  // Another project doesn't know the gateway: the note waits for its own.
  if (confirmed && confirmed.projectId === projectId) {
    const sendNext = beginSequence();
    const remove = (options = {}) => sendNext(deleteGatewayRequest({ PhysicalId: physicalID }, options));
    try {
      // Only the answer may have got lost: then the second try finds the record gone.
      await remove({ isQuiet: true }).catch(() => remove());
      // An earlier try, whose answer was lost, may still arrive.
      forgetRegistration(physicalID, confirmed.askedAt);
    } catch (error) {
      if (!isCancel(error))
        void showWarning('gateway.commissioning.error.failed_delete', { Name: defaultGatewayName(session) });
    }
  }
  gatewaysInHand.delete(physicalID);
  if (!confirmed) await clearUnfinishedRegistrations();
}
