/*
 * Makes sure that a control with an open popup closes it when it is disabled or made read-only.
 * The same steps run for each control in both states, eight cases in all.
 */
import type { ReactNode } from 'react';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { machines } from '#gallery/sample-options';
import { Autosuggest } from './choosing/autosuggest/autosuggest';
import { Multiselect } from './choosing/multiselect/multiselect';
import { Select } from './choosing/select/select';
import { DatePicker } from './dates/date-picker/date-picker';

/**
 * The state is spread last, so it reaches each control unhindered. The keys also name the cases
 * and decide below how the popup is opened and found.
 */
const controls = {
  select: (state) => <Select options={machines} {...state} />,
  multiselect: (state) => <Multiselect options={machines} {...state} />,
  autosuggest: (state) => <Autosuggest ariaLabel="Machine" value="" options={machines} {...state} />,
  'date picker': (state) => <DatePicker {...state} />,
} satisfies Record<string, (state: { disabled?: boolean; readOnly?: boolean }) => ReactNode>;

test.each(
  Object.entries(controls).flatMap(([name, show]) => [
    [name, 'disabled', show] as const,
    [name, 'readOnly', show] as const,
  ]),
)('an open %s closes when it becomes %s, and stays closed afterwards', async (name, state, show) => {
  // The calendar opens as a dialog, the lists of options as listboxes.
  const popup = page.getByRole(name === 'date picker' ? 'dialog' : 'listbox');
  const screen = await render(show({}));
  // The date picker needs a second Tab to get to the button that opens its calendar. The others
  // open with an arrow key from their first stop.
  await userEvent.keyboard(name === 'date picker' ? '{Tab}{Tab}{Enter}' : '{Tab}{ArrowDown}');
  await expect.element(popup).toBeVisible();

  await screen.rerender(show({ [state]: true }));
  expect(popup.elements()).toHaveLength(0);
  // Lifting the state again shows whether the popup was really closed or merely hidden: a hidden
  // one would come back here.
  await screen.rerender(show({}));
  expect(popup.elements()).toHaveLength(0);
});
