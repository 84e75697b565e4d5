import { currentSession } from '#src/store/session';
import { getStore } from '#src/store/store';
import { createRequestHandle, type RequestHandle } from './request-handle';
import { applyReply, type RequestDescriptor, sendRequest } from './send-request';

interface PagedDescriptor<Data> extends RequestDescriptor<Data> {
  /** The greatest number of pages to read. */
  pages?: number;
  /** Adds a page to what the pages before it brought. */
  mergeData: (gathered: Data, page: Data) => Data;
}

/**
 * Reads a list page after page and applies it as a whole. The reply has a `NextToken` only when the greatest
 * number of pages ended the reading.
 */
export function createPagedRequest<Data extends { NextToken?: string }>({
  pages = 10,
  mergeData,
  action,
  actions,
  ...descriptor
}: PagedDescriptor<Data>): RequestHandle<Data> {
  return createRequestHandle(descriptor.target, async (cancelToken) => {
    const store = await getStore();
    const session = currentSession();
    let reply = await sendRequest({ ...descriptor, cancelToken });
    let gathered = reply.data;
    for (let page = 1; reply.data.NextToken && page < pages && session === currentSession(); page++) {
      const body = { ...descriptor.body, NextToken: reply.data.NextToken };
      reply = await sendRequest({ ...descriptor, body, cancelToken });
      gathered = mergeData(gathered, reply.data);
    }
    const data = { ...gathered, NextToken: reply.data.NextToken };
    applyReply(store, session, data, { action, actions });
    return { ...reply, data };
  });
}
