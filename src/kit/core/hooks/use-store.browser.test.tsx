/*
 * Takes one component from a first store to a second of the same shape, counting its renders and
 * recording what its listener hears. Selector and listener follow the same part, `left`.
 */
import { act } from 'react';
import { expect, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { ListenerStore } from '../events/listener-store';
import { useStoreListener, useStoreSelector } from './use-store';

test('a component follows its part of the store, also when it is given another store', async () => {
  const first = new ListenerStore({ left: 1, right: 1 });
  const second = new ListenerStore({ left: 5, right: 5 });
  const onRender = vi.fn();
  const onLeft = vi.fn();
  const { result, rerender, unmount } = await renderHook(
    ({ store }: { store: typeof first } = { store: first }) => {
      onRender();
      useStoreListener(store, ({ left }) => left, onLeft);
      return useStoreSelector(store, ({ left }) => left);
    },
    { initialProps: { store: first } },
  );

  // The selector still gives 1, so React sees an unchanged snapshot and skips the render.
  await act(async () => first.set((state) => ({ ...state, right: 2 })));
  expect(onRender).toHaveBeenCalledOnce();
  await act(async () => first.set((state) => ({ ...state, left: 2 })));
  expect(result.current).toBe(2);

  await rerender({ store: second });
  expect(result.current).toBe(5);
  // The component has left this store, so the 3 reaches neither the result nor the listener.
  await act(async () => first.set((state) => ({ ...state, left: 3 })));
  await act(async () => second.set((state) => ({ ...state, left: 2 })));
  expect(result.current).toBe(2);
  await unmount();
  second.set((state) => ({ ...state, left: 9 }));
  // One call comes from each store. The switch itself, from 2 to 5, is no change within a store,
  // and the 9 came after the unmount.
  expect(onLeft.mock.calls).toEqual([
    [2, 1],
    [2, 5],
  ]);
});
