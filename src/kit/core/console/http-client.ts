import { isRecord } from '#src/shared/is-record';
import { sleep } from '#src/shared/sleep';
import { FailureRequestError, type TerminalMetadata, TerminalRequestError } from './errors';

const MAX_RETRIES = 4;

export interface HttpClientRequest {
  url: string;
  method: string;
  headers?: Record<string, string>;
  data?: unknown;
  /** Milliseconds for the first attempt. Without them it may take for ever. */
  timeout?: number;
  /** Milliseconds that each further attempt gets on top. */
  timeoutIncreasePerRetry?: number;
  maxRetries?: number;
}

export interface HttpClientResponse {
  finalHttpStatusCode: number;
  data: unknown;
  /** The number of the attempt that was answered, 0 for the first. */
  retries: number;
  startTimestamp: Date;
  latencyMillseconds: number;
  maxRetriesExceeded: false;
}

/** Repeats a request that gets no answer, or one by which the server asks for patience. */
export class HttpClient {
  constructor(private readonly jsonReplacer?: (key: string, value: unknown) => unknown) {}

  async call(request: HttpClientRequest): Promise<HttpClientResponse> {
    const { maxRetries = MAX_RETRIES } = request;
    const startTimestamp = new Date();
    const start = performance.now();
    const timing = () => ({ startTimestamp, latencyMillseconds: performance.now() - start });
    const fail = (message: string, code: TerminalMetadata['code']) =>
      new TerminalRequestError(message, {
        code,
        finalHttpStatusCode: 500,
        retries: maxRetries,
        ...timing(),
        maxRetriesExceeded: true,
      });

    for (let retries = 0; retries <= maxRetries; retries++) {
      // Spread out, so that those who were turned away together don't come back together.
      if (retries > 0) await sleep(Math.random() * Math.min(10, 2 ** retries) * 100);
      try {
        const { data, status } = await this.callWithFetch(request, retries);
        if (status < 500 && status !== 429) {
          return { finalHttpStatusCode: status, data, retries, ...timing(), maxRetriesExceeded: false };
        }
      } catch (error) {
        if (!(error instanceof FailureRequestError)) throw error;
        if (retries === maxRetries) throw fail(error.message, error.metadata.code);
      }
    }
    throw fail('Too many retries', 'MaxRetriesExceeded');
  }

  /** One attempt. */
  async callWithFetch(request: HttpClientRequest, attempt: number) {
    const { url, method, timeout = 0, timeoutIncreasePerRetry = 0 } = request;
    const signal = timeout > 0 ? AbortSignal.timeout(timeout + attempt * timeoutIncreasePerRetry) : undefined;
    const headers = new Headers({ 'X-Retries': String(attempt) });
    for (const [name, value] of Object.entries(request.headers ?? {})) headers.set(name, value);
    const body = method.toUpperCase() === 'GET' ? undefined : this.createBody(request);
    try {
      // It may outlive the page.
      const reply = await fetch(url, { method, headers, body, signal, keepalive: true });
      const isJson = reply.headers.get('content-type')?.includes('application/json');
      return { data: await (isJson ? reply.json() : reply.text()), attempt, status: reply.status };
    } catch {
      const [message, code] = signal?.aborted
        ? (['Request timeout', 'RequestTimeout'] as const)
        : (['Request encountered an error', 'RequestFailed'] as const);
      throw new FailureRequestError(message, { code, finalHttpStatusCode: 500, retries: attempt });
    }
  }

  createBody({ data }: HttpClientRequest): string | undefined {
    if (!data) return undefined;
    return isRecord(data) ? JSON.stringify(data, this.jsonReplacer) : String(data);
  }
}
