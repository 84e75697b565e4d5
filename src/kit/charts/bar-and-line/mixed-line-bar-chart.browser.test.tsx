/*
 * Drives the charts in a real browser with keys, pointer and new props, and reads the outcome from
 * the DOM: the label of the focused element, the announced rows of the popover, and the class that
 * dims a line. The tests share two small data sets, one of bars by day and one of lines by number,
 * and vary them through props. Most checks poll, because focus and popover follow an input only
 * after the chart has drawn again.
 */
import type { ReactNode } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { BarChart, LineChart, MixedLineBarChart } from './mixed-line-bar-chart';
import type { ChartSeries } from './rules/series';

const common = {
  height: 100,
  ariaLabel: 'Chart',
  i18nStrings: { filterLabel: 'Series', legendAriaLabel: 'Legend', detailPopoverDismissAriaLabel: 'Close' },
};
/**
 * Months count from 0, so 5 is June.
 */
const day = (date: number) => new Date(2025, 5, date);
/**
 * The values tell series and day apart: Pumps has 1 and 3, Fans 2 and 4. June 2 has no bar, though
 * the domain below includes it.
 */
const bars: ChartSeries<Date>[] = ['Pumps', 'Fans'].map((title, index) => ({
  type: 'bar',
  title,
  data: [1, 3].map((date) => ({ x: day(date), y: date + index })),
}));
const barChart = {
  ...common,
  series: bars,
  xDomain: [1, 2, 3].map(day),
  xTickFormatter: (x: Date) => `June ${x.getDate()}`,
};
/**
 * At x -1, 0 and 1, L1 has 19, 20, 21 and L2 has 69, 70, 71. The 0 in the middle shows whether it
 * is wrongly taken for no value.
 */
const lines: ChartSeries<number>[] = [20, 70].map((y, index) => ({
  type: 'line',
  title: `L${index + 1}`,
  data: [-1, 0, 1].map((x) => ({ x, y: y + x })),
}));
const lineChart = { ...common, series: lines, yDomain: [0, 100], hideFilter: true } as const;

/**
 * The fixed width keeps pointer positions steady, and the button gives Tab and clicks a place to
 * go outside the chart.
 */
function show(chart: ReactNode, dir = 'ltr') {
  return render(
    <div dir={dir} style={{ width: 360 }}>
      {chart}
      <button type="button">After</button>
    </div>,
  );
}

const plot = () => page.getByRole('application');
const focusedName = () => document.activeElement?.getAttribute('aria-label');
/**
 * Title and value run together in a row's text: 'L270' is L2 with 70.
 */
const popoverRows = () => [...document.querySelectorAll('[data-announced]')].map((row) => row.textContent);

/**
 * Each step starts where the one before ended. A null name stands for a focused element without an
 * aria-label.
 */
async function expectSteps(steps: ReadonlyArray<[key: string, name: string | null]>) {
  for (const [key, name] of steps) {
    await userEvent.keyboard(`{${key}}`);
    await expect.poll(focusedName).toBe(name);
  }
}

test('keys lead from day to day past one without data, and each is read out, also after Escape', async () => {
  await show(<BarChart {...barChart} hideFilter />);
  // The arrows skip June 2, which has no data, and go round from June 3 to June 1. Enter pins the
  // popover and puts focus on its close button; Escape hands focus back to the group it came from.
  await expectSteps([
    ['Tab', 'Chart'],
    ['ArrowDown', 'June 1, Pumps 1, Fans 2'],
    ['ArrowRight', 'June 3, Pumps 3, Fans 4'],
    ['ArrowRight', 'June 1, Pumps 1, Fans 2'],
    ['Enter', 'Close'],
    ['Escape', 'June 1, Pumps 1, Fans 2'],
  ]);
  // The popover is gone although its group still has the focus.
  await expect.poll(popoverRows).toEqual([]);
  expect(focusedName()).toBe('June 1, Pumps 1, Fans 2');
  await userEvent.tab();
  await expect.element(page.getByRole('button', { name: 'Pumps' })).toHaveFocus();
});

