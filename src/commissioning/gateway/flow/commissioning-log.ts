import { answerInTime } from '#src/platform/answer-in-time';
import { bytesToHex } from '#src/shared/bytes';
import { showContentAlert } from '#src/store/flash-messages';
import { type AppLogEntry, sendDebugEntry } from '#src/telemetry/log/send-app-log-entry';
import { gatewayCommissioningClient } from '../protocol/gateway-commissioning-client';
import type { ConnectivityMode, GatewayCommissioningSession as Session } from './commissioning-session';
import type { CommissioningError } from './step';

export function logCommissioningStage(session: Session, stage: 'STARTED' | 'SUCCEEDED' | 'FAILED') {
  log(session, stage, { reason: stage === 'FAILED' ? 'ANY_ERROR' : undefined });
}

export function logCommissioningType(
  session: Session,
  reason: ConnectivityMode | 'ETHERNET_DYNAMIC' | 'ETHERNET_STATIC',
) {
  log(session, 'TYPE', { reason, parameters: undefined });
}

export function logWifiConnect(session: Session) {
  const { authenticationMode, rssi } = session.selectedNetwork ?? {};
  log(session, 'WIFI_CONNECT', { parameters: { authenticationMode, rssi, ...counters(session) } });
}

export function logCommissioningWarning(
  session: Session,
  reason: 'CONNECTION_FAILED' | 'DISCONNECT_FROM_GATEWAY',
) {
  log(session, 'WARNING', { reason });
}

export function logCommissioningError(session: Session, { reason, context }: CommissioningError) {
  log(session, 'ERROR', { reason, parameters: { context, ...counters(session) } });
}

/** A gateway that has hung may answer no more. Nothing that follows waits longer for its logs. */
const LOG_READ_LIMIT_MS = 5000;

/** Hands the gateway's own account of what happened on to the service. Never fails. */
export function readGatewayLogs(
  session: Session,
  withStackTrace = true,
  isConnectStatus = false,
): Promise<void> {
  if (!session.link) return Promise.resolve();
  const { address, interest } = session.link;

  async function read() {
    if (!session.canProvideLogs) return show(session, '0x02 char not set');
    const report = await gatewayCommissioningClient.readExtendedErrorCode(address);
    if (report) {
      logCommissioningDetails(session, isConnectStatus ? 'GW_CONNECT_STATUS' : 'GW_ERROR_REPORT', report);
      show(session, bytesToHex(report));
    }
    if (!withStackTrace || interest.signal.aborted) return;
    const trace = await gatewayCommissioningClient.readStackTrace(address);
    if (trace) logCommissioningDetails(session, 'GW_TRACER_CONTENT', trace);
  }

  return answerInTime(read(), LOG_READ_LIMIT_MS).catch(() => console.info('No logs from the gateway'));
}

function logCommissioningDetails(session: Session, reason: string, bytes: Uint8Array) {
  log(session, 'DETAILS', { reason, message: bytesToHex(bytes) });
}

function show({ showsGatewayLogs }: Session, text: string) {
  if (showsGatewayLogs) void showContentAlert([text], 'warning', 60_000, true);
}

function log(session: Session, event: string, fields: Partial<AppLogEntry>) {
  const about = { path: session.locationId, physicalId: session.physicalID, parameters: counters(session) };
  void sendDebugEntry(`GW_COMMISSIONING_${event}`, { ...about, ...fields });
}

function counters({ networkRetries, connectingAttempts }: Session) {
  return { networkRetries, connectingAttempts };
}
