/*
 * Drives the segmented control in a browser by keyboard, pointer and page width. The shared
 * options hold a disabled segment out of reach, one kept within reach by its reason, and one with
 * an icon alone. Each test renders through `show` and reads the spy it returns; the selected id
 * stays as given, since nothing feeds a change back.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { SegmentOption } from './segment-toolbar';
import { SegmentedControl } from './segmented-control';

const options: SegmentOption[] = [
  { id: 'off', text: 'Off', disabled: true },
  { id: 'day', text: 'Day' },
  { id: 'week', text: 'Week', disabled: true, disabledReason: 'Too new' },
  { id: 'year', iconName: 'calendar', iconAlt: 'Year' },
];

async function show(selectedId: string, dir?: string) {
  const onChange = vi.fn();
  await render(
    <div dir={dir}>
      <SegmentedControl
        label="View"
        options={options}
        selectedId={selectedId}
        onChange={({ detail }) => onChange(detail)}
      />
    </div>,
  );
  return onChange;
}

// The viewport outlasts a render, so the narrow page of one test would otherwise hide the toolbar
// from the next.
afterEach(() => page.viewport(1280, 800));

test.each([
  ['ltr', '{ArrowRight}'],
  ['rtl', '{ArrowLeft}'],
])('in %s the arrows go round, and only another enabled segment is reported', async (dir, onward) => {
  const onChange = await show('day', dir);
  // The first Enter falls on the selected day and the second on the disabled week, so neither
  // reports anything.
  await userEvent.keyboard(`{Tab}{Enter}${onward}{Enter}`);
  await expect.element(page.getByTestId('week')).toHaveAccessibleDescription('Too new');
  // Year gives the one report. The last arrow then passes the end, skips off and lands on day.
  await userEvent.keyboard(`${onward}{Enter}${onward}`);
  await expect.element(page.getByTestId('day')).toHaveFocus();
  expect(onChange.mock.calls).toEqual([[{ selectedId: 'year' }]]);
});

test.each(['unknown', 'off'])('with "%s" selected the keyboard still gets in', async (selectedId) => {
  await show(selectedId);
  await userEvent.keyboard('{Tab}');
  await expect.element(page.getByTestId('day')).toHaveFocus();
});

test('a page of 688 px offers the same choice as a select', async () => {
  await page.viewport(688, 800);
  const onChange = await show('day');
  // The toolbar is still rendered, but a role query passes over what the styles hide.
  await expect.element(page.getByRole('toolbar')).not.toBeInTheDocument();
  await page.getByRole('button', { name: 'View' }).click();
  await page.getByRole('option', { name: 'Year' }).click();
  expect(onChange.mock.calls).toEqual([[{ selectedId: 'year' }]]);
});
