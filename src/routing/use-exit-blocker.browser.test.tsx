/*
 * Runs the exit blocker against the browser's real history and its beforeunload event. Both tests
 * share one history, so each first pushes the addresses it starts from.
 */
import { expect, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { getHistory } from './hash-history';
import { useExitBlocker } from './use-exit-blocker';

const history = getHistory();

/** Whether the browser would ask before it reloads the page. */
function asksBeforeReload() {
  // dispatchEvent returns false once a listener has called preventDefault, which is how the hook
  // asks.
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

  // The held address was /users?location-id=%2Fplant, but the blocker keeps just the pathname, so
  // the query is gone afterwards.
  result.current.proceed();
  expect(history.location).toEqual({ pathname: '/users', search: '', hash: '' });

  await rerender({ when: true, allowNavigation: true });
  // With allowNavigation only the top routes are held, and /legal isn't one of them. The reload
  // question depends on `when` alone.
  history.push('/legal');
  expect(history.location.pathname).toBe('/legal');
  expect(asksBeforeReload()).toBe(true);

  await rerender({ when: false });
  expect(asksBeforeReload()).toBe(false);

  await rerender({ when: true });
  // The guard is still active here, so it's the effects' cleanup that has to lift both the block
  // and the listener.
  await unmount();
  history.push('/support');
  expect(history.location.pathname).toBe('/support');
  expect(asksBeforeReload()).toBe(false);
  expect(onHeld).toHaveBeenCalledOnce();
});

test('Back asks nothing on the way over the dialogs of the page, and consent then leads away from it', async () => {
  // These moves must come before the hook is mounted: from then on, pushing an address with a hash
  // is held.
  for (const address of ['/support', '/settings', '/settings#welcome']) history.push(address);
  history.replace('/settings');
  for (const address of ['/settings#new', '/settings']) history.push(address);
  const onHeld = vi.fn();
  const { result } = await renderHook(() => useExitBlocker({ when: true, onHeld }));

  for (const hash of ['#new', '']) {
    window.history.back();
    // Back takes effect asynchronously, so the next step has to wait for the address to change.
    await vi.waitFor(() => expect(history.location.hash).toBe(hash));
  }
  expect(onHeld).not.toHaveBeenCalled();

  window.history.back();
  await vi.waitFor(() => expect(onHeld).toHaveBeenCalledOnce());
  expect(history.location.pathname).toBe('/settings');
  result.current.proceed();
  expect(history.location.pathname).toBe('/support');
});
