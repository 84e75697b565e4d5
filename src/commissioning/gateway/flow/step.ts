import { answerInTime } from '#src/platform/answer-in-time';
import type { GatewayCommissioningSession, GatewayCommissioningState } from './commissioning-session';

/** What a state does when it is entered. It answers with the next state, or throws a `CommissioningError`. */
export type Step = (context: StepContext) => Promise<GatewayCommissioningState>;

export interface StepContext {
  session: GatewayCommissioningSession;
  /** Aborted when the state is left. What the step answers or throws after that counts for nothing. */
  signal: AbortSignal;
  /** Shows what has changed in the session before the step is over. */
  redraw: () => void;
  /** For a failure that may come when the step is long over. */
  fail: (error: CommissioningError) => void;
}

export type ErrorReason =
  | 'FSM_ERROR'
  | 'CONNECT_TO_GW'
  | 'CONNECT_TO_GW_SHOULD_UNPAIR_DEVICE'
  | 'CONNECT_TO_WIFI'
  | 'CONNECT_TO_ETHERNET_DYNAMIC'
  | 'CONNECT_TO_ETHERNET_STATIC'
  | 'READ_CSR'
  | 'READ_PHYSICAL_ID'
  | 'READ_PUB_KEY'
  | 'READ_CSR_SIGNATURE'
  | 'READ_INTERFACES'
  | 'READ_NETWORKS'
  | 'ECIES_PLUGIN_NOT_AVAILABLE'
  | 'ECIES_ENCRYPTION_ERROR'
  | 'CSR_VERIFICATION_FAILED'
  | 'CREATE_GW_RESOURCE_IN_USE'
  | 'CREATE_GW_UNKNOWN_ERROR'
  | 'READ_WIFI_STATUS'
  | 'READ_ETHERNET_STATUS'
  | 'READ_COMMISSIONING_STATE'
  | 'UNEXPECTED_WIFI_STATUS'
  | 'UNEXPECTED_ETHERNET_STATUS'
  | 'UNEXPECTED_COMMISSIONING_STATE'
  | 'INITIATE_COMMISSION'
  | 'GATEWAY_FAILED_TO_COMMISSION';

/** Thrown by a step, it ends the session. */
export class CommissioningError extends Error {
  readonly reason: ErrorReason;
  readonly context?: string;

  constructor(reason: ErrorReason, context?: string) {
    super(reason);
    this.reason = reason;
    this.context = context;
  }
}

/** The value, unless it is missing, empty or false. */
export function demand<Value>(value: Value | undefined, reason: ErrorReason, context?: string): Value {
  if (!value) throw new CommissioningError(reason, context);
  return value;
}

/** Long enough for the slowest phone. */
const COMPUTATION_LIMIT_MS = 10_000;

/** What a plugin computes. Fails with the reason when it refuses, or never says how it went. */
export async function compute<Result>(
  reason: ErrorReason,
  call: (onSuccess: (result: Result) => void, onError: (message: string) => void) => void,
): Promise<Result> {
  try {
    return await answerInTime(new Promise<Result>(call), COMPUTATION_LIMIT_MS);
  } catch {
    throw new CommissioningError(reason);
  }
}

export function addressOf(session: GatewayCommissioningSession): string {
  return demand(session.link, 'FSM_ERROR').address;
}

/** Rejects as soon as the state is left. */
export function pause(milliseconds: number, signal: AbortSignal): Promise<void> {
  return new Promise((resolve, reject) => {
    signal.throwIfAborted();
    const stop = () => {
      clearTimeout(timer);
      reject(signal.reason);
    };
    const timer = setTimeout(() => {
      signal.removeEventListener('abort', stop);
      resolve();
    }, milliseconds);
    signal.addEventListener('abort', stop);
  });
}

export const POLL_INTERVAL_MS = 1000;

/** Asks the gateway after one interval. An answer that comes when the state has been left is dropped. */
export async function poll<Answer>(
  { session, signal }: StepContext,
  read: (address: string) => Promise<Answer>,
) {
  await pause(POLL_INTERVAL_MS, signal);
  const answer = await read(addressOf(session));
  signal.throwIfAborted();
  return answer;
}
