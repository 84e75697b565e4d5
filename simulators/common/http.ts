import type { IncomingHttpHeaders } from 'node:http';
import type { Connect } from 'vite';

/** One part of the simulated outside world. It answers a request or passes it on. */
export type Middleware = Connect.NextHandleFunction;

export interface ReceivedRequest {
  method: string;
  /** Behind the middleware's own path, still encoded, without the query. */
  path: string;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  body: Buffer;
}

export interface Answer {
  status?: number;
  headers?: Record<string, string>;
  /** Texts and bytes are sent as they are, anything else as JSON. */
  body?: unknown;
}

/** Answers everything under a path. */
export function answerUnder(
  basePath: string,
  answer: (request: ReceivedRequest) => Answer | Promise<Answer>,
): Middleware {
  return async (request, response, next) => {
    const url = request.url ?? '';
    if (!url.startsWith(basePath)) {
      next();
      return;
    }
    try {
      const chunks: Buffer[] = [];
      for await (const chunk of request) chunks.push(chunk);
      const [path = '', query] = url.slice(basePath.length).split('?');
      const {
        status = 200,
        headers,
        body,
      } = await answer({
        method: request.method ?? 'GET',
        path,
        query: new URLSearchParams(query),
        headers: request.headers,
        body: Buffer.concat(chunks),
      });
      const isRaw = typeof body === 'string' || Buffer.isBuffer(body);
      response.writeHead(status, {
        'Cache-Control': 'no-store',
        ...(!isRaw && { 'Content-Type': 'application/json' }),
        ...headers,
      });
      response.end(isRaw ? body : JSON.stringify(body ?? {}));
    } catch (error) {
      next(error);
    }
  };
}

/** Asks one after the other until one of them answers. */
export function inTurn([first, ...others]: Middleware[]): Middleware {
  return (request, response, next) => {
    if (!first) next();
    else first(request, response, (error) => (error ? next(error) : inTurn(others)(request, response, next)));
  };
}

export const notFound: Answer = { status: 404, headers: { 'Content-Type': 'text/plain' }, body: 'Not found' };
