/*
 * Sends requests with `fetch` and turns the replies into the response shape that the handlers
 * share. The two handlers differ in where the address, the timeout and the fetch function come
 * from; both end in `send`, which races the call against an abort and a timeout. A reply with an
 * error status resolves like any other.
 */
import { addressOf, type RequestHandler, type RumHttpRequest } from './rum-http';

interface Timing {
  /** Milliseconds; none or 0 waits for as long as it takes. */
  requestTimeout?: number;
}

/** Sends a request once. */
export class FetchRequestHandler implements RequestHandler {
  constructor(private readonly options: Timing & { fetchFunction: typeof fetch }) {}

  handle(request: RumHttpRequest, abortSignal?: AbortSignal) {
    const { fetchFunction, requestTimeout } = this.options;
    return send(fetchFunction, addressOf(request), request, requestTimeout, abortSignal);
  }
}

/** Sends to the services that issue credentials: with the whole address, through the page's current fetch. */
export class CredentialsFetchRequestHandler implements RequestHandler {
  private timing?: Timing | Promise<Timing>;

  constructor(private readonly config: Timing | (() => Promise<Timing>) = {}) {}

  async handle(request: RumHttpRequest, abortSignal?: AbortSignal) {
    // Assigned before the first await, so calls that overlap share one load of the timing.
    this.timing ??= typeof this.config === 'function' ? this.config() : this.config;
    const { requestTimeout } = await this.timing;
    const { username = '', password = '', fragment } = request;
    const user = username || password ? `${username}:${password}@` : '';
    const address =
      addressOf({ ...request, hostname: user + request.hostname }) + (fragment ? `#${fragment}` : '');
    return send(fetch, address, request, requestTimeout, abortSignal);
  }
}

async function send(
  fetchFunction: typeof fetch,
  address: string,
  { method, headers, body }: RumHttpRequest,
  timeout?: number,
  signal?: AbortSignal,
) {
  const abortError = () => new DOMException('Request aborted', 'AbortError');
  // A signal that has already fired sends no further event, so the listener below would miss it.
  if (signal?.aborted) throw abortError();
  const aborted = new Promise<never>((_, reject) =>
    signal?.addEventListener('abort', () => reject(abortError())),
  );
  // The signal goes into the request too, which ends the transfer itself; the race alone would
  // only stop the waiting. `Request` throws for a GET or HEAD with a body.
  const request = new Request(address, {
    method,
    headers,
    body: /^(GET|HEAD)$/.test(method) ? null : body,
    signal,
  });
  // Without a signal and a timeout the first two stay pending, and the fetch decides.
  const reply = await Promise.race([aborted, timeoutAfter(timeout), fetchFunction(request)]);
  return {
    response: {
      statusCode: reply.status,
      reason: reply.statusText,
      headers: Object.fromEntries(reply.headers),
      body: reply.body ?? (await reply.blob()),
    },
  };
}

function timeoutAfter(milliseconds = 0): Promise<never> {
  return new Promise((_, reject) => {
    const message = `Request did not complete within ${milliseconds} ms`;
    if (milliseconds > 0) setTimeout(() => reject(new DOMException(message, 'TimeoutError')), milliseconds);
  });
}
