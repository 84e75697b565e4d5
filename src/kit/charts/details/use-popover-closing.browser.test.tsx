import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { AreaChart } from '../area/area-chart';
import { LineChart } from '../bar-and-line/mixed-line-bar-chart';
import { PieChart } from '../pie/pie-chart';

const data = [1, 2].map((x) => ({ x, y: 7 }));
const popoverRows = () => document.querySelectorAll('[data-announced]').length;

test.each([
  ['an area chart', () => <AreaChart series={[{ type: 'area', title: 'Load', data }]} hideFilter />],
  ['a line chart', () => <LineChart series={[{ type: 'line', title: 'Load', data }]} hideFilter />],
  ['a pie', () => <PieChart data={[{ title: 'Load', value: 7 }]} hideFilter />],
])('Escape closes the popover of %s, and only then what is around the chart', async (_, showChart) => {
  const onEscape = vi.fn();
  await render(
    // biome-ignore lint/a11y/noStaticElementInteractions: it stands for a dialog.
    <div onKeyDown={({ key }) => key === 'Escape' && onEscape()}>{showChart()}</div>,
  );
  await userEvent.keyboard('{Tab}{Enter}');
  await expect.poll(popoverRows).toBeGreaterThan(0);
  await userEvent.keyboard('{Escape}');
  await expect.poll(popoverRows).toBe(0);
  expect(onEscape).not.toHaveBeenCalled();
  await userEvent.keyboard('{Escape}');
  expect(onEscape).toHaveBeenCalledOnce();
});
