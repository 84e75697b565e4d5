/*
 * Drives `useAutoRefresh` in a browser with a faked interval and a faked page visibility.
 * `refresh` receives true for an immediate call and false for one by the timer, so the recorded
 * arguments tell which of them happened. The number of faked timers shows whether polling is on,
 * and has to be awaited where a render or a promise comes first.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { endChange } from '../changes';
import { RequestError } from '../request-error';
import { autoRefreshControl } from './auto-refresh-control';
import { useAutoRefresh } from './use-auto-refresh';

const visibility = vi.spyOn(document, 'visibilityState', 'get');

/**
 * The state is set before the event, because listeners run during the dispatch and read it there.
 */
function turnPage(state: DocumentVisibilityState) {
  visibility.mockReturnValue(state);
  document.dispatchEvent(new Event('visibilitychange'));
}

beforeEach(() => {
  turnPage('visible');
  // Only intervals are faked, so rendering and `expect.poll` go on in real time. `getTimerCount`
  // therefore counts intervals alone.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
});
afterEach(() => {
  // The suspension is shared by the whole module and would otherwise carry over into the next
  // test.
  autoRefreshControl.isAutoRefreshSuspended = false;
  vi.useRealTimers();
});

test('calls at once and then periodically, but never while the page is hidden', async () => {
  const refresh = vi.fn();
  const { result, unmount } = await renderHook(() => useAutoRefresh(refresh, { interval: 1000 }));
  // Waits for the first call to be over. The timer starts only after it, so a clock moved sooner
  // would find none.
  await expect.poll(() => result.current).toBe(false);
  vi.advanceTimersByTime(2000);
  expect(refresh.mock.calls).toEqual([[true], [false], [false]]);

  turnPage('hidden');
  await expect.poll(vi.getTimerCount).toBe(0);
  turnPage('visible');
  await expect.poll(() => refresh.mock.lastCall).toEqual([true]);
  await expect.poll(vi.getTimerCount).toBe(1);
  // One call at the start, two by the timer within 2000 ms and one on the page's return.
  expect(refresh).toHaveBeenCalledTimes(4);

  await unmount();
  expect(vi.getTimerCount()).toBe(0);
});

test('an hourly poll calls at once when nobody knows whether a change was made', async () => {
  const refresh = vi.fn();
  const { act } = await renderHook(() => useAutoRefresh(refresh, { interval: 3_600_000 }));
  // The clock stands still here, so the second call can only come from the change that ended in a
  // timeout.
  await act(() => endChange(new RequestError('timeout', '')));
  expect(refresh.mock.calls).toEqual([[true], [true]]);
});

test("the timer's calls don't render the caller", async () => {
  const refresh = vi.fn();
  const useCaller = vi.fn(() => useAutoRefresh(refresh, { interval: 1000 }));
  const { result, act } = await renderHook(useCaller);
  await expect.poll(() => result.current).toBe(false);
  // The start and the end of the first call may render; only what follows counts.
  useCaller.mockClear();
  await act(() => vi.advanceTimersByTimeAsync(2000));
  expect(refresh).toHaveBeenCalledTimes(3);
  expect(useCaller).not.toHaveBeenCalled();
});

test('a first call that ends late starts no second timer, and the period is read after it', async () => {
  // Holds the calls open until the test resolves them.
  const pending: (() => void)[] = [];
  const refresh = vi.fn(() => new Promise<void>((resolve) => pending.push(resolve)));
  let interval = 1000;
  const { rerender } = await renderHook(
    (id?: number) => useAutoRefresh(refresh, { interval: () => interval, restartOn: [id] }),
    { initialProps: 1 },
  );
  // The new id restarts the hook while its first call is still pending, so two calls are open at
  // once.
  await rerender(2);
  expect(refresh).toHaveBeenCalledTimes(2);
  // Changed before the calls end: a period read at the start would still be 1000 and would bring
  // calls within the 59 seconds below.
  interval = 60_000;
  for (const resolve of pending) resolve();
  await expect.poll(vi.getTimerCount).toBe(1);
  vi.advanceTimersByTime(59_000);
  expect(refresh).toHaveBeenCalledTimes(2);
});

