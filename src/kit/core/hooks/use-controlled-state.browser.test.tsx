/*
 * Checks both modes of the hook, which the first render settles: without a value it keeps state of
 * its own, with one it returns whatever the owner passes.
 */
import { expect, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { useControlledState } from './use-controlled-state';

const names = { componentName: 'Tabs', controlledProp: 'activeTabId', changeHandler: 'onChange' };

test('an uncontrolled value follows its default until it was set', async () => {
  const { result, rerender, act } = await renderHook((byDefault?: string) =>
    useControlledState<string>(undefined, undefined, byDefault ?? 'a', names),
  );
  await rerender('b');
  expect(result.current[0]).toBe('b');
  await act(() => result.current[1]('c'));
  // The default moves on to 'd', but the value that was set before it wins.
  await rerender('d');
  expect(result.current[0]).toBe('c');
});

test('a controlled value is its owner’s alone, and a change of mode is pointed out', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  // The empty handler keeps the read-only warning away, so the one warning counted below is about
  // the change of mode.
  const { result, rerender, act } = await renderHook(({ value }: { value?: string } = { value: 'a' }) =>
    useControlledState(value, () => {}, 'default', names),
  );
  await act(() => result.current[1]('b'));
  expect(result.current[0]).toBe('a');
  expect(warn).not.toHaveBeenCalled();
  await rerender({});
  expect(warn).toHaveBeenCalledOnce();
});
