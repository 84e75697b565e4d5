/** What a cancelled promise is rejected with, for whoever cancelled it to ignore. */
export class PromiseCancelledSignal {}

/** Lets go of an answer that nobody waits for any more, also of its failure. */
export function makeCancellablePromise<Value>(given: Promise<Value>) {
  let isCancelled = false;
  const promise = given.then(
    (value) => {
      if (isCancelled) throw new PromiseCancelledSignal();
      return value;
    },
    (error: unknown) => {
      throw isCancelled ? new PromiseCancelledSignal() : error;
    },
  );
  return {
    promise,
    cancel() {
      isCancelled = true;
    },
    isCancelled: () => isCancelled,
  };
}
