import { expect, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { getHistory } from './hash-history';
import { useExitBlocker } from './use-exit-blocker';

const history = getHistory();

/** Whether the browser would ask before it reloads the page. */
function asksBeforeReload() {
  return !window.dispatchEvent(new Event('beforeunload', { cancelable: true }));
}

test('unsaved edits hold the user on the page until he agrees to leave', async () => {
  history.push('/settings');
  const onHeld = vi.fn();
  const { result, rerender, unmount } = await renderHook(
    (options?: { when: boolean; allowNavigation?: boolean }) =>
      useExitBlocker({ when: true, ...options, onHeld }),
  );

  history.push('/users?location-id=%2Fplant');
  expect(onHeld).toHaveBeenCalledOnce();
  expect(history.location.pathname).toBe('/settings');
  expect(asksBeforeReload()).toBe(true);

  result.current.proceed();
  expect(history.location).toEqual({ pathname: '/users', search: '', hash: '' });

  await rerender({ when: true, allowNavigation: true });
  history.push('/legal');
  expect(history.location.pathname).toBe('/legal');
  expect(asksBeforeReload()).toBe(true);

  await rerender({ when: false });
  expect(asksBeforeReload()).toBe(false);

  await rerender({ when: true });
  await unmount();
  history.push('/support');
  expect(history.location.pathname).toBe('/support');
  expect(asksBeforeReload()).toBe(false);
  expect(onHeld).toHaveBeenCalledOnce();
});
