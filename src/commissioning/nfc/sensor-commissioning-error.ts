import { errorText, isHumanNfcError, nfcHumanErrorState } from './nfc-errors';

/** How a failure is entered in the log. */
export const occasions = {
  human: 'SENSOR_COMMISSIONING_HUMAN_ERROR',
  critical: 'SENSOR_COMMISSIONING_CRITICAL_ERROR',
  info: 'SENSOR_COMMISSIONING_INFO',
} as const;

export type Occasion = (typeof occasions)[keyof typeof occasions];

interface Failure {
  error: unknown;
  occasion: Occasion;
  /** A short code for the log. */
  reason: string;
  step?: string;
  /** Another touch would not help: the pairing screen closes. It has nothing to do with the occasion. */
  isCritical?: boolean;
  /** Text key of what the scan sheet of iOS ends with, where there is more to say than that it failed. */
  closeMessage?: string;
}

export class SensorCommissioningError extends Error {
  declare readonly error: unknown;
  declare readonly errorMessage: string;
  declare readonly quesselSessionHumanError?: string;
  declare readonly occasion: Occasion;
  declare readonly reason: string;
  declare readonly isCritical?: boolean;
  declare readonly closeMessage?: string;
  declare step?: string;

  /** Wrapping one of its kind changes nothing: a failure keeps the occasion and reason of where it arose. */
  constructor(failure: Failure) {
    const { error } = failure;
    super(errorText(error));
    Object.assign(this, error instanceof SensorCommissioningError ? error : describe(failure));
  }
}

function describe(failure: Failure) {
  const errorMessage = errorText(failure.error);
  const quesselSessionHumanError = nfcHumanErrorState.humanError;
  const isHuman = isHumanNfcError(errorMessage) || Boolean(quesselSessionHumanError);
  const occasion = isHuman ? occasions.human : failure.occasion;
  return { ...failure, errorMessage, quesselSessionHumanError, occasion };
}
