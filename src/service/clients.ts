import { sleep } from '#src/shared/sleep';
import { type Reply, RequestError } from './request-error';

interface JsonRequest {
  url: string;
  method: string;
  headers: Record<string, string>;
  body?: object | null;
  /** Milliseconds until the whole answer must be there. */
  timeout: number;
  signal?: AbortSignal;
}

/** Rejects with a `RequestError`, or with what `isCancel` knows. */
export type RequestClient = (request: JsonRequest) => Promise<Reply>;

/** Sends all but the start and the finish of a sign-in. */
export async function serviceClient({
  url,
  method,
  headers,
  body,
  timeout,
  signal,
}: JsonRequest): Promise<Reply> {
  signal?.throwIfAborted();
  const exchange = new AbortController();
  const abort = () => exchange.abort();
  const timer = setTimeout(abort, timeout);
  signal?.addEventListener('abort', abort);

  let reply: Reply;
  try {
    const request = new Request(url, { method, headers, body: body ? JSON.stringify(body) : undefined });
    reply = await readReply(await fetch(request, { signal: exchange.signal }));
  } catch (error) {
    signal?.throwIfAborted();
    if (exchange.signal.aborted) throw new RequestError('timeout', `No answer within ${timeout} ms`);
    throw new RequestError('unreachable', String(error));
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener('abort', abort);
  }
  signal?.throwIfAborted();
  if (reply.status < 200 || reply.status > 299)
    throw new RequestError('refused', `Status ${reply.status}`, reply);
  return reply;
}

const retries = 2;
const retryDelay = 100;

/**
 * Sends the start and the finish of a sign-in again when no answer came: right after a phone has returned from
 * another app its first connection often fails.
 */
export async function signInClient(request: JsonRequest): Promise<Reply> {
  for (let retriesLeft = retries; ; retriesLeft--) {
    try {
      return await serviceClient(request);
    } catch (error) {
      const isUnanswered = error instanceof RequestError && !error.response;
      if (retriesLeft === 0 || !isUnanswered) throw error;
      await sleep(retryDelay);
    }
  }
}

async function readReply(response: Response): Promise<Reply> {
  const head = { status: response.status, headers: Object.fromEntries(response.headers) };
  const text = await response.text();
  try {
    return { ...head, data: JSON.parse(text) };
  } catch {
    return { ...head, data: text };
  }
}
