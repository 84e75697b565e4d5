import { isRecord } from '#src/shared/is-record';
import { sleep } from '#src/shared/sleep';
import { type Answer, answerUnder, notFound, type ReceivedRequest } from './http';
import { type ErrorKind, ServiceError, toErrorAnswer } from './service-error';

interface Call<Input> {
  operation: string;
  stage: string;
  read: () => Input;
  answer: (input: Input) => Answer;
  /** The input stays out of the journal, which is open to everyone. */
  isSecret?: boolean;
}

interface JournalEntry {
  time: number;
  operation: string;
  stage: string;
  input: unknown;
  status: number;
}

/** What a test wants to happen at the next call of an operation. */
interface Order {
  operation: string;
  /** Milliseconds before the answer. */
  delay?: number;
  /** Added to those of the answer. */
  headers?: Record<string, string>;
  // Without any of these the true answer is given.
  status?: number;
  kind?: ErrorKind;
  body?: unknown;
}

const journalLength = 1000;

/**
 * Lets tests and curious people see what the program asked for, and order other answers:
 *
 *     GET /simulated/control/journal       the last calls, the oldest first; DELETE forgets them
 *     POST /simulated/control/orders       one order; each is carried out once, in turn; DELETE drops them
 *     POST /simulated/control/alarms       raises an alarm at a { position }, as "/refiner-1/motor"; DELETE ends it;
 *                                          a { project }, as "norholm-works", keeps the others out of it
 */
export function createControl() {
  let journal: JournalEntry[] = [];
  let orders: Order[] = [];

  return {
    middleware: answerUnder('/simulated/control/', ({ method, path, body }): Answer => {
      if (path === 'journal' && method === 'GET') return { body: journal };
      if (path === 'journal' && method === 'DELETE') journal = [];
      else if (path === 'orders' && method === 'POST') orders.push(JSON.parse(body.toString()));
      else if (path === 'orders' && method === 'DELETE') orders = [];
      else return notFound;
      return {};
    }),

    /** Answers a call as ordered, else truly, and enters it in the journal. */
    async answer<Input>({ operation, stage, read, answer, isSecret }: Call<Input>): Promise<Answer> {
      const order = orders.find((entry) => entry.operation === operation);
      orders = orders.filter((entry) => entry !== order);
      if (order?.delay) await sleep(order.delay);
      let input: unknown;
      const given = attempt(() => {
        const request = read();
        if (!isSecret) input = request;
        return order && isAnswer(order) ? toOrderedAnswer(order) : answer(request);
      });
      const { status = 200 } = given;
      journal = [...journal.slice(1 - journalLength), { time: Date.now(), operation, stage, input, status }];
      return { ...given, headers: { ...given.headers, ...order?.headers } };
    },
  };
}

export type Control = ReturnType<typeof createControl>;

function isAnswer({ status, kind, body }: Order): boolean {
  return Boolean(status || kind || body);
}

function toOrderedAnswer({ status, kind, body }: Order): Answer {
  const answer = kind ? toErrorAnswer({ kind, message: 'Ordered by a test', code: undefined }) : {};
  return { ...answer, status: status ?? answer.status, body: body ?? answer.body };
}

function attempt(answerTruly: () => Answer): Answer {
  try {
    return answerTruly();
  } catch (error) {
    if (error instanceof ServiceError) return toErrorAnswer(error);
    console.error(error);
    return toErrorAnswer(new ServiceError('InternalServerException', 'The simulated service has failed.'));
  }
}

/** The JSON object in a request's body; none in an empty one. */
export function readJson({ headers, body }: ReceivedRequest): Record<string, unknown> {
  const isJson = headers['content-type']?.startsWith('application/json');
  if (!isJson || headers['content-encoding'] !== 'orvanta-1.0') {
    throw new ServiceError('InvalidRequestException', 'The request must be JSON, marked as such.');
  }
  if (body.length === 0) return {};
  try {
    const input: unknown = JSON.parse(body.toString());
    if (isRecord(input)) return input;
  } catch {
    // Refused below, like any other text that is no object.
  }
  throw new ServiceError('InvalidRequestException', 'The body must be a JSON object.');
}
