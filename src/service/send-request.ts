import type { UnknownAction } from '@reduxjs/toolkit';
import { appConfig } from '#src/model/app-config';
import { showError } from '#src/store/flash-messages';
import { hasEndedElsewhere } from '#src/store/other-tabs';
import type { RootState } from '#src/store/root-reducer';
import { currentSession } from '#src/store/session';
import { setLoading } from '#src/store/slices/loading';
import { type AppStore, getStore } from '#src/store/store';
import { countEndedChanges, endChange } from './changes';
import { type RequestClient, serviceClient } from './clients';
import { getRequestUrl, getStageRegionEndpoints } from './endpoints';
import { handleApiError } from './handle-api-error';
import { buildRequestHeaders } from './headers';
import type { ReplyReader } from './reply';
import { type Reply, RequestError } from './request-error';
import { getErrorMessage, isRecordMissing } from './service-errors';
import { adoptRenewedSessionToken } from './session-renewal';

/** One call of an operation, as its request builder describes it. */
export interface RequestDescriptor<Data> extends ReplyActions<Data> {
  /** One of the targets of `targets.ts`. */
  target: string;
  method?: 'post' | 'put' | 'get' | 'delete';
  /** Only post and put send it. */
  body?: object | null;
  /** What the reply must hold; without it any JSON will do. */
  reply?: ReplyReader<Data>;
  /** The user doesn't wait for the request: the loading count leaves it out. */
  isBackground?: boolean;
  /** With false the caller alone deals with a failure. A function decides that once there is one. */
  isAlertOnError?: boolean | ((error: RequestError) => Promise<boolean>);
  /** It changes what other requests read. */
  isChange?: boolean;
  /** The only target whose answers it makes old. */
  concernedTarget?: string;
  /** What it deletes may be gone already, as after a try whose answer was lost: that is a success. */
  isDeletion?: boolean;
  requestClient?: RequestClient;
}

/** A call with the signal by which its `RequestHandle` can cancel it. */
type CancellableDescriptor<Data> = RequestDescriptor<Data> & { cancelToken?: AbortSignal };

/** What a reply changes in the store. */
export interface ReplyActions<Data> {
  action?: (data: Data) => UnknownAction;
  /** Dispatched after `action`, in this order. */
  actions?: ((data: Data) => UnknownAction)[];
}

/**
 * Sends one request to the signed-in project. Whoever signs out or switches project meanwhile ends the session
 * that asked: the caller still gets the reply or the failure, but nothing of it reaches the store. What is read
 * while a change ends is read again, so that an old answer never undoes the change on screen.
 */
export async function sendRequest<Data>(descriptor: CancellableDescriptor<Data>): Promise<Reply<Data>> {
  const { target, body, isBackground = false, isAlertOnError = true } = descriptor;
  const store = await getStore();
  // The service refuses the token of a tab that has slept while another one had the session renewed.
  if (hasEndedElsewhere(store.dispatch)) throw new DOMException('The session has ended.', 'AbortError');
  const session = currentSession();
  const { userConfig, identity } = store.getState();
  if (!isBackground) store.dispatch(setLoading(true));
  try {
    let reply: Reply<Data>;
    let changesBefore: number;
    do {
      changesBefore = countEndedChanges(target);
      reply = await callService(descriptor, userConfig, identity, store.getState).catch((error: unknown) => {
        if (descriptor.isDeletion && isRecordMissing(error)) return error.response as Reply<Data>;
        throw error;
      });
    } while (
      isReading(descriptor) &&
      changesBefore !== countEndedChanges(target) &&
      session === currentSession()
    );
    if (descriptor.isChange) endChange(undefined, descriptor.concernedTarget);
    if (session === currentSession())
      void adoptRenewedSessionToken(target, reply.headers, identity.sessionToken);
    applyReply(store, session, reply.data, descriptor);
    return reply;
  } catch (error) {
    if (descriptor.isChange) endChange(error, descriptor.concernedTarget);
    if (!(error instanceof RequestError)) throw error;
    const isAlert = typeof isAlertOnError === 'function' ? await isAlertOnError(error) : isAlertOnError;
    if (isAlert && session === currentSession()) {
      console.warn(`${target} failed: ${error.message}`);
      const isRecorded = await handleApiError(error, target, identity.sessionToken, body ?? undefined);
      if (!isRecorded) await showError('errors.apierror', { message: getErrorMessage(error) });
    }
    throw error;
  } finally {
    // The end of a session has set the count back to 0.
    if (!isBackground && session === currentSession()) store.dispatch(setLoading(false));
  }
}

/** Whether a request changes nothing and may be sent twice: the service names its operations by that. */
function isReading({ target, method }: Pick<RequestDescriptor<unknown>, 'target' | 'method'>): boolean {
  return method === 'get' || /\/(Get|List)/.test(target);
}

export function applyReply<Data>(
  store: AppStore,
  session: number,
  data: Data,
  { action, actions = [] }: ReplyActions<Data>,
): void {
  for (const toAction of action ? [action, ...actions] : actions) {
    // Each of them may find that another tab has put an end to the session.
    if (session !== currentSession()) return;
    store.dispatch(toAction(data));
  }
}

async function callService<Data>(
  {
    target,
    method = 'post',
    body,
    cancelToken,
    reply: reader,
    requestClient = serviceClient,
  }: CancellableDescriptor<Data>,
  userConfig: RootState['userConfig'],
  { sessionToken }: RootState['identity'],
  getState: () => RootState,
): Promise<Reply<Data>> {
  const reply = await requestClient({
    url: getRequestUrl(target, getStageRegionEndpoints(userConfig)),
    method,
    headers: buildRequestHeaders(userConfig, target, sessionToken),
    body: method === 'post' || method === 'put' ? body : undefined,
    timeout: appConfig.timeOut,
    signal: cancelToken,
  });
  try {
    // A page that a hotel's network shows instead of the service's answer must not pass for a success.
    if (typeof reply.data === 'string' && reply.data !== '') throw new TypeError('not JSON');
    return { ...reply, data: reader ? reader.read(reply.data, getState()) : (reply.data as Data) };
  } catch (error) {
    const reason = error instanceof Error ? error.message : String(error);
    throw new RequestError('unreadable', `Unexpected answer (${reason})`, reply);
  }
}
