/*
 * Drives the debounced navigation on fake timers, with a mocked push that leaves the address at
 * /assets/4.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { navigateToAssetDebounced } from './navigate-to-asset';

afterEach(() => void vi.useRealTimers());

test('a quick series of moves leads to the last asset, once', () => {
  vi.useFakeTimers();
  const history = { location: { pathname: '/assets/4', search: '', hash: '' }, push: vi.fn() };
  const onDone = vi.fn();
  for (const Id of ['1', '2', '/plant/@asset//5']) {
    navigateToAssetDebounced(history, { Id }, onDone);
    vi.advanceTimersByTime(400);
  }
  expect(history.push).not.toHaveBeenCalled();
  // The last call came at 800 ms, so its 500 ms end at 1300; until here 1200 have passed.
  vi.advanceTimersByTime(100);
  expect(history.push).toHaveBeenCalledExactlyOnceWith('/assets/%2Fplant%2F%40asset%2F%2F5');
  expect(onDone).toHaveBeenCalledOnce();

  // The target equals the current address, so onDone runs without another push.
  navigateToAssetDebounced(history, { Id: '4' }, onDone);
  vi.advanceTimersByTime(500);
  expect(history.push).toHaveBeenCalledOnce();
  expect(onDone).toHaveBeenCalledTimes(2);
});
