import { sleep } from '#src/shared/sleep';
import { splitCookies } from '../console/cookies';
import { QuentaError } from './quenta-error';

const NON_RETRYABLE_STATUSES = [400, 401, 403, 404, 413, 415];

export interface QuentaFetchResponse {
  status: number;
  body: string;
  responseHeaders: QuentaResponseHeaders;
}

export interface QuentaResponseHeaders {
  /** "null" where the reply names no such id. */
  apiGatewayRequestId: string;
  quentaRegion: string;
}

interface RetryOptions {
  tries?: number;
  /** Milliseconds. They double with each try, and a random part of them is waited. */
  retryDelay?: number;
  /** Milliseconds for each try. */
  timeout?: number;
}

/** The last reply, whatever it says. Fails only when no try was answered. */
export async function fetchWithRetries(
  address: string,
  headers: Record<string, string>,
  options: RetryOptions = {},
): Promise<QuentaFetchResponse> {
  // 0 counts as not given.
  const tries = options.tries || 4;
  const retryDelay = options.retryDelay || 100;
  const timeout = options.timeout || (isCanaryRequest() ? 5000 : 10_000);
  let lastReply: QuentaFetchResponse | undefined;
  let lastFailure: unknown;
  for (let index = 0; index < tries; index++) {
    try {
      lastReply = await fetchWithTimeout(address, headers, timeout);
      if (lastReply.status === 200 || NON_RETRYABLE_STATUSES.includes(lastReply.status)) break;
    } catch (error) {
      lastFailure = error;
    }
    await sleep(Math.random() * 2 ** index * retryDelay);
  }
  if (lastReply) return lastReply;
  throw lastFailure;
}

async function fetchWithTimeout(
  address: string,
  headers: Record<string, string>,
  timeout: number,
): Promise<QuentaFetchResponse> {
  const signal = AbortSignal.timeout(timeout);
  try {
    const reply = await fetch(address, { headers, signal, credentials: 'omit' });
    return {
      status: reply.status,
      body: await reply.text(),
      responseHeaders: {
        apiGatewayRequestId:
          reply.headers.get('Apigw-Requestid') ?? reply.headers.get('X-Orvanta-Apigw-Id') ?? 'null',
        quentaRegion: reply.headers.get('x-quenta-region') ?? 'null',
      },
    };
  } catch (error) {
    const message = signal.aborted ? 'Timed out' : `Fetch error: ${(error as Error).message}`;
    throw new QuentaError('NetworkError', message);
  }
}

/** The console's own probes give up earlier. */
function isCanaryRequest(): boolean {
  return splitCookies(document.cookie).some(
    ({ name, value = '' }) => decode(name) === 'metrics-req-cat' && decode(value.trim()) === 'canary',
  );
}

/** Others may have left cookies that nobody can decode. */
function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
