/*
 * Finds gateways by alternating a short Bluetooth scan with a longer rest until the user picks one
 * or the state otherwise changes. Both steps share the session's map of heard devices, from which
 * the offer is rebuilt.
 */
import { brandGatewayName } from '#src/brand/brand-gateway-name';
import { gatewayCommissioningClient } from '../protocol/gateway-commissioning-client';
import type { GatewayCommissioningSession } from './commissioning-session';
import { pause, type Step } from './step';

const SCAN_DURATION_MS = 1500;
/** Android cuts off an app that starts more than five scans in 30 seconds. */
const SCAN_PAUSE_MS = 6000 - SCAN_DURATION_MS;
/**
 * Longer than one cycle of 6 s, so a gateway missed by one scan stays on offer: last heard 0.5 s
 * before an offer, it is 6.5 s old at the next and gone at 12.5 s.
 */
const GATEWAY_SEEN_WINDOW_MS = 10_000;

/** The offer changes only between scans, so that a row stays under the finger that aims at it. */
export const findingSteps = {
  async SCAN({ session, signal, redraw }) {
    signal.addEventListener('abort', () => void gatewayCommissioningClient.stopScan());
    const hasStarted = await gatewayCommissioningClient.scanForGateways((device) => {
      session.scannedGateways.set(device.address, { ...device, lastSeen: Date.now() });
      // A device reported after this stay has ended missed the offer made on entering SCAN_IDLE,
      // so it is offered at once.
      if (signal.aborted) offerGateways(session, redraw);
    });
    if (hasStarted) await pause(SCAN_DURATION_MS, signal);
    return 'SCAN_IDLE';
  },

  async SCAN_IDLE({ session, signal, redraw }) {
    offerGateways(session, redraw);
    await pause(SCAN_PAUSE_MS, signal);
    return 'SCAN';
  },
} satisfies Record<string, Step>;

function offerGateways(session: GatewayCommissioningSession, redraw: () => void) {
  const { scannedGateways, brandConfig } = session;
  const isSupportedGatewayName = (name = '') =>
    brandConfig.availableGatewayModels.some((model) => name.startsWith(`${model}-`));
  // The filter needs the name as advertised, so the branded name goes into a copy and the map
  // keeps the original.
  session.gateways = [...scannedGateways.values()]
    .filter(
      ({ lastSeen, name }) => lastSeen > Date.now() - GATEWAY_SEEN_WINDOW_MS && isSupportedGatewayName(name),
    )
    .map((gateway) => ({ ...gateway, name: brandGatewayName(gateway.name ?? '', brandConfig) }))
    .sort((a, b) => b.rssi - a.rssi);
  redraw();
}
