import type { Reply } from './request-error';
import { type RequestDescriptor, sendRequest } from './send-request';

/** One request, ready to be sent. Once cancelled it stays so. */
export interface RequestHandle<Data = unknown> {
  target: string;
  doRequest: () => Promise<Reply<Data>>;
  cancel: () => void;
}

export function buildRequest<Data>(descriptor: RequestDescriptor<Data>): RequestHandle<Data> {
  return createRequestHandle(descriptor.target, (cancelToken) => sendRequest({ ...descriptor, cancelToken }));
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

/** Sends one request for each item, the next one when the one before has succeeded. */
export async function runRequestsInSequence<Item>(
  toRequest: (item: Item) => RequestHandle,
  items: readonly Item[],
): Promise<void> {
  for (const item of items) await toRequest(item).doRequest();
}
