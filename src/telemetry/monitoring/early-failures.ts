import { describeCall, type FailedRequest } from './plugins/http/failed-request';
import { patch } from './plugins/patching-plugin';
import { quietly } from './quietly';
import type { RumClient } from './rum-client';

/** Of each kind. */
const mostFailures = 20;

/** Keeps what goes wrong while the program starts for the client, which comes later. */
export function collectFailures() {
  const errors: unknown[] = [];
  const requests: FailedRequest[] = [];
  let client: RumClient | undefined;
  const keepError = (error: unknown) => {
    if (errors.length < mostFailures) errors.push(error);
  };
  const keepRequest = (request: FailedRequest) => {
    if (client) client.recordRequest(request);
    else if (requests.length < mostFailures) requests.push(request);
  };

  const listening = new AbortController();
  const { signal } = listening;
  window.addEventListener('error', keepError, { signal });
  window.addEventListener('unhandledrejection', ({ reason }) => keepError(reason), { signal });
  const unwatchRequests = watchFailedRequests(keepRequest);

  return {
    /** The client watches the page itself from its first moment on. */
    stop() {
      listening.abort();
      unwatchRequests();
    },
    /** Requests that are still on their way follow when they fail. */
    handTo(rumClient: RumClient) {
      client = rumClient;
      for (const error of errors) client.recordError(error);
      for (const request of requests) client.recordRequest(request);
    },
  };
}

function watchFailedRequests(keep: (request: FailedRequest) => void): () => void {
  return patch(window, 'fetch', (fetch) => {
    return function (this: unknown, ...parameters) {
      const note = (outcome: Pick<FailedRequest, 'reply' | 'failure'>) =>
        quietly(() => keep({ ...describeCall(...parameters), ...outcome }));
      // One chain: a rejection is unhandled exactly when the caller leaves it so.
      return fetch.apply(this as Window, parameters).then(
        (reply) => {
          const { ok, status, statusText } = reply;
          if (!ok) note({ reply: { status, statusText } });
          return reply;
        },
        (failure) => {
          note({ failure });
          throw failure;
        },
      );
    };
  })();
}
