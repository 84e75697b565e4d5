import { ApiErrorType } from '#src/model/api-error';

/**
 * A request has failed. The message is technical, for the log: `getErrorMessage` has the words for the user.
 * It holds nothing of the request, since it may end in the console or in a report.
 */
export class RequestError extends Error {
  override name = 'RequestError';

  constructor(
    readonly reason: 'unreachable' | 'timeout' | 'refused' | 'unreadable',
    message: string,
    /** The service's answer, if one came. */
    readonly response?: Reply,
  ) {
    super(message);
  }
}

export interface Reply<Data = unknown> {
  status: number;
  /** Their names are in lower case. */
  headers: Partial<Record<string, string>>;
  /** The parsed JSON; a body that is none stays a text. */
  data: Data;
}

/** Whether a request was cancelled. Whoever asked has lost interest, and nobody is to be told. */
export function isCancel(error: unknown): boolean {
  return error instanceof DOMException && error.name === 'AbortError';
}

/** Milliseconds after which something is asked again that a page can't do without. */
export const retryInterval = 15_000;

/** Whether the network or the service was in trouble, so that the same request may succeed later. */
export function isTemporaryFailure(error: unknown): boolean {
  return mayHaveArrived(error) || isThrottled(error);
}

/** Whether nobody knows if the service has done what it was asked for. */
export function mayHaveArrived(error: unknown): boolean {
  return (
    error instanceof RequestError && (error.reason !== 'refused' || (error.response?.status ?? 0) >= 500)
  );
}

/** Whether the service has had too many requests. It may say so by the status alone. */
function isThrottled(error: unknown): boolean {
  return (
    error instanceof RequestError &&
    (error.response?.status === 429 || errorKindOf(error.response) === ApiErrorType.THROTTLING)
  );
}

/** How the service has named a failure. */
export function errorKindOf(response: Reply | undefined): string | undefined {
  return response?.headers['x-orvanta-errortype'];
}

/** The data of the answer with which a request failed. */
export function getErrorData(error: unknown): unknown {
  return error instanceof RequestError ? error.response?.data : undefined;
}
