/*
 * Runs the pie chart in a real browser and checks keyboard and pointer use, changing data, missing
 * and zero values, and the fitting of labels. A shared helper renders the chart at a fixed width,
 * so that pointer positions can be counted from the pie's centre. The results are read from the
 * focused element's name and the announced popover rows, mostly by polling, as they change after
 * the event.
 */
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { PieChart } from './pie-chart';
import type { PieChartProps } from './pie-chart-props';

/**
 * The sum is 8, so Wear runs clockwise from the top to 225 degrees and Dirt fills the rest. The
 * zero between them has no segment.
 */
const data = [
  { title: 'Wear', value: 5 },
  { title: 'Nothing', value: 0 },
  { title: 'Dirt', value: 3 },
];
const i18nStrings = {
  detailsValue: 'Value',
  detailsPercentage: 'Share',
  detailPopoverDismissAriaLabel: 'Close',
};

/**
 * A width of 480 puts the centre at x = 240. The medium height with labels is 2 * (100 + 12 + 44)
 * = 312, so it lies at y = 156. The button gives the focus and the pointer somewhere to go outside
 * the chart.
 */
const chart = (props?: PieChartProps) => (
  <div style={{ width: 480 }}>
    <PieChart data={data} ariaLabel="Causes" i18nStrings={i18nStrings} hideFilter {...props} />
    <button type="button">After</button>
  </div>
);

const focusedName = () => document.activeElement?.getAttribute('aria-label');
/**
 * Key and value run together in the text, as in Value3.
 */
const popoverRows = () => [...document.querySelectorAll('[data-announced]')].map((row) => row.textContent);
/** So many px to the right of the pie's centre. Dirt lies to its left. */
const at = (x: number) => ({ position: { x: 240 + x, y: 156 } });
const plot = () => page.getByRole('application');

test('keys go round the drawn segments; a dismissed popover stays away though the focus comes back', async () => {
  await render(chart());
  await userEvent.keyboard('{Tab}{Enter}');
  await expect.poll(focusedName).toBe('Wear (5)');
  // Going back from the first segment wraps to the last one and skips the zero.
  await userEvent.keyboard('{ArrowLeft}');
  await expect.poll(focusedName).toBe('Dirt (3)');
  expect(popoverRows()).toEqual(['Value3', 'Share38%']);
  await userEvent.keyboard('{Enter}');
  await expect.poll(focusedName).toBe('Close');
  await userEvent.keyboard('{Escape}');
  await expect.poll(focusedName).toBe('Dirt (3)');
  expect(popoverRows()).toEqual([]);
});

test('pointing shows a segment, a press pins it, and a press outside lets go', async () => {
  await render(chart());
  await plot().hover(at(90));
  await expect.poll(popoverRows).toEqual(['Value5', 'Share63%']);
  await plot().click(at(-95));
  // This corner of the plot lies outside the pie, so an unpinned popover would have closed.
  await plot().hover({ position: { x: 2, y: 2 } });
  await expect.element(page.getByRole('dialog', { name: 'Dirt' })).toBeVisible();
  await page.getByRole('button', { name: 'After' }).click();
  await expect.poll(popoverRows).toEqual([]);
});

// The pinned popover takes the focus to its close button. When that disappears, the focus has to
// land on the plot and not get lost on the page.
test('a second press on a segment lets go of it and leaves the focus in the chart', async () => {
  await render(chart());
  await plot().click(at(-95));
  await expect.poll(focusedName).toBe('Close');
  await plot().click(at(-95));
  await expect.poll(focusedName).toBe('Causes');
  expect(popoverRows()).toEqual([]);
});

test('new data under a pinned segment leaves nothing dimmed or stuck', async () => {
  const { container, rerender } = await render(chart());
  await plot().click(at(-95));
  // The clone has equal values but new identities, so the pinned datum is no longer part of the
  // data.
  await rerender(chart({ data: structuredClone(data) }));
  expect(container.querySelector('[class*=dimmed]')).toBeNull();
  await plot().hover(at(90));
  await expect.poll(popoverRows).toEqual(['Value5', 'Share63%']);
});

// NaN counts as 0 in the sum, which stays 8, and Dirt keeps its 38%.
test('a missing value takes no other segment with it', async () => {
  await render(chart({ data: [...data, { title: 'Unknown', value: Number.NaN }] }));
  await plot().hover(at(-95));
  await expect.poll(popoverRows).toEqual(['Value3', 'Share38%']);
});

// Both cases draw nothing. The first has no entry filtered out and counts as empty; the second
// shows one of three and counts as no match.
test.each([
  ['only zeros', { data: data.slice(1, 2) }, 'Empty'],
  ['only zeros left by the filter', { visibleSegments: data.slice(1, 2) }, 'No match'],
])('with %s the chart says why there is no pie', async (_, props, text) => {
  await render(chart({ ...props, empty: 'Empty', noMatch: 'No match' }));
  await expect.element(page.getByText(text)).toBeVisible();
});

// A lone segment is a full circle, so its height is the diameter: 200 without labels, and 100 once
// a description makes the pie give way at this width.
test('a pie gives way to the texts of its labels, and only to these', async () => {
  const measure = () =>
    page.getByRole('button', { name: 'Wear (5)' }).element().getBoundingClientRect().height;
  const narrow = (props?: PieChartProps) => (
    <div style={{ width: 300 }}>
      <PieChart data={data.slice(0, 1)} hideFilter hideTitles {...props} />
    </div>
  );
  const { rerender } = await render(narrow());
  await expect.poll(measure).toBeGreaterThanOrEqual(200);
  await rerender(narrow({ segmentDescription: ({ value }) => `${value} units` }));
  await expect.poll(measure).toBeLessThan(150);
});

// The label of a full circle starts at the bottom and runs to the left, so the left edge is the
// one to check.
test('a long title is cut to the chart’s edge', async () => {
  await render(
    chart({
      data: [{ title: 'Loose foundation bolts after the rebuild of the hall', value: 1 }],
      hideLegend: true,
    }),
  );
  const label = page.getByText(/^Loose f.*…$/).element();
  expect(label.getBoundingClientRect().left).toBeGreaterThanOrEqual(
    plot().element().getBoundingClientRect().left - 1,
  );
});
