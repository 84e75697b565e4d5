/*
 * Puts the same handling around every pairing step: check that the screen is still there, run the
 * operation, report progress, count. The table gives a step its failure reason, its occasion and
 * the progress it ends on. Order isn't enforced here; it comes from the caller awaiting one step
 * before it starts the next.
 */
import { type Occasion, occasions, SensorCommissioningError } from '../../nfc/sensor-commissioning-error';
import type { SensorCommissioningSession } from './pairing-session';

export interface PairingProgress {
  /** In percent. */
  value: number;
  /** Text key. */
  text: string;
}

interface StepDescription {
  /** How a failure is logged that brings no reason of its own. */
  reason: string;
  /**
   * Critical when left out; runStep fills in that default.
   */
  occasion?: Occasion;
  /** What the user sees once the step is done. */
  progress?: [value: number, text: string];
}

/**
 * Progress appears when a step ends, so the bar stands at 70 while WRITE_DATA runs. The last two
 * steps share 95 because they run side by side: whichever ends first moves the bar there, and the
 * other leaves it in place. "satisfies" checks the entries yet keeps their keys for
 * SensorCommissioningStep.
 */
const steps = {
  VALIDATE_NFC_TAG: { reason: 'RESTART_POLLING_IOS' },
  OPEN_NFC_CONNECTION: { reason: 'NFC_OPEN' },
  VALIDATE_PRODUCT_ID: {
    reason: 'READ_IDENTIFICATION',
    progress: [10, 'sensor.command_progress.identifying'],
  },
  READ_FW_VERSION: { reason: 'READ_FW_VERSION', progress: [20, 'sensor.commissioning.reading_csr'] },
  READ_PHYSICAL_ID: { reason: 'READ_SENSOR_ID' },
  READ_CSR: { reason: 'READ_CSR', progress: [30, 'sensor.commissioning.reading_csr_signature'] },
  READ_SIGNATURE: { reason: 'READ_CSR_SIGNATURE', progress: [50, 'sensor.commissioning.registering_sensor'] },
  START_COMMISSIONING: { reason: 'ANY_ERROR', progress: [70, 'sensor.command_progress.finalizing'] },
  WRITE_DATA: { reason: 'WRITE_DATA', progress: [90, 'sensor.command_progress.finalizing'] },
  FINISH_COMMISSIONING: {
    reason: 'ANY_ERROR',
    progress: [95, 'sensor.command_progress.initiating_measurement'],
  },
  TRIGGER_MEASUREMENT: {
    reason: 'TRIGGER_MEASUREMENTS_FAIL',
    occasion: occasions.info,
    progress: [95, 'sensor.command_progress.initiating_measurement'],
  },
} satisfies Record<string, StepDescription>;

type SensorCommissioningStep = keyof typeof steps;

const cancellation = { error: 'Canceled', occasion: occasions.human, reason: 'CANCELED' };

/** Runs each step unless the screen has gone, counts it, and makes every failure tell where it happened. */
export function createStepRunner(
  session: SensorCommissioningSession,
  signal: AbortSignal,
  setProgress: (progress: PairingProgress) => void,
) {
  return async function runStep<Result>(step: SensorCommissioningStep, operation: () => Promise<Result>) {
    const { reason, occasion = occasions.critical, progress }: StepDescription = steps[step];
    try {
      // Inside the try block, so that an abort also gets a step and a reason in the catch below.
      // An operation already under way isn't stopped by this check.
      signal.throwIfAborted();
      const result = await operation();
      if (progress) setProgress({ value: progress[0], text: progress[1] });
      // Skipped when the operation throws. If WRITE_DATA fails, the eight steps before it are
      // counted and the log shows stepNo 8.
      session.stepNo++;
      return result;
    } catch (error) {
      const isExplained = error instanceof SensorCommissioningError;
      // A SensorCommissioningError is passed on even after an abort. Other errors count as a
      // cancellation once the signal is aborted, since they may just follow from the screen going
      // away; otherwise the table's reason applies.
      const failure = signal.aborted && !isExplained ? cancellation : { error, occasion, reason };
      throw Object.assign(new SensorCommissioningError(failure), { step });
    }
  };
}
