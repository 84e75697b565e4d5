/*
 * Drives a mounted date picker with real keys and clicks, to check where the focus goes, what the
 * button is called and which events get out. Field keeps the value in state, so a chosen date
 * comes back to the picker as its new value. The order of steps matters: the dialog must have the
 * focus before keys are meant for it.
 */
import axe from 'axe-core';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FormField } from '../../field/form-field';
import { DatePicker, type DatePickerProps } from './date-picker';

function Field(props: DatePickerProps) {
  const [value, setValue] = useState(props.value);
  return (
    <FormField label="Last service" className="kelvraui-motion-disabled">
      <DatePicker
        {...props}
        value={value}
        locale="en-US"
        previousMonthAriaLabel="Previous"
        nextMonthAriaLabel="Next"
        openCalendarAriaLabel={(date) => `Calendar: ${date}`}
        onChange={({ detail }) => setValue(detail.value)}
      />
      <input aria-label="After" />
    </FormField>
  );
}

/**
 * A locator looks its element up at each use and matches part of the name, so it still finds the
 * button after the date in its name has changed.
 */
const button = page.getByRole('button', { name: 'Calendar' });

test('a date is chosen by keyboard alone, and the focus is told of once each way', async () => {
  const told: string[] = [];
  await render(<Field value="2024-02-15" onFocus={() => told.push('in')} onBlur={() => told.push('out')} />);
  await userEvent.keyboard('{Tab}{Tab}{Enter}');
  await expect.element(page.getByRole('dialog', { name: 'Last service' })).toHaveFocus();
  expect((await axe.run('[role=dialog]')).violations).toEqual([]);
  // Three tabs lead from the dialog past the two month buttons to the days. ArrowDown then moves
  // on a week, from 15 to 22 February.
  await userEvent.keyboard('{Tab}{Tab}{Tab}{ArrowDown}{Enter}');
  await expect.element(button).toHaveFocus();
  await expect.element(button).toHaveAccessibleName('Calendar: Thursday, February 22, 2024');
  await userEvent.keyboard('{Tab}');
  expect(told).toEqual(['in', 'out']);
}, 30_000);

test.each([false, true])(
  'Escape closes only the calendar, with expandToViewport %s',
  async (expandToViewport) => {
    const onKeyDown = vi.fn();
    await render(
      <form onKeyDown={onKeyDown}>
        <Field value="2024-02" expandToViewport={expandToViewport} />
      </form>,
    );
    // For a picker of days 2024-02 is incomplete, so the label function is given null, which the
    // template writes out as a word.
    await expect.element(button).toHaveAccessibleName('Calendar: null');
    await button.click();
    await expect.element(page.getByRole('dialog')).toHaveFocus();
    await userEvent.keyboard('{Escape}');
    await expect.element(button).toHaveFocus();
    await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
    expect(onKeyDown).not.toHaveBeenCalled();
  },
);
