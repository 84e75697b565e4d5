/*
 * Links the phone to the chosen gateway, reads its identity and verifies the signature over its
 * CSR before anything is registered. Each step stores its result in the session for later ones, so
 * their order matters.
 */
import { ignoreFailure } from '#src/service/ignore-failure';
import { getGatewayDeviceInfoRequest } from '#src/service/requests/gateways';
import { gatewayCommissioningClient as client } from '../protocol/gateway-commissioning-client';
import { logCommissioningStage } from './commissioning-log';
import type { GatewayCommissioningSession } from './commissioning-session';
import { freePhone } from './link';
import { addressOf, CommissioningError, compute, demand, type Step } from './step';

/** Connects to the chosen gateway, and makes sure that it is who it says. */
export const identifyingSteps = {
  async CONNECT({ session, signal, fail }) {
    logCommissioningStage(session, 'STARTED');
    const { address } = demand(session.selectedGateway, 'FSM_ERROR');
    await freePhone();
    // The user may have left during the wait; going on would give an ended session a link that its
    // cleanup has already passed by.
    signal.throwIfAborted();
    const interest = new AbortController();
    session.link = { address, interest };
    // Only success settles this promise. A failure goes straight to `fail`, which also works for
    // one reported after the connection was made, when a rejection would no longer have any
    // effect.
    session.canProvideLogs = await new Promise((resolve) => {
      client.connectToGateway(
        address,
        (result, canProvideLogs) => {
          if (result === 'OK') resolve(canProvideLogs);
          else fail(new CommissioningError(connectFailures[result]));
        },
        interest.signal,
      );
    });
    return 'READ_CSR';
  },

  async READ_CSR({ session }) {
    session.csrData = demand(await client.readCSR(addressOf(session)), 'READ_CSR');
    return 'READ_PHYSICAL_ID';
  },

  async READ_PHYSICAL_ID({ session, redraw }) {
    session.physicalID = demand(await client.readPhysicalID(addressOf(session)), 'READ_PHYSICAL_ID');
    // Not awaited, so a slow service doesn't hold up the reading; the redraw shows the addresses
    // once they arrive.
    void resolveMacAddresses(session, session.physicalID).then(redraw);
    return 'READ_DEVICE_PUBKEY';
  },

  async READ_DEVICE_PUBKEY({ session }) {
    session.authenticityPubKey = demand(await client.readDevicePubKey(addressOf(session)), 'READ_PUB_KEY');
    return 'READ_CSR_SIGNATURE';
  },

  async READ_CSR_SIGNATURE({ session }) {
    const signature = demand(await client.readCsrSignature(addressOf(session)), 'READ_CSR_SIGNATURE');
    session.csrSignature = signature;
    const plugin = demand(window.eciesPlugin, 'ECIES_PLUGIN_NOT_AVAILABLE');
    const { authenticityPubKey, csrData } = session;
    if (!authenticityPubKey || !csrData)
      throw new CommissioningError('ECIES_ENCRYPTION_ERROR', 'readCsrSignature');
    // A failed verification throws, which keeps the machine from reaching CREATE_GATEWAY.
    await compute<void>('CSR_VERIFICATION_FAILED', (onSuccess, onError) =>
      plugin.verifySignature(authenticityPubKey, csrData, signature, onSuccess, onError),
    );
    return 'CREATE_GATEWAY';
  },
} satisfies Record<string, Step>;

/**
 * Turns the client's results into error reasons. The first has a message of its own in the
 * machine, the second gets the general one.
 */
const connectFailures = {
  ERROR_SHOULD_UNPAIR_DEVICE: 'CONNECT_TO_GW_SHOULD_UNPAIR_DEVICE',
  ERROR_UNKNOWN: 'CONNECT_TO_GW',
} as const;

/** The MAC addresses are only shown: commissioning goes on without them. */
async function resolveMacAddresses(session: GatewayCommissioningSession, DeviceIdentifier: string) {
  const reply = await getGatewayDeviceInfoRequest({ DeviceIdentifier }).doRequest().catch(ignoreFailure);
  // No reply and a reply without interfaces end alike: an empty list, marked as unresolved.
  session.networkInterfaces = reply?.data.NetworkInterfaces ?? [];
  session.isMacAddressUnresolved = session.networkInterfaces.length === 0;
}
