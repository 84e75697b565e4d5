/*
 * Checks how closing a chart's popover affects the page around it: the first Escape must close
 * nothing but the popover, and the focus must end up where later keys are heard. The charts stand
 * in a wrapper that records Escape as a dialog would. The first two tests run for each kind of
 * chart in the table, the last for a pie alone.
 */
import type { ReactNode } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { AreaChart } from '../area/area-chart';
import { LineChart } from '../bar-and-line/mixed-line-bar-chart';
import { PieChart } from '../pie/pie-chart';

const data = [1, 2].map((x) => ({ x, y: 7 }));
/**
 * The rows exist only while a popover shows them, so a count of 0 means that it is closed.
 */
const popoverRows = () => document.querySelectorAll('[data-announced]').length;

const charts: [string, () => ReactNode][] = [
  ['an area chart', () => <AreaChart series={[{ type: 'area', title: 'Load', data }]} hideFilter />],
  ['a line chart', () => <LineChart series={[{ type: 'line', title: 'Load', data }]} hideFilter />],
  ['a pie', () => <PieChart data={[{ title: 'Load', value: 7 }]} hideFilter />],
];

const onEscape = vi.fn();
// The tests share this mock and expect exact call counts. `void` matters: `mockClear` returns the
// mock, and Vitest would call a returned function as cleanup.
beforeEach(() => void onEscape.mockClear());

/** Shows a chart in what hears Escape, like a dialog. */
function renderInside(chart: ReactNode) {
  return render(
    // biome-ignore lint/a11y/noStaticElementInteractions: it stands for a dialog.
    <div onKeyDown={({ key }) => key === 'Escape' && onEscape()}>{chart}</div>,
  );
}

test.each(charts)('Escape closes the popover of %s, and only then what is around', async (_, showChart) => {
  await renderInside(showChart());
  await userEvent.keyboard('{Tab}{Enter}');
  await expect.poll(popoverRows).toBeGreaterThan(0);
  await userEvent.keyboard('{Escape}');
  await expect.poll(popoverRows).toBe(0);
  expect(onEscape).not.toHaveBeenCalled();
  await userEvent.keyboard('{Escape}');
  expect(onEscape).toHaveBeenCalledOnce();
});

test.each(charts)(
  'Escape is still heard when the popover of %s has closed with the focus',
  async (_, showChart) => {
    await renderInside(
      <>
        {showChart()}
        <p>After</p>
      </>,
    );
    await page.getByRole('application').hover();
    await page.getByText('7', { exact: true }).last().click();
    await page.getByText('After').hover();
    // The popover went away with the focus inside it. Left on the body, the focus would be outside
    // the wrapper, and Escape would never bubble through it.
    await expect.element(page.getByRole('application')).toHaveFocus();
    await userEvent.keyboard('{Escape}');
    expect(onEscape).toHaveBeenCalledOnce();
  },
);

test('a press beside a chart takes the keys from it, so that the arrows scroll the page again', async () => {
  await renderInside(
    <>
      <PieChart data={[{ title: 'Load', value: 7 }]} hideFilter />
      <p>After</p>
    </>,
  );
  await page.getByRole('application').click();
  await expect.element(page.getByRole('dialog')).toBeVisible();
  await page.getByText('After').click();
  await expect.poll(popoverRows).toBe(0);
  // Unlike leaving by pointer, a press outside must not send the focus back to the plot.
  expect(document.activeElement).toBe(document.body);
});
