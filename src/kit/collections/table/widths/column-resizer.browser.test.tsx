/*
 * Resizes a column by keyboard and by pointer, and checks both the widths on the page and the one
 * report at the end. Both tests use the same table, three columns of 200 px with a least width of
 * 180 in a box of 800, and work on the middle one. Moves of the pointer are sent as made-up events
 * to the document, since a drag goes on outside the handle.
 */
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { machineColumns, makeMachines } from '../../fixture-machines';
import { Table } from '../table';

async function showResizable() {
  const onChange = vi.fn();
  const columns = machineColumns.map((column) => ({ ...column, width: 200, minWidth: 180 }));
  await render(
    <div style={{ inlineSize: 800 }}>
      <Table
        resizableColumns
        items={makeMachines(2)}
        columnDefinitions={columns}
        onColumnWidthsChange={({ detail }) => onChange(detail.widths)}
      />
    </div>,
  );
  // The mock receives the bare list of widths, so its calls can be compared directly.
  return onChange;
}

const handle = page.getByRole('button', { name: 'Hall' });
const readWidths = () =>
  [...document.querySelectorAll<HTMLElement>('thead th')].map((cell) => cell.offsetWidth);
/**
 * The button stays at its default of 0, the main one, which the handle insists on. `dispatchEvent`
 * returns true unless the event is cancelled.
 */
const point = (target: EventTarget, type: string, clientX: number) =>
  target.dispatchEvent(new PointerEvent(type, { bubbles: true, clientX }));

test('the keyboard resizes down to the least width and reports when it leaves; the last column takes the rest', async () => {
  const onChange = await showResizable();
  await handle.click();
  await userEvent.keyboard('{ArrowRight}');
  // One step adds 10 px. The last column fills the box: 800 - 200 - 210 = 390.
  expect(readWidths()).toEqual([200, 210, 390]);
  // Five repeats would lead from 210 to 160, but the width stops at 180.
  await userEvent.keyboard('{ArrowLeft>5/}');
  await expect.element(page.getByRole('separator')).toHaveAttribute('aria-valuenow', '180');
  expect(onChange).not.toHaveBeenCalled();

  await userEvent.keyboard('{Escape}');
  await expect.element(handle).toHaveFocus();
  // A single report, made on leaving. The last column is given with its stored 200, not with the
  // wider space it fills on the page.
  expect(onChange.mock.calls).toEqual([[[200, 180, 200]]]);
});

test('a column follows the pointer, and grows on while that is beyond the end', async () => {
  const onChange = await showResizable();
  const start = handle.element().getBoundingClientRect().right;
  point(handle.element(), 'pointerdown', start);
  // Sends the move again with each poll, because the drag is followed from an effect and the first
  // move may come too early to be heard.
  await expect.poll(() => point(document, 'pointermove', start + 50) && readWidths()[1]).toBe(250);

  // The column ends 400 px into the box, so this point lies 200 px outside it. The width then
  // grows in steps without further moves.
  point(document, 'pointermove', start + 600);
  await expect.poll(() => readWidths()[1]).toBeGreaterThan(270);
  point(document, 'pointerup', start + 100);
  // The release decides the final width, 200 + 100, whatever the column had grown to.
  expect(onChange.mock.calls).toEqual([[[200, 300, 200]]]);

  // A browser ends a drag on the handle with a click. The width has changed since the press, so
  // this mustn't start the keyboard mode, and the arrow key after it does nothing.
  handle.element().dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1 }));
  await userEvent.keyboard('{ArrowRight}');
  expect(readWidths()[1]).toBe(300);
});
