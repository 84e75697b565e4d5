/*
 * Checks that cancelling replaces either outcome, a value or a failure, with the cancel signal.
 */
import { expect, test } from 'vitest';
import { makeCancellablePromise, PromiseCancelledSignal } from './cancellable-promise';

test('a promise settles like the given one until it is cancelled', async () => {
  await expect(makeCancellablePromise(Promise.resolve('pumps')).promise).resolves.toBe('pumps');
  await expect(makeCancellablePromise(Promise.reject('offline')).promise).rejects.toBe('offline');
  for (const given of [Promise.resolve('pumps'), Promise.reject('offline')]) {
    const request = makeCancellablePromise(given);
    // The given promise has already settled, but its handlers run only in a later microtask, so
    // cancelling here is still in time.
    request.cancel();
    await expect(request.promise).rejects.toBeInstanceOf(PromiseCancelledSignal);
    expect(request.isCancelled()).toBe(true);
  }
});
