import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { createSharedStateHook } from './shared-listeners';

let publish: (state: string) => void = () => {};
const unsubscribe = vi.fn();
const subscribe = vi.fn((setState: (state: string) => void) => {
  publish = setState;
  return unsubscribe;
});
const useShared = createSharedStateHook({ initialState: () => 'first', factory: subscribe });

function User() {
  return useShared();
}

test('one subscription serves all users and ends with the last; the next starts from the last value', async () => {
  const first = await render(<User />);
  const second = await render(<User />);
  expect(subscribe).toHaveBeenCalledOnce();
  publish('second');
  await expect.poll(() => first.container.textContent + second.container.textContent).toBe('secondsecond');

  await first.unmount();
  expect(unsubscribe).not.toHaveBeenCalled();
  await second.unmount();
  expect(unsubscribe).toHaveBeenCalledOnce();

  const { container } = await render(<User />);
  expect(container.textContent).toBe('second');
  expect(subscribe).toHaveBeenCalledTimes(2);
});
