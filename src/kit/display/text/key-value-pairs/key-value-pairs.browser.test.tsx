/*
 * Checks the accessible names of a list and its info links, and how many columns fit into a given
 * width.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Link } from '../link/link';
import { KeyValuePairs } from './key-value-pairs';

const info = (
  <Link variant="info" href="#help">
    Info
  </Link>
);

test('an info link is named by the label beside it, also in a group', async () => {
  await render(
    <KeyValuePairs
      ariaLabel="Feed pump"
      items={[
        { id: 'state', label: 'State', info, value: 'Healthy' },
        { type: 'group', title: 'Motor', items: [{ label: 'Power', info, value: '15 kW' }] },
      ]}
    />,
  );
  // The group role exists only because the list has a name.
  await expect.element(page.getByRole('group', { name: 'Feed pump' })).toBeVisible();
  await expect.element(page.getByRole('link', { name: 'Info State' })).toBeVisible();
  await expect.element(page.getByRole('link', { name: 'Info Power' })).toBeVisible();
});

test.each([
  [400, 2],
  [1200, 4],
])('in %i px stand %i of the six columns that were asked for', async (width, columns) => {
  // Eight items are more than either count of columns, so the first row is full. The six columns
  // asked for come down to four even at 1200 pixels.
  const items = Array.from({ length: 8 }, (_, index) => ({ label: `Label ${index}`, value: index }));
  await render(
    <div style={{ width }}>
      <KeyValuePairs columns={6} items={items} />
    </div>,
  );
  const top = (name: string) => page.getByText(name).element().getBoundingClientRect().top;
  // Labels in one row have the same top, so those level with Label 0 add up to the number of
  // columns.
  const inFirstRow = () => items.filter(({ label }) => top(label) === top('Label 0')).length;
  // Polling gives the layout time to settle after the first render.
  await expect.poll(inFirstRow).toBe(columns);
});
