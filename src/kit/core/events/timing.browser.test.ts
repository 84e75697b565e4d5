/*
 * Runs throttle and debounce on fake timers, so that the tests decide how much time passes,
 * animation frames included. Each call passes its own number, and the recorded arguments tell
 * which calls of a burst ran.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { debounce } from './debounce';
import { throttle } from './throttle';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('a throttled burst runs its first call at once and its last after the delay', () => {
  const run = vi.fn();
  const throttled = throttle(run, 100);
  for (const call of [1, 2, 3]) throttled(call);
  expect(run.mock.calls).toEqual([[1]]);
  vi.advanceTimersByTime(90);
  expect(run).toHaveBeenCalledOnce();
  // This makes 120 ms in all, as the trailing call waits for the first animation frame after the
  // 100 are over.
  vi.advanceTimersByTime(30);
  expect(run.mock.calls).toEqual([[1], [3]]);
});

test('without trailing calls only a call after the delay runs, and a cancelled throttle starts anew', () => {
  const run = vi.fn();
  const throttled = throttle(run, 100, { trailing: false });
  throttled(1);
  throttled(2);
  vi.advanceTimersByTime(200);
  expect(run.mock.calls).toEqual([[1]]);
  throttled(3);
  // The delay has long passed, yet a call that isn't the first still runs on the next frame, not
  // at once.
  vi.advanceTimersByTime(20);
  expect(run.mock.calls).toEqual([[1], [3]]);
  throttled(4);
  // Cancelling drops call 4 and also forgets the last run, so call 5 counts as a first call and
  // runs at once.
  throttled.cancel();
  throttled(5);
  expect(run.mock.calls).toEqual([[1], [3], [5]]);
});

test('a debounced burst runs its last call only', () => {
  const run = vi.fn();
  const debounced = debounce(run, 50);
  debounced(1);
  vi.advanceTimersByTime(40);
  // Starts the 50 ms again at 40, so the run is due at 90: not yet after 49 more, but after one
  // more.
  debounced(2);
  vi.advanceTimersByTime(49);
  expect(run).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(run.mock.calls).toEqual([[2]]);
});
