import { onTestFinished, vi } from 'vitest';
import { ApiErrorType } from '#src/model/api-error';

// biome-ignore lint/suspicious/noExplicitAny: a test knows what it has the screen send
type Body = any;

export interface FixtureCall {
  /** The last segment of the address: mostly the operation's name. */
  name: string;
  method: string;
  headers: Headers;
  body: Body;
}

/** Gives the data of a reply, a whole `Response`, or nothing for an empty success; throws for a lost connection. */
type Answer = (body: Body, request: Request) => unknown;

/** Answers all that a screen sends during one test, by the name of the call. Returns the list of the calls. */
export function answerRequests(answers: Record<string, Answer>): FixtureCall[] {
  const calls: FixtureCall[] = [];
  const spy = vi.spyOn(window, 'fetch').mockImplementation(async (input, init) => {
    const request = new Request(input, init);
    const name = new URL(request.url).pathname.split('/').at(-1) ?? '';
    const body = await request.json().catch(() => undefined);
    calls.push({ name, method: request.method, headers: request.headers, body });
    const answer = await answers[name]?.(body, request);
    return answer instanceof Response ? answer : Response.json(answer ?? {});
  });
  onTestFinished(() => spy.mockRestore());
  return calls;
}

export function refusal(type: keyof typeof ApiErrorType): Response {
  return Response.json(
    { Message: 'Refused' },
    { status: 400, headers: { 'x-orvanta-errortype': ApiErrorType[type] } },
  );
}

export function loseConnection(): never {
  throw new TypeError('Failed to fetch');
}
