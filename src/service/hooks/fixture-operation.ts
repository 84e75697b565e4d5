/*
 * Stands in for an operation of the service: each `doRequest` adds a call to a list and stays
 * pending until the test answers, fails or cancels it.
 */
import type { RequestHandle } from '../request-handle';

interface Call<Body, Data> {
  body: Body;
  isCancelled: boolean;
  answer: (data: Data) => void;
  fail: (error: Error) => void;
}

/** An operation of the service that answers when the test says so. */
export function createFixtureOperation<Body, Data>() {
  const calls: Call<Body, Data>[] = [];
  const toRequest = (body: Body): RequestHandle<Data> => ({
    target: 'fes:v1/Fixture',
    doRequest: () =>
      new Promise((resolve, reject) => {
        const answer = (data: Data) => resolve({ status: 200, headers: {}, data });
        calls.push({ body, isCancelled: false, answer, fail: reject });
      }),
    cancel() {
      // Goes by the identity of the body, so requests made from the same object are cancelled
      // together. Calls already settled are marked as well, but keep their result.
      for (const call of calls.filter((entry) => entry.body === body)) {
        call.isCancelled = true;
        // Rejects with an AbortError, as an aborted fetch does.
        call.fail(AbortSignal.abort().reason);
      }
    },
  });
  return {
    calls,
    toRequest,
    /** The newest call, once it has come. */
    latest() {
      const call = calls.at(-1);
      if (!call) throw new Error('Nothing was requested.');
      return call;
    },
  };
}