test.each([
  { name: 'any poll', ignoreSuspension: false, calls: [] },
  { name: 'only the immediate call of one that goes on', ignoreSuspension: true, calls: [[false]] },
])('a suspension stops $name', async ({ ignoreSuspension, calls }) => {
  autoRefreshControl.isAutoRefreshSuspended = true;
  const refresh = vi.fn();
  await renderHook(() => useAutoRefresh(refresh, { interval: 1000, ignoreSuspension }));
  // The timer runs in both cases; without `ignoreSuspension` its tick passes without a call.
  await expect.poll(vi.getTimerCount).toBe(1);
  vi.advanceTimersByTime(1000);
  expect(refresh.mock.calls).toEqual(calls);
});

test('a call that was held back is made up for as soon as the suspension ends, and only that', async () => {
  const refresh = vi.fn();
  const { act, rerender } = await renderHook(
    (id?: number) => useAutoRefresh(refresh, { autoRefresh: false, restartOn: [id] }),
    { initialProps: 1 },
  );
  // Wrapped in `act`, so that the hook has taken in the change before the next expectation.
  const suspend = (isSuspended: boolean) =>
    act(() => {
      autoRefreshControl.isAutoRefreshSuspended = isSuspended;
    });
  await suspend(true);
  // Nothing was held back in this first suspension, so its end brings no call.
  await suspend(false);
  expect(refresh).toHaveBeenCalledTimes(1);
  await suspend(true);
  await rerender(2);
  expect(refresh).toHaveBeenCalledTimes(1);
  await suspend(false);
  expect(refresh.mock.calls).toEqual([[true], [true]]);
});

test('a failure is told by its message and polling goes on', async () => {
  const debug = vi.spyOn(console, 'debug').mockReturnValue();
  // The additional property must not reach the console, which is why the log is expected to get
  // the error as text and not as an object.
  const refresh = vi.fn().mockRejectedValue(Object.assign(new Error('no reply'), { token: 'secret' }));
  await renderHook(() => useAutoRefresh(refresh, { interval: 1000 }));
  await expect.poll(() => debug.mock.lastCall).toEqual(['Failed to refresh', 'Error: no reply']);
  await expect.poll(vi.getTimerCount).toBe(1);
  vi.advanceTimersByTime(1000);
  expect(refresh).toHaveBeenCalledTimes(2);
});

const throttled = { 'x-orvanta-errortype': 'ThrottlingException' };

// The number is both the calls made after 15 seconds and the timers running after the failure:
// with 2, a sooner call waits beside the hourly one.
test.each([
  ['poor reception', new RequestError('unreachable', ''), 2],
  ['a failing service', new RequestError('refused', '', { status: 503, headers: {}, data: '' }), 2],
  ['too many requests', new RequestError('refused', '', { status: 429, headers: {}, data: '' }), 2],
  ['a throttling', new RequestError('refused', '', { status: 400, headers: throttled, data: '' }), 2],
  ['a refusal', new RequestError('refused', '', { status: 403, headers: {}, data: '' }), 1],
])(
  'an hourly poll that has met %s once makes its next call soon only if that can help',
  async (_, error, calls) => {
    // Fails once only, so the sooner call succeeds.
    const refresh = vi.fn().mockRejectedValueOnce(error);
    const { result } = await renderHook(() => useAutoRefresh(refresh, { interval: 3_600_000 }));
    await expect.poll(() => result.current).toBe(false);
    await expect.poll(vi.getTimerCount).toBe(calls);
    vi.advanceTimersByTime(15_000);
    expect(refresh).toHaveBeenCalledTimes(calls);
    // After that success just the hourly timer is left; after a refusal there was no other.
    await expect.poll(vi.getTimerCount).toBe(1);
  },
);
