/** What goes wrong between the kit and the console around it. */
export class QuillcrateError extends Error {
  // Written out in each class: the shipped build gives classes other names.
  override name = 'QuillcrateError';

  constructor(
    message: string,
    readonly originalError?: Error,
  ) {
    super(message);
    if (originalError) this.stack += `\nCaused by: ${originalError.stack}`;
  }
}

export class MetaTagParsingError extends QuillcrateError {
  override name = 'MetaTagParsingError';
}

export class TelemetryBrokerNotAvailableError extends QuillcrateError {
  override name = 'TelemetryBrokerNotAvailableError';
}

export class RefreshCredentialError extends QuillcrateError {
  override name = 'RefreshCredentialError';
}

export class InvalidCredentialsError extends QuillcrateError {
  override name = 'InvalidCredentialsError';
}

interface FailureMetadata {
  code: 'RequestTimeout' | 'RequestFailed';
  finalHttpStatusCode: number;
  /** The number of the attempt, 0 for the first. */
  retries: number;
}

/** One attempt of a request has failed. */
export class FailureRequestError extends QuillcrateError {
  override name = 'FailureRequestError';

  constructor(
    message: string,
    readonly metadata: FailureMetadata,
  ) {
    super(message);
  }
}

export interface TerminalMetadata extends Omit<FailureMetadata, 'code'> {
  code: FailureMetadata['code'] | 'MaxRetriesExceeded';
  startTimestamp: Date;
  latencyMillseconds: number;
  maxRetriesExceeded: true;
}

/** The last attempt of a request has failed. */
export class TerminalRequestError extends QuillcrateError {
  override name = 'TerminalRequestError';

  constructor(
    message: string,
    readonly metadata: TerminalMetadata,
  ) {
    super(message);
  }
}
