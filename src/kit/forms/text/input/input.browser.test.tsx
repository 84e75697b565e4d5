/*
 * Drives the internal text field as a user would, with clicks, typing and the wheel, and checks
 * what its two callbacks report. The field shows only the text it is given, so a small owner
 * component keeps the text and feeds it back. The two mocks are shared by the tests and emptied
 * before each one. Tests about the pause in typing switch to fake timers only after the click that
 * gives the focus, and real timers return after each test.
 */
import { useState } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { InternalInput, type InternalInputProps } from './input';

const onChange = vi.fn();
const onDelayedInput = vi.fn();
const texts = (callback: typeof onChange) => callback.mock.calls.map(([{ detail }]) => detail.value);

beforeEach(() => {
  onChange.mockClear();
  onDelayedInput.mockClear();
});

/**
 * `value` and `onChange` stand after the spread, so a `value` from a test is only the starting
 * text and can't pin the field.
 */
function Owner(props: InternalInputProps) {
  const [value, setValue] = useState(props.value ?? '');
  return (
    <InternalInput
      ariaLabel="Assets"
      clearAriaLabel="Clear"
      {...props}
      value={value}
      onChange={(event) => {
        onChange(event);
        setValue(event.detail.value);
      }}
      __onDelayedInput={onDelayedInput}
    />
  );
}

test('a search can be cleared with one click, and typing goes on', async () => {
  await render(<Owner type="search" value="pump" />);
  const clear = page.getByRole('button', { name: 'Clear' });
  await clear.click();
  expect(texts(onChange)).toEqual(['']);
  await expect.element(page.getByRole('searchbox')).toHaveFocus();
  await expect.element(clear).not.toBeInTheDocument();
  await vi.waitFor(() => expect(texts(onDelayedInput)).toEqual(['']));
});

test.each<InternalInputProps>([{ disabled: true }, { readOnly: true }])(
  'a search with %j can’t be cleared',
  async (props) => {
    await render(<Owner type="search" value="pump" {...props} />);
    expect(page.getByRole('button').elements()).toHaveLength(0);
  },
);

test('a pause in typing is reported once, with all that was typed', async () => {
  await render(<Owner />);
  await page.getByRole('textbox').click();
  vi.useFakeTimers();
  const type = (text: string) => {
    // The text goes in synchronously, so nothing has to be awaited while the timers are fake.
    document.execCommand('insertText', false, text);
    // One millisecond short of the pause. Each letter starts the wait anew, so 597 ms pass without
    // a report and the 1 ms below completes the wait for "fan" alone.
    vi.advanceTimersByTime(199);
  };
  type('f');
  type('a');
  type('n');
  expect(texts(onChange)).toEqual(['f', 'fa', 'fan']);
  expect(onDelayedInput).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(texts(onDelayedInput)).toEqual(['fan']);
});

test('a field that has gone reports nothing more', async () => {
  const { unmount } = await render(<Owner />);
  await page.getByRole('textbox').click();
  vi.useFakeTimers();
  document.execCommand('insertText', false, 'fan');
  // The wait for the delayed report is still running here, and going away has to cancel it.
  await unmount();
  vi.runAllTimers();
  expect(onChange).toHaveBeenCalledOnce();
  expect(onDelayedInput).not.toHaveBeenCalled();
});

afterEach(() => void vi.useRealTimers());

test('scrolling past a number leaves it as it is', async () => {
  await render(<Owner type="number" value="12" />);
  const input = page.getByRole('spinbutton');
  // The field needs the focus first, since losing it is what keeps the wheel from stepping the
  // number.
  await input.click();
  await userEvent.wheel(input, { delta: { y: 100 } });
  await expect.element(input).not.toHaveFocus();
  await expect.element(input).toHaveValue(12);
});
