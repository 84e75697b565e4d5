/*
 * Two listeners on different parts of one state object show who hears of an update and who
 * doesn't, and what unsubscribing one of them changes.
 */
import { expect, test, vi } from 'vitest';
import { ListenerStore } from './listener-store';

test('tells only the listeners whose part of the state changed, until they unsubscribe', () => {
  const store = new ListenerStore({ left: 1, right: 1 });
  const onLeft = vi.fn();
  const onRight = vi.fn();
  const unsubscribeLeft = store.subscribe((state) => state.left, onLeft);
  store.subscribe((state) => state.right, onRight);

  store.set((state) => ({ ...state, left: 2 }));
  expect(onLeft).toHaveBeenCalledExactlyOnceWith({ left: 2, right: 1 }, { left: 1, right: 1 });
  expect(onRight).not.toHaveBeenCalled();

  unsubscribeLeft();
  // Both parts change here, so onRight gets its first call, while onLeft stays at the one from
  // before.
  store.set(() => ({ left: 3, right: 3 }));
  expect(onLeft).toHaveBeenCalledOnce();
  expect(onRight).toHaveBeenCalledOnce();
});
