import { currentSession } from '#src/store/session';
import { countEndedChanges, readAgain } from './changes';
import type { Reply } from './request-error';
import { type RequestDescriptor, sendRequest } from './send-request';

/** One request, ready to be sent. Once cancelled it stays so. */
export interface RequestHandle<Data = unknown> {
  target: string;
  body?: RequestDescriptor<Data>['body'];
  doRequest: () => Promise<Reply<Data>>;
  cancel: () => void;
}

export function buildRequest<Data>(descriptor: RequestDescriptor<Data>): RequestHandle<Data> {
  const { target, body } = descriptor;
  return {
    body,
    ...createRequestHandle(target, (cancelToken) => sendRequest({ ...descriptor, cancelToken })),
  };
}

/** For a request that changes something: when its outcome isn't known, the true state is read again. */
export function buildChange<Data>(descriptor: RequestDescriptor<Data>): RequestHandle<Data> {
  return buildRequest({ ...descriptor, isChange: true });
}

export function createRequestHandle<Data>(
  target: string,
  send: (cancelToken: AbortSignal) => Promise<Reply<Data>>,
): RequestHandle<Data> {
  const source = new AbortController();
  return { target, doRequest: () => send(source.signal), cancel: () => source.abort() };
}

/** Sends the next request of a sequence. */
export type SendNext = <Data>(request: Pick<RequestHandle<Data>, 'doRequest'>) => Promise<Reply<Data>>;

/**
 * For everything that takes several requests, one after the other. Who closes its dialog means to keep the rest, and
 * another session must not meet what was meant for this one: from then on the sequence counts as cancelled.
 */
export function beginSequence(isWanted: () => boolean = () => true): SendNext {
  const session = currentSession();
  const changesBefore = countEndedChanges();
  return async (request) => {
    if (session === currentSession() && isWanted()) {
      try {
        const reply = await request.doRequest();
        if (session === currentSession()) return reply;
      } catch (error) {
        if (session === currentSession()) throw error;
      }
    }
    // What has been done so far may show as more than that.
    if (countEndedChanges() !== changesBefore) readAgain();
    throw new DOMException('The sequence has ended.', 'AbortError');
  };
}

/** Sends one request for each item, the next one when the one before has succeeded. */
export async function runRequestsInSequence<Item>(
  toRequest: (item: Item) => RequestHandle,
  items: readonly Item[],
  sendNext = beginSequence(),
): Promise<void> {
  for (const item of items) await sendNext(toRequest(item));
}
