/*
 * Renders the hook twice with different names to check that one function serves both, then calls
 * the function in the middle of a render and expects its placeholder to throw.
 */
import { expect, test } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { useEventCallback } from './use-event-callback';

test('the callback stays the same, runs the latest handler, and refuses to run while rendering', async () => {
  const { result, rerender } = await renderHook(
    (name?: string) => useEventCallback((greeting: string) => `${greeting} ${name}`),
    { initialProps: 'Ada' },
  );
  const first = result.current;
  await rerender('Grace');
  expect(result.current).toBe(first);
  expect(first('Hello')).toBe('Hello Grace');

  // The error is caught inside the component, so that the render itself succeeds; `??=` keeps the
  // first one if React renders again.
  let failure: unknown;
  await renderHook(() => {
    const callback = useEventCallback(() => {});
    try {
      callback();
    } catch (error) {
      failure ??= error;
    }
  });
  expect(failure).toEqual(new Error('Cannot call an event handler while rendering.'));
});
