/*
 * Plays the events that a browser sends for a tap, a touch start, one mouse move and a click, on
 * three kinds of chart. Each tap must open nothing before its click and then show a popover with a
 * close button. `tap` returns the popover's heading as a number, which tells the places apart.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { AreaChart } from '../area/area-chart';
import { BarChart, LineChart } from '../bar-and-line/mixed-line-bar-chart';

const common = { height: 100, hideFilter: true, i18nStrings: { detailPopoverDismissAriaLabel: 'Close' } };
/**
 * Thirty points in 700 pixels lie less than 24 pixels apart, so a popover spans several of them.
 */
const data = Array.from({ length: 30 }, (_, x) => ({ x, y: 7 }));

test.each([
  ['an area chart', <AreaChart key="" {...common} series={[{ type: 'area', title: 'Load', data }]} />],
  ['a line chart', <LineChart key="" {...common} series={[{ type: 'line', title: 'Load', data }]} />],
  ['a bar chart', <BarChart key="" {...common} series={[{ type: 'bar', title: 'Load', data }]} />],
])('each tap on %s shows its own place, with a button to close it', async (_, chart) => {
  await render(<div style={{ width: 700 }}>{chart}</div>);
  const plot = page.getByRole('application').element();
  const popover = page.getByRole('dialog');
  const countRows = () => document.querySelectorAll('[data-announced]').length;

  async function tap(clientX: number) {
    const place = { bubbles: true, clientX, clientY: plot.getBoundingClientRect().top + 50 };
    const before = countRows();
    plot.dispatchEvent(new TouchEvent('touchstart', { bubbles: true }));
    plot.dispatchEvent(new MouseEvent('mousemove', place));
    // Gives a popover opened by the move a frame to appear, so that the count below would notice
    // it.
    await new Promise(requestAnimationFrame);
    // One that came before the press would lie under the finger, and take the press.
    expect(countRows()).toBe(before);
    plot.dispatchEvent(new MouseEvent('click', place));
    await expect.element(popover.getByRole('button', { name: 'Close' })).toBeVisible();
    return Number(popover.getByRole('heading').element().textContent);
  }

  const { left } = plot.getBoundingClientRect();
  const first = await tap(left + 50);
  expect(await tap(left + 50)).toBe(first);
  // Eight pixels is less than the margin of 12 in which mouse moves near a popover are ignored; a
  // tap has to count there all the same.
  const besidePopover = popover.element().getBoundingClientRect().right + 8;
  expect(await tap(besidePopover)).toBeGreaterThan(first + 3);
});
