import { currentSession } from '#src/store/session';
import { getStore } from '#src/store/store';
import { countEndedChanges } from './changes';
import type { Reply } from './request-error';
import { createRequestHandle, type RequestHandle } from './request-handle';
import { applyReply, type RequestDescriptor, sendRequest } from './send-request';

interface PagedDescriptor<Data> extends RequestDescriptor<Data> {
  /** The greatest number of pages to read. */
  pages?: number;
  /** Ends the reading earlier. */
  isEnough?: (gathered: Data) => boolean;
  /** Adds a page to what the pages before it brought. */
  mergeData: (gathered: Data, page: Data) => Data;
}

/**
 * Reads a list page after page and applies it as a whole. The reply has a `NextToken` only when the greatest
 * number of pages or `isEnough` ended the reading.
 */
export function createPagedRequest<Data extends { NextToken?: string }>({
  pages = 10,
  isEnough = () => false,
  mergeData,
  action,
  actions,
  ...descriptor
}: PagedDescriptor<Data>): RequestHandle<Data> {
  async function readList(cancelToken: AbortSignal): Promise<Reply<Data>> {
    const store = await getStore();
    const session = currentSession();
    const changesBefore = countEndedChanges();
    let reply = await sendRequest({ ...descriptor, cancelToken });
    let gathered = reply.data;
    let page = 1;
    const mayGoOn = () => page < pages && session === currentSession() && !isEnough(gathered);
    for (; reply.data.NextToken && mayGoOn(); page++) {
      const body = { ...descriptor.body, NextToken: reply.data.NextToken };
      reply = await sendRequest({ ...descriptor, body, cancelToken });
      gathered = mergeData(gathered, reply.data);
    }
    // A change has made the first pages old.
    const isOld = page > 1 && Boolean(action) && changesBefore !== countEndedChanges();
    if (isOld && session === currentSession()) return readList(cancelToken);
    const data = { ...gathered, NextToken: reply.data.NextToken };
    applyReply(store, session, data, { action, actions });
    return { ...reply, data };
  }
  return createRequestHandle(descriptor.target, readList);
}