test('right to left, Left leads to the later day; a line before the bars does not keep the keys from them', async () => {
  // The line has its one value on June 2, where the bars have none, which makes that day a stop as
  // well.
  const series: ChartSeries<Date>[] = [{ type: 'line', title: 'Mean', data: [{ x: day(2), y: 9 }] }, ...bars];
  await show(<BarChart {...barChart} series={series} hideFilter />, 'rtl');
  // Enter begins at June 1. Later days lie further left here, so two presses of ArrowLeft lead
  // over June 2 to June 3.
  await userEvent.keyboard('{Tab}{Enter}');
  await expectSteps([
    ['ArrowLeft', 'June 2, Mean 9'],
    ['ArrowLeft', 'June 3, Pumps 3, Fans 4'],
  ]);
});

test('Down goes through the lines at the same x, also at 0, and back to all of them', async () => {
  const { container } = await show(<LineChart {...lineChart} />);
  // Enter begins at the first x, -1, and ArrowRight moves on to 0.
  await userEvent.keyboard('{Tab}{Enter}{ArrowRight}');
  // ArrowRight stays on the same line, from L2 at 0 to L2 at 1. ArrowDown past the last line comes
  // back to all of them, and their marker has no label, hence null.
  await expectSteps([
    ['ArrowDown', '0, L1 20'],
    ['ArrowDown', '0, L2 70'],
    ['ArrowRight', '1, L2 71'],
    ['ArrowDown', null],
  ]);
  // With all lines marked, the text is found in the live region beside the plot instead of on the
  // focused element.
  await expect
    .poll(() => container.querySelector('svg + * [aria-live]')?.textContent)
    .toBe('1, L1 21, L2 71');
});

test('new data for the line on which the keys stand does not stop them', async () => {
  const { rerender } = await render(<LineChart {...lineChart} />);
  await userEvent.keyboard('{Tab}{Enter}{ArrowDown}');
  await expect.poll(focusedName).toBe('-1, L1 19');
  // The copies are equal but are new objects, so a point remembered by its old series matches none
  // of them. The next ArrowRight then marks all lines at 0, and ArrowDown goes to the first.
  await rerender(<LineChart {...lineChart} series={lines.map((line) => ({ ...line }))} />);
  await expectSteps([
    ['ArrowRight', null],
    ['ArrowDown', '0, L1 20'],
  ]);
});

test('the pointer means a point when it is near, else all series there; a click pins, a press outside ends it', async () => {
  const onHighlightChange = vi.fn();
  await show(
    <LineChart
      {...lineChart}
      detailPopoverFooter={(x) => `Footer ${x}`}
      onHighlightChange={onHighlightChange}
    />,
  );
  // The x values run from -1 to 1, so the middle is 0. On a scale of 0 to 100 over a height of
  // 100, the 70 of L2 lies 30 from the top. A pointer 4 pixels off still means that point; at 8 it
  // means all series.
  const x = plot().element().getBoundingClientRect().width / 2;
  await plot().hover({ position: { x: x - 4, y: 30 } });
  await expect.poll(popoverRows).toEqual(['L270']);
  await plot().hover({ position: { x: x - 8, y: 30 } });
  await expect.poll(popoverRows).toEqual(['L120', 'L270']);
  // One report for each change: L2 when its point is hit, then null when no single series is
  // meant.
  expect(onHighlightChange.mock.calls.map(([event]) => event.detail.highlightedSeries)).toEqual([
    lines[1],
    null,
  ]);

  // Once pinned, the popover stays at 0 while the pointer moves to a corner. Only the press
  // outside closes it.
  await plot().click({ position: { x: x - 8, y: 30 } });
  await plot().hover({ position: { x: 1, y: 1 } });
  await expect.element(page.getByRole('dialog').getByText('Footer 0')).toBeVisible();
  await page.getByRole('button', { name: 'After' }).click();
  await expect.poll(popoverRows).toEqual([]);
});

test('presses beside the bars do not make the chart deaf to the pointer', async () => {
  await show(<BarChart {...barChart} hideFilter />);
  const width = plot().element().getBoundingClientRect().width;
  // The left edge lies beside the first group of bars, so neither of the two presses may open or
  // pin anything.
  await plot().dblClick({ position: { x: 1, y: 50 } });
  expect(popoverRows()).toEqual([]);
  // Three days share the width, so a sixth of it is the middle of the first: with 300, that day
  // covers 0 to 100 and the pointer is at 50.
  await plot().hover({ position: { x: width / 6, y: 50 } });
  await expect.poll(popoverRows).toEqual(['Pumps1', 'Fans2']);
});

