/*
 * Creates the records that a pairing is logged under and sends the log entries. One attempt is
 * shared by reference among the sessions of its touches, so what is counted on it carries over
 * from touch to touch. A session starts with placeholders that the pairing steps overwrite as they
 * learn more, and the log functions read whatever it holds at that moment.
 */
import { createUuid } from '#src/shared/uuid';
import { sendDebugEntry } from '#src/telemetry/log/send-app-log-entry';
import type { SensorCommissioningError } from '../../nfc/sensor-commissioning-error';

/** One opening of the pairing screen. */
export function createSensorCommissioningAttempt() {
  // runPairingAttempt raises failureCount before it logs a failure. After two failed touches, the
  // third logs its start with 2 and, if it fails as well, its error with 3.
  return { attemptId: createUuid(), failureCount: 0 };
}

export type SensorCommissioningAttempt = ReturnType<typeof createSensorCommissioningAttempt>;

/** One touch, as far as the log may know it: nothing of what is read from the sensor or written to it. */
export function createSensorCommissioningSession(positionId: string, attempt: SensorCommissioningAttempt) {
  return {
    attempt,
    sessionId: createUuid(),
    started: Date.now(),
    path: positionId,
    physicalId: 'unknown',
    firmwareVersion: 'unknown',
    /** How many steps are done. */
    stepNo: 0,
  };
}

export type SensorCommissioningSession = ReturnType<typeof createSensorCommissioningSession>;

export function logPairingStage(session: SensorCommissioningSession, stage: 'STARTED' | 'SUCCEEDED'): void {
  void sendDebugEntry(`SENSOR_COMMISSIONING_${stage}`, commissioningLogFields(session));
}

type LoggedError = Pick<SensorCommissioningError, 'occasion' | 'reason'> & Partial<SensorCommissioningError>;

export function logPairingError(session: SensorCommissioningSession, error: LoggedError): void {
  const { occasion, reason, step, errorMessage, quesselSessionHumanError: humanErrorMessage } = error;
  const fields = commissioningLogFields(session, { step, errorMessage, humanErrorMessage });
  void sendDebugEntry(occasion, { ...fields, reason });
}

function commissioningLogFields(session: SensorCommissioningSession, more?: object) {
  // path and physicalId stay at the top level, while the rest of the session and the attempt are
  // flattened into parameters. The extra fields are spread last, so they would win over a field of
  // the same name.
  const { path, physicalId, attempt, ...parameters } = session;
  const elapsed = Date.now() - session.started;
  return { path, physicalId, parameters: { ...parameters, ...attempt, elapsed, ...more } };
}
