/*
 * Follows one shared value through two users, their unmounts and a third user, with mocks that
 * count how often the hook subscribes and unsubscribes.
 */
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { createSharedStateHook } from './shared-listeners';

/**
 * Replaced by the hook's own setter once the first user subscribes.
 */
let publish: (state: string) => void = () => {};
const unsubscribe = vi.fn();
const subscribe = vi.fn((setState: (state: string) => void) => {
  publish = setState;
  return unsubscribe;
});
const initialState = vi.fn(() => 'first');
const useShared = createSharedStateHook({ initialState, factory: subscribe });

function User() {
  return useShared();
}

test('one subscription serves all users and ends with the last; the next asks for the value anew', async () => {
  const first = await render(<User />);
  const second = await render(<User />);
  expect(subscribe).toHaveBeenCalledOnce();
  publish('second');
  await expect.poll(() => first.container.textContent + second.container.textContent).toBe('secondsecond');

  await first.unmount();
  expect(unsubscribe).not.toHaveBeenCalled();
  await second.unmount();
  expect(unsubscribe).toHaveBeenCalledOnce();

  // The last unmount put the initial function back in place of `second`, so the next mount calls
  // it and gets `third`.
  initialState.mockReturnValue('third');
  const { container } = await render(<User />);
  expect(container.textContent).toBe('third');
  expect(subscribe).toHaveBeenCalledTimes(2);
});