test('a pinned popover shows the new values of its day, and an expanded row is read with its items', async () => {
  const chart = (series: ChartSeries<Date>[]) => (
    <BarChart
      {...barChart}
      series={series}
      hideFilter
      detailPopoverSeriesContent={({ y }) => ({ expandable: true, subItems: [{ key: 'Hall', value: y }] })}
    />
  );
  const { rerender } = await render(chart(bars));
  // The first Enter highlights June 1 and the second pins it.
  await userEvent.keyboard('{Tab}{Enter}{Enter}');
  // While pinned, Pumps goes from 1 to 8 and Fans disappears. The label must follow, and includes
  // the item Hall once the row is expanded.
  await rerender(chart([{ type: 'bar', title: 'Pumps', data: [{ x: day(1), y: 8 }] }]));
  await page.getByRole('dialog').getByRole('button', { name: 'Pumps' }).click();
  await expect
    .poll(() => document.querySelector('rect[role=button]')?.getAttribute('aria-label'))
    .toBe('June 1, Pumps 8, Hall 8');
});

test('a pinned popover closes when its day leaves the data, and stays closed when that comes back', async () => {
  // The text field gives focus a place outside the chart, to show later that the chart doesn't
  // take it back.
  const chart = (xDomain: Date[]) => (
    <>
      <BarChart {...barChart} hideFilter xDomain={xDomain} />
      <input aria-label="Note" />
    </>
  );
  const { rerender } = await render(chart(barChart.xDomain));
  await userEvent.keyboard('{Tab}{Enter}{Enter}');
  await expect.poll(focusedName).toBe('Close');
  // June 1 leaves the domain while its popover is pinned. The close button goes with it, so focus
  // has to return to the chart itself.
  await rerender(chart([day(3)]));
  await expect.poll(focusedName).toBe('Chart');
  await expectSteps([['ArrowRight', 'June 3, Pumps 3, Fans 4']]);
  const note = page.getByRole('textbox', { name: 'Note' });
  await note.click();
  // June 1 is back, but it was closed and not merely out of sight: focus stays in the field and no
  // popover appears.
  await rerender(chart(barChart.xDomain));
  await expect.element(note).toHaveFocus();
  expect(popoverRows()).toEqual([]);
});

test('what was pointed at before the chart loads anew dims nothing after it', async () => {
  const { container, rerender } = await render(<LineChart {...lineChart} />);
  // This spot is the point of L2 at 0, so the other line is dimmed.
  await plot().hover({ position: { x: plot().element().getBoundingClientRect().width / 2, y: 30 } });
  await expect.poll(() => container.querySelector('[class*=dimmed]')).not.toBeNull();
  // The test sends no pointer event between these renders, so the highlight has to end with the
  // loading itself.
  await rerender(<LineChart {...lineChart} statusType="loading" />);
  await rerender(<LineChart {...lineChart} />);
  await expect.element(plot()).toBeVisible();
  expect(container.querySelector('[class*=dimmed]')).toBeNull();
});

test.each([
  ['chart', plot],
  ['legend', () => page.getByRole('button', { name: 'L2' })],
])('a mouse that has left the %s before anything was drawn leaves no line pale', async (_, locate) => {
  const { container } = await show(<LineChart {...lineChart} />);
  await expect.element(locate()).toBeVisible();
  const { left, top, width } = locate().element().getBoundingClientRect();
  const place = { clientX: left + width / 2, clientY: top + 30, bubbles: true };
  // Sent in one go without waiting, so the mouse has come and gone before the browser can draw a
  // frame.
  for (const event of ['mouseover', 'mousemove', 'mouseout'])
    locate().element().dispatchEvent(new MouseEvent(event, place));
  // A poll would pass at once, as nothing is dimmed yet. The fixed wait gives a late highlight
  // time to show.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(container.querySelector('[class*=dimmed]')).toBeNull();
});

