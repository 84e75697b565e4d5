/*
 * Drives the chart in a real browser with keys, pointer and hand-made taps, then reads back the
 * label of the focused element, the rows of the popover and what the callbacks were told. `show`
 * renders the same three series for each test, which changes only the props that it is about. An
 * update can land later than the action that caused it, so tests poll for its first sign before
 * they read anything else at once.
 */
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { AreaChart } from './area-chart';
import type { AreaChartProps } from './area-chart-props';
import type { AreaChartSeries } from './rules/series';

/**
 * The totals at x 1, 2 and 3 are 10.1, 20.1 and 30.1, because a threshold adds nothing. With 100
 * pixels for the domain 0 to 50, a unit is 2 pixels high, so the threshold at 5 lies at y 90 and
 * the total of 20.1 at about y 60.
 */
const series: AreaChartSeries<number>[] = [
  { type: 'area', title: 'Low', data: [1, 2, 3].map((x) => ({ x, y: 10 * x })) },
  { type: 'area', title: 'High', data: [1, 2, 3].map((x) => ({ x, y: 0.1 })) },
  { type: 'threshold', title: 'Limit', y: 5 },
];
const i18nStrings = {
  filterLabel: 'Series',
  legendAriaLabel: 'Legend',
  detailPopoverDismissAriaLabel: 'Close',
  detailTotalLabel: 'Total',
};

/**
 * The button after the chart gives the tests something to press outside it.
 */
function show(props: AreaChartProps<number> = {}, dir = 'ltr') {
  const chart = (changed: AreaChartProps<number>) => (
    <div dir={dir} style={{ width: 360 }}>
      <AreaChart
        series={series}
        height={100}
        yDomain={[0, 50]}
        ariaLabel="Chart"
        hideFilter
        i18nStrings={i18nStrings}
        {...changed}
      />
      <button type="button">After</button>
    </div>
  );
  const shown = render(chart(props));
  return {
    // Starts from the defaults above and not from the props shown last, so `rerender({})` takes an
    // earlier change back.
    rerender: async (changed: AreaChartProps<number>) => (await shown).rerender(chart(changed)),
    shown,
  };
}

const plot = () => page.getByRole('application');
/** What the chart's popover says, row by row. */
const rows = () => [...document.querySelectorAll('[data-announced]')].map((row) => row.textContent);
/**
 * Null when the focused element has no label of its own, which the steps below expect while all
 * series at an x are highlighted together.
 */
const focusedName = () => document.activeElement?.getAttribute('aria-label');

test.each([
  ['ltr', 'ArrowRight', 'ArrowLeft'],
  ['rtl', 'ArrowLeft', 'ArrowRight'],
])('keys reach every point and its total, %s', async (dir, forward, back) => {
  await show({}, dir).shown;
  // Each step is a key, the expected name and, where it matters, the expected rows. Going up at x
  // 1 starts at the lowest edge: the threshold at 5, then Low at 10. At x 2, High at 20.1 is the
  // top, so one more step up means all series again, and a step down from there returns to High.
  // Going forward from x 3 comes round to x 1. From right to left the chart is entered at its
  // right end, so both directions expect the same rows.
  const steps = [
    ['Tab', 'Chart', []],
    ['ArrowDown', null, ['Low10', 'High0.1', 'Limit5', 'Total10.1']],
    ['ArrowUp', 'Limit 1 5, Total 10.1'],
    ['ArrowUp', 'Low 1 10, Total 10.1'],
    [forward, 'Low 2 20, Total 20.1'],
    ['ArrowUp', 'High 2 0.1, Total 20.1'],
    ['ArrowUp', null],
    ['ArrowDown', 'High 2 0.1, Total 20.1'],
    [forward, 'High 3 0.1, Total 30.1'],
    [forward, 'High 1 0.1, Total 10.1'],
    [back, 'High 3 0.1, Total 30.1'],
    ['Escape', null, []],
    [forward, null, ['Low10', 'High0.1', 'Limit5', 'Total10.1']],
  ] as const;
  for (const [key, name, popover] of steps) {
    await userEvent.keyboard(`{${key}}`);
    await expect.poll(focusedName).toBe(name);
    // An empty list is truthy, so `[]` does check that no rows are left, while a step without a
    // third entry skips the check.
    if (popover) await expect.poll(rows).toEqual(popover);
  }
});

test('Enter pins the popover, and its button closes it and gives the focus back to the point', async () => {
  await show().shown;
  // The first Enter goes into the chart at x 1 with all series, ArrowUp leads to the lowest one,
  // Limit, and the second Enter pins the popover there.
  await userEvent.keyboard('{Tab}{Enter}{ArrowUp}{Enter}');
  await expect.element(page.getByRole('button', { name: 'Close' })).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.poll(focusedName).toBe('Limit 1 5, Total 10.1');
  expect(rows()).toEqual([]);
  // The highlight has outlasted the closing, so the key moves on from Limit at x 1 to Limit at x 2
  // and does not enter the chart anew.
  await userEvent.keyboard('{ArrowRight}');
  await expect.poll(focusedName).toBe('Limit 2 5, Total 20.1');
  expect(rows()).toContain('Total20.1');
});

