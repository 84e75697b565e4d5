/*
 * Checks the client's retries and its request building against a stubbed fetch, with no network.
 * The first test runs three kinds of failing server through the same two attempts and compares the
 * final error. The second looks at the body and headers that reached fetch.
 */
import { expect, test, vi } from 'vitest';
import { HttpClient } from './http-client';

const request = {
  url: 'https://console.example/credentials',
  method: 'POST',
  timeout: 30_000,
  maxRetries: 1,
};

/**
 * Keyed by the names in the table below. The silent server settles only when the request's signal
 * aborts, so it needs a timeout to end.
 */
const answers: Record<string, (init: RequestInit) => Promise<Response>> = {
  'asks for patience': async () => new Response('', { status: 429 }),
  'answers in broken JSON': async () =>
    new Response('{', { headers: { 'content-type': 'application/json' } }),
  'never answers': ({ signal }) =>
    new Promise((_, reject) => signal?.addEventListener('abort', () => reject(signal.reason))),
};

test.each([
  ['asks for patience', 'MaxRetriesExceeded', 'Too many retries'],
  ['answers in broken JSON', 'RequestFailed', 'Request encountered an error'],
  ['never answers', 'RequestTimeout', 'Request timeout'],
])('a server that %s is asked again, then given up with %s', async (name, code, message) => {
  const attempts: (string | null)[] = [];
  vi.stubGlobal('fetch', (_: string, init: RequestInit) => {
    attempts.push(new Headers(init.headers).get('x-retries'));
    return answers[name]?.(init);
  });
  // Short for the silent server, since both attempts have to run out; the others answer long
  // before 30 seconds.
  const timeout = name === 'never answers' ? 20 : request.timeout;
  await expect(new HttpClient().call({ ...request, timeout })).rejects.toMatchObject({
    name: 'TerminalRequestError',
    message,
    metadata: { code, finalHttpStatusCode: 500, retries: 1, maxRetriesExceeded: true },
  });
  // One retry means two attempts, numbered from 0.
  expect(attempts).toEqual(['0', '1']);
});

test('a record is sent as JSON, and what the caller says of the headers counts', async () => {
  const send = vi.fn(async (_url: string, _init: RequestInit) => new Response('done'));
  vi.stubGlobal('fetch', send);
  // JSON.stringify leaves out a member whose replacer result is undefined.
  const client = new HttpClient((key, value) => (key === 'secret' ? undefined : value));
  const headers = { 'x-retries': 'own' };
  const data = { pump: 7, secret: 'x' };
  expect(await client.call({ ...request, headers, data })).toMatchObject({ data: 'done', retries: 0 });
  expect(send.mock.calls[0]?.[1]?.body).toBe('{"pump":7}');
  // Header names ignore case, so the caller's lower-case name replaces the client's own count.
  expect(new Headers(send.mock.calls[0]?.[1]?.headers).get('X-Retries')).toBe('own');
});