test('with its bars hidden, a horizontal chart marks the row that is pointed at', async () => {
  // Four categories share a height of 100, about 25 each, so a pointer at y 88 is in the row of D,
  // where Mean is 3. Pumps is hidden, yet the x values still run downwards.
  const series: ChartSeries<string>[] = [
    { type: 'line', title: 'Mean', data: ['A', 'B', 'C', 'D'].map((x, y) => ({ x, y })) },
    { type: 'bar', title: 'Pumps', data: [{ x: 'A', y: 9 }] },
  ];
  const { container } = await show(
    <MixedLineBarChart
      {...common}
      series={series}
      visibleSeries={series.slice(0, 1)}
      onFilterChange={() => {}}
      xScaleType="categorical"
      horizontalBars
      hideFilter
    />,
  );
  await plot().hover({ position: { x: 200, y: 88 } });
  await expect.poll(popoverRows).toEqual(['Mean3']);
  const { left, top } = plot().element().getBoundingClientRect();
  const marker = container.querySelector('line[class*=marker]')?.getBoundingClientRect();
  expect(marker?.left).toBeCloseTo(left);
  // With 0 digits the check allows less than half a pixel to either side of 87.
  expect((marker?.top ?? 0) - top).toBeCloseTo(87, 0);
});

test('the filter reports in the order of the series, and says so when it hides everything', async () => {
  const onFilterChange = vi.fn();
  await show(<BarChart {...barChart} noMatch="No match" empty="Empty" onFilterChange={onFilterChange} />);
  await page.getByRole('button', { name: 'Series' }).click();
  const toggle = (name: string) => page.getByRole('option', { name }).click();
  // Fans is switched on again before Pumps, yet the last report must list Pumps first, as the
  // series do. With both off, the text is that for no match and not the one for no data.
  await toggle('Pumps');
  await toggle('Fans');
  await expect.element(page.getByText('No match')).toBeInTheDocument();
  await toggle('Fans');
  await toggle('Pumps');
  expect(onFilterChange.mock.lastCall?.[0].detail.visibleSeries).toEqual(bars);
});

test('the legend is one tab stop whose arrows go round, and leaving it ends the highlight', async () => {
  await show(<LineChart {...lineChart} />);
  // The second Tab enters the legend at L1, and ArrowLeft goes round from there to the last, L2.
  await userEvent.keyboard('{Tab}{Tab}{ArrowLeft}');
  await expect.element(page.getByRole('button', { name: 'L2', pressed: true })).toHaveFocus();
  // One Tab from L2 reaches the button after the chart, so the legend's items are not tab stops of
  // their own.
  await userEvent.tab();
  await expect.element(page.getByRole('button', { name: 'After' })).toHaveFocus();
  expect(page.getByRole('button', { pressed: true }).elements()).toEqual([]);
});

test('a failure stands in place of the chart, with a way to try again', async () => {
  const onRecoveryClick = vi.fn();
  await show(
    <BarChart
      {...barChart}
      statusType="error"
      errorText="Failed"
      recoveryText="Retry"
      onRecoveryClick={onRecoveryClick}
    />,
  );
  await page.getByRole('button', { name: 'Retry' }).click();
  expect(onRecoveryClick).toHaveBeenCalledOnce();
  expect(plot().elements()).toEqual([]);
});

test('a chart follows its parent down in size; its labels never touch, and counts get no fractions', async () => {
  // Thirty days are too many to label each within 300 pixels, and a constant 2 invites ticks such
  // as 0.5.
  const month: ChartSeries<Date>[] = [
    {
      type: 'bar',
      title: 'Pumps',
      data: Array.from({ length: 30 }, (_, index) => ({ x: day(index + 1), y: 2 })),
    },
  ];
  const chart = (width: number, height: number) => (
    <div style={{ width, height }}>
      <BarChart {...barChart} series={month} xDomain={undefined} fitHeight hideFilter hideLegend />
    </div>
  );
  // Drawn large first, because shrinking is the harder way: content that kept its first size would
  // hold its box open.
  const { container, rerender } = await render(chart(900, 600));
  await rerender(chart(300, 300));
  await expect.poll(() => plot().element().getBoundingClientRect().height).toBeLessThan(300);
  const [values, days] = [...container.querySelectorAll('[role=list]')].map((axis) => [
    ...axis.querySelectorAll('[role=listitem] text'),
  ]);
  expect(values?.map((label) => label.textContent)).toEqual(['0', '1', '2']);
  // Left and right edges in the order of the labels. They are already sorted when no label reaches
  // into the next: 0, 30, 40, 70 passes, while 0, 45, 40, 70 does not.
  const edges =
    days?.flatMap((label) => [label.getBoundingClientRect().left, label.getBoundingClientRect().right]) ?? [];
  // Two edges a label, so this asks for at least three labels. Without it, an empty list would
  // pass the next check.
  expect(edges.length).toBeGreaterThan(4);
  expect(edges).toEqual(edges.toSorted((a, b) => a - b));
});