test('the pointer means a point when it is near, draws no axis anew, and a press keeps what it shows', async () => {
  const onHighlightChange = vi.fn();
  const yTickFormatter = vi.fn(String);
  // The total has a formatter of its own here. Without it the total would fall back on
  // `yTickFormatter`, and a call of that could no longer be blamed on the axis.
  await show({ onHighlightChange, yTickFormatter, detailTotalFormatter: (total) => `${total} kW` }).shown;
  const middle = plot().element().getBoundingClientRect().width / 2;
  // The point of Limit at x 2 is 3 pixels away across and 2 down, both less than the hit radius of
  // 6.
  await plot().hover({ position: { x: middle - 3, y: 88 } });
  await expect.poll(() => onHighlightChange.mock.lastCall?.[0].detail.highlightedSeries).toBe(series[2]);
  // By now the chart has measured its room.
  yTickFormatter.mockClear();
  // Now 10 pixels across is too far to hit a point, but x 2 is still the nearest, so the popover
  // shows all series there.
  await plot().hover({ position: { x: middle - 10, y: 20 } });
  await expect.poll(() => onHighlightChange.mock.lastCall?.[0].detail.highlightedSeries).toBeNull();
  expect(rows()).toContain('Total20.1 kW');
  expect(yTickFormatter).not.toHaveBeenCalled();

  await plot().click({ position: { x: middle - 10, y: 20 } });
  // This place is nearest to x 1, whose total is 10.1. The popover must stay at 20.1, as the click
  // has pinned it.
  await plot().hover({ position: { x: 1, y: 20 } });
  await expect.element(page.getByRole('dialog').getByText('20.1 kW')).toBeVisible();
  await page.getByRole('button', { name: 'After' }).click();
  await expect.poll(rows).toEqual([]);
});

test('a tap means its own place, not that of the tap before', async () => {
  await show().shown;
  const { left, top, width } = plot().element().getBoundingClientRect();
  // A touch screen moves the pointer and presses within one frame.
  function tap(share: number) {
    // A share of 0 is the left end of the plot, nearest to x 1, and a share of 1 is the right end,
    // nearest to x 3.
    const place = { bubbles: true, clientX: left + share * width, clientY: top + 5 };
    for (const type of ['mousemove', 'mousedown', 'click']) {
      plot().element().dispatchEvent(new MouseEvent(type, place));
    }
  }
  tap(0);
  await expect.element(page.getByRole('dialog', { name: '1' })).toBeVisible();
  // With a popover pinned at x 1, this tap only unpins it and shows x 3, so there is a heading but
  // no dialog. The next tap pins again.
  tap(1);
  await expect.element(page.getByRole('heading', { name: '3' })).toBeVisible();
  expect(page.getByRole('dialog').elements()).toEqual([]);
  tap(0);
  await expect.element(page.getByRole('dialog', { name: '1' })).toBeVisible();
});

test('a pinned popover closes with its place, also while the chart loads, and then the pointer is heard', async () => {
  const { rerender, shown } = show();
  await shown;
  const middle = () => ({ position: { x: plot().element().getBoundingClientRect().width / 2, y: 20 } });
  // The first change leaves x 2 outside the domain, the second puts the chart into its loading
  // state.
  const others = [{ xDomain: [0, 1] as const }, { statusType: 'loading' as const }];
  for (const other of others) {
    await plot().click(middle());
    await expect.element(page.getByRole('dialog', { name: '2' })).toBeVisible();
    await rerender(other);
    // Bringing the place back must not bring the popover back with it.
    await rerender({});
    expect(rows()).toEqual([]);
    await plot().hover({ position: { x: 1, y: 20 } });
    await expect.poll(rows).toContain('Low10');
  }
});

test('series that have gone leave the choice, and the owner is told', async () => {
  const onFilterChange = vi.fn();
  const { rerender } = show({ onFilterChange, hideFilter: false });
  await page.getByRole('button', { name: 'Series' }).click();
  // All series are chosen at the start, so this click takes Limit out.
  await page.getByRole('option', { name: 'Limit' }).click();
  await userEvent.keyboard('{Escape}');
  await rerender({ onFilterChange, hideFilter: false, series: series.slice(1) });
  // The first call is the user's choice of Low and High. The second comes from the chart once Low
  // is gone and leaves High alone.
  await expect
    .poll(() => onFilterChange.mock.calls.map(([event]) => event.detail.visibleSeries))
    .toEqual([series.slice(0, 2), [series[1]]]);
  await expect.element(page.getByRole('button', { name: 'High' })).toBeVisible();
  // Limit is still among the series, but losing Low must not undo the choice that left it out.
  expect(page.getByRole('button', { name: 'Limit' }).elements()).toEqual([]);
});
