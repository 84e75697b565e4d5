/*
 * Puts a few buttons in a roving focus provider and reads their tab indexes as one string. The
 * test picks the next tab stop by id and asks the provider to update; the button own is
 * suppressed, so it stays a tab stop throughout. Later renders take away the focused button and
 * then switch the navigation off.
 */
import { type RefObject, useRef } from 'react';
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { type RovingFocusControl, RovingFocusProvider, useRovingFocus } from './roving-focus';

function Item({ name }: { name: string }) {
  const button = useRef<HTMLButtonElement>(null);
  const { tabIndex } = useRovingFocus(button);
  return (
    <button ref={button} type="button" id={name} tabIndex={tabIndex}>
      {name}
    </button>
  );
}

test('exactly one item is a tab stop, and an item that goes away with the focus is reported', async () => {
  let target = 'a';
  const control: RefObject<RovingFocusControl | null> = { current: null };
  const onUnregisterActive = vi.fn();
  const toolbar = (names: string[], isActive = true) => (
    <RovingFocusProvider
      ref={control}
      navigationActive={isActive}
      getNextFocusTarget={() => document.getElementById(target)}
      isElementSuppressed={(element) => element.id === 'own'}
      onUnregisterActive={onUnregisterActive}
    >
      {names.map((name) => (
        <Item key={name} name={name} />
      ))}
    </RovingFocusProvider>
  );
  const { container, rerender, getByText } = await render(toolbar(['a', 'b', 'own']));
  const getTabIndexes = () =>
    [...container.querySelectorAll('button')].map((item) => item.tabIndex).join(' ');
  // No update was asked for yet, so a isn't the tab stop although target names it. Only own is
  // one, from the moment it registers.
  expect(getTabIndexes()).toBe('-1 -1 0');
  for (const [next, tabIndexes] of [
    ['a', '0 -1 0'],
    ['b', '-1 0 0'],
  ] as const) {
    target = next;
    control.current?.updateFocusTarget();
    // Polled, as each button learns its answer through a state change that is drawn later.
    await expect.poll(getTabIndexes).toBe(tabIndexes);
  }

  const focused = getByText('b').element() as HTMLElement;
  // The button must hold the focus when it goes away, or its leaving isn't reported.
  focused.focus();
  await rerender(toolbar(['a', 'own']));
  expect(control.current?.isRegistered(focused)).toBe(false);
  // The report comes from a timeout, so it isn't there yet right after the render.
  await vi.waitFor(() => expect(onUnregisterActive).toHaveBeenCalledExactlyOnceWith(focused));

  await rerender(toolbar(['a', 'own'], false));
  // Without navigation the hook passes on the missing tab index, and a button is a tab stop by
  // nature.
  expect(getTabIndexes()).toBe('0 0');
});
