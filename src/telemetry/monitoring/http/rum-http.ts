/**
 * Describes requests and responses apart from any way of sending them, and holds the helpers that
 * build an address and read a body. `postTo` splits a service's URL into fields, a handler joins
 * them again with `addressOf`, and the reply's body can go through the readers. Query keys are
 * sorted and strictly escaped, so the order in which they were set does not change the text.
 */
export type Query = Record<string, string | string[] | null | undefined>;

export interface RumHttpRequest {
  method: string;
  protocol: string;
  hostname: string;
  port?: string;
  path: string;
  query?: Query;
  fragment?: string;
  username?: string;
  password?: string;
  headers: Record<string, string>;
  body?: string;
}

export interface RumHttpResponse {
  statusCode: number;
  reason?: string;
  headers?: Record<string, string>;
  body?: ReadableStream<Uint8Array> | Blob;
}

export interface RequestHandler {
  handle(request: RumHttpRequest, abortSignal?: AbortSignal): Promise<{ response: RumHttpResponse }>;
}

/** A POST to a path below the address of a service. */
export function postTo(
  service: URL,
  path: string,
  headers: Record<string, string>,
  body: string,
): RumHttpRequest {
  // `host` carries the port where `hostname` does not. Base path '/base/' and path '/x' give
  // '/base/x'.
  const { protocol, hostname, port, host, pathname } = service;
  return {
    method: 'POST',
    protocol,
    hostname,
    port,
    path: pathname.replace(/\/$/, '') + path,
    headers: { ...headers, host },
    body,
  };
}

export function addressOf({ protocol, hostname, port, path, query = {} }: RumHttpRequest): string {
  const queryText = buildSortedQuery(query);
  return `${protocol}//${hostname}${port ? `:${port}` : ''}${path}${queryText && `?${queryText}`}`;
}

export function buildSortedQuery(query: Query): string {
  // A list gives one pair for each value in its own order, and null gives the bare key: `{ b:
  // ['2', '1'], a: null }` becomes 'a&b=2&b=1'.
  const toPairs = (key: string) =>
    [query[key]]
      .flat()
      .map(
        (value) =>
          escapeUriComponent(key) + (typeof value === 'string' ? `=${escapeUriComponent(value)}` : ''),
      );
  return Object.keys(query).sort().flatMap(toPairs).join('&');
}

/** Signatures know one spelling of each character; the platform leaves five of them as they are. */
export function escapeUriComponent(text: string): string {
  // '(' has code 40, hex 28, and becomes '%28'.
  return encodeURIComponent(text).replace(
    /[!'()*]/g,
    (mark) => `%${mark.charCodeAt(0).toString(16).toUpperCase()}`,
  );
}

export function readTextBody({ body }: RumHttpResponse): Promise<string> {
  return new Response(body).text();
}

export async function readJsonBody(response: RumHttpResponse): Promise<unknown> {
  // An absent or empty body reads as '', which is not JSON, so this rejects.
  return JSON.parse(await readTextBody(response));
}
