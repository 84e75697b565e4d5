import { gatewayCommissioningClient as client } from '../protocol/gateway-commissioning-client';
import { commStateCodes } from '../protocol/gateway-protocol';
import { logCommissioningWarning, readGatewayLogs } from './commissioning-log';
import { releaseLink } from './link';
import { keepRegistration } from './registration';
import { addressOf, CommissioningError, demand, poll, type Step } from './step';

/** Hands the gateway what the service has issued for it, and waits until it has signed in with that. */
export const commissioningSteps = {
  async COMMISSION({ session }) {
    const { Certificate, Endpoint, ThingName, DeviceGroupId } = demand(
      session.commissioningData,
      'FSM_ERROR',
    );
    void readGatewayLogs(session, false, true);
    const isWritten = await client.commission(
      addressOf(session),
      Certificate,
      Endpoint,
      ThingName,
      DeviceGroupId,
    );
    demand(isWritten, 'INITIATE_COMMISSION');
    return 'POLL_COMMISSION';
  },

  async POLL_COMMISSION(context) {
    const { session } = context;
    while (true) {
      const { code, context: bytes } = await poll(context, client.readCommissionStatus);
      if (code === undefined) {
        console.error('Failed to read commissioning state!');
        throw new CommissioningError('READ_COMMISSIONING_STATE', bytes);
      }
      if (code === commStateCodes.DONE) {
        keepRegistration(session);
        return 'FINALIZE';
      }
      if (code === commStateCodes.FAILED) throw new CommissioningError('GATEWAY_FAILED_TO_COMMISSION');
      demand(code <= commStateCodes.WAITING, 'UNEXPECTED_COMMISSIONING_STATE', `Code ${code}`);
      console.info('Commissioning state', code);
    }
  },

  async FINALIZE({ session }) {
    await readGatewayLogs(session);
    if (!(await releaseLink(session))) {
      console.error('Failed to disconnect from gateway!');
      logCommissioningWarning(session, 'DISCONNECT_FROM_GATEWAY');
    }
    return 'DONE';
  },
} satisfies Record<string, Step>;
