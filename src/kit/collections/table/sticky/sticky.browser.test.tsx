/*
 * Checks in a real browser where cells end up on screen when the table is scrolled sideways and
 * down. Both tests render one wide table in a frame of fixed size, set scroll positions directly
 * and poll, since the pinning and the head copy follow from scroll events. Positions are measured
 * from the frame's corner, so they do not depend on where the page puts it.
 */
import { createRef } from 'react';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { type Machine, machineLabels, makeMachines } from '../../fixture-machines';
import { Table } from '../table';
import type { TableHandle, TableProps } from '../table-props';

const columns = [...'ABCDEF'].map((header) => ({
  header,
  minWidth: 200,
  cell: ({ id }: Machine) => `${header} ${id}`,
}));

/**
 * The frame scrolls down, the table's own region sideways. The columns need 54 + 6 × 200 = 1254px,
 * more than any width used here.
 */
function Wide({ width = 800, ...props }: Partial<TableProps<Machine>> & { width?: number }) {
  return (
    <div
      data-testid="frame"
      style={{ inlineSize: width, blockSize: 300, overflowY: 'auto', scrollbarWidth: 'none' }}
    >
      <Table
        items={makeMachines(30)}
        columnDefinitions={columns}
        ariaLabels={machineLabels}
        selectionType="multi"
        {...props}
      />
    </div>
  );
}

const frame = () => page.getByTestId('frame').element();
/**
 * A missing element counts as lying at 0, 0 of the viewport, so a poll can retry instead of
 * throwing.
 */
const placeOf = (element: Element | null | undefined) => {
  const { left = 0, top = 0 } = element?.getBoundingClientRect() ?? {};
  const origin = frame().getBoundingClientRect();
  return { left: Math.round(left - origin.left), top: Math.round(top - origin.top) };
};
/**
 * Without an exact match, "A m1" would also find a text such as "A m10".
 */
const leftOf = (text: string) => placeOf(page.getByText(text, { exact: true }).element().closest('td')).left;

// At scroll position 100, B moves from 254 to 154 in both cases. Pinned, A stays at 54 beside the
// selection column and F at 603 - 200 = 403. Unpinned, they move along: 54 - 100 = -46 and 1054 -
// 100 = 954.
test.each([
  { width: 603, lefts: [54, 154, 403] },
  { width: 602, lefts: [-46, 154, 954] },
])('at $width px the outer columns stick only if the others have room', async ({ width, lefts }) => {
  await render(<Wide width={width} stickyColumns={{ first: 1, last: 1 }} />);
  const region = page.getByRole('region', { name: 'Machines' });
  await expect.element(region).toBeVisible();
  region.element().scrollLeft = 100;
  await expect.poll(() => ['A m1', 'B m1', 'F m1'].map(leftOf)).toEqual(lefts);
});

test('the head stays in view over its columns, and never covers the focused row', async () => {
  const table = createRef<TableHandle>();
  await render(<Wide ref={table} stickyHeader />);
  const copy = () => document.querySelector('[data-head-copy] th:nth-child(3)');
  await expect.element(page.getByRole('region')).toBeVisible();
  page.getByRole('region').element().scrollLeft = 100;
  frame().scrollTop = 400;
  await expect.poll(() => placeOf(copy())).toEqual({ left: 154, top: 0 });

  // No column is pinned here, so at 100 the 54px selection column was out of view.
  page.getByRole('region').element().scrollLeft = 0;
  await page.getByRole('checkbox', { name: 'Select Motor 13' }).click();
  // Repeats the key four times, moving the focus up towards the rows behind the head.
  await userEvent.keyboard('{ArrowUp>4/}');
  expect(placeOf(document.activeElement?.closest('tr')).top).toBeGreaterThanOrEqual(40);

  table.current?.scrollToTop();
  expect(frame().scrollTop).toBeLessThanOrEqual(1);
});
