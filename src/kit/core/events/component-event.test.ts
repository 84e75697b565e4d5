/*
 * Checks how events are passed to handlers and what comes back from them, using a stub with just
 * the two native methods that can be called.
 */
import { expect, test, vi } from 'vitest';
import { emitCancelableEvent, emitEvent } from './component-event';

test('what a handler does to the event also happens to the native one', () => {
  const native = { preventDefault: vi.fn(), stopPropagation: vi.fn() };
  expect(emitCancelableEvent(undefined, 'a', native)).toBe(false);
  expect(emitCancelableEvent<string>((event) => event.stopPropagation(), 'a', native)).toBe(false);
  // The mocks keep counting across the calls: stopping the event must not prevent it, and the
  // later prevention adds the first call here.
  expect(native.preventDefault).not.toHaveBeenCalled();
  expect(native.stopPropagation).toHaveBeenCalledOnce();
  expect(emitCancelableEvent<string>((event) => event.preventDefault(), 'a', native)).toBe(true);
  expect(native.preventDefault).toHaveBeenCalledOnce();
});

test('an event that only tells something cannot be cancelled', () => {
  const handler = vi.fn();
  emitEvent(handler, { id: 'a' });
  expect(handler).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ cancelable: false, detail: { id: 'a' } }),
  );
});
