/*
 * Measures how long the chart takes to mount, draw all its series, take in a poll and follow the
 * pointer, at three sizes of data. measureCharts switches newCharts on and then runs measureChart
 * once for each size. Within a run the steps build on one another: the later figures count on the
 * series that the clicks have switched on.
 */
import '#src/i18n/set-up';
import { FixtureProviders } from '#src/context/fixture-program';
import { type Figure, measureChange, mountMeasured } from '#src/shared/benchmark';
import { addFlags } from '#src/store/slices/feature-flags';
import { getStore } from '#src/store/store';
import { allChartFeatures, type MeasurementData, type MeasurementPoint } from '../data/measurement-data';
import { unitLengths } from '../range/measurement-range';
import { MeasurementChart } from './measurement-chart';

const width = 1200;
const range = { type: 'relative', amount: 2, unit: 'week' } as const;
/** The most that a load reads. */
const fullLoad = 15_000;

export default async function measureCharts(): Promise<Figure[]> {
  // Has to precede the first mount: without the flag rmsVelocity offers two features instead of
  // seven, and the check of the series throws.
  (await getStore()).dispatch(addFlags({ accountId: '', featureFlags: ['newCharts'] }));
  const figures: Figure[] = [];
  for (const count of [500, fullLoad, 150_000]) figures.push(...(await measureChart(count)));
  return figures;
}

async function measureChart(count: number): Promise<Figure[]> {
  const loaded = chartOf(sampleData(count));
  // Sampled again for a new measurements array, as the same data would leave the memoized layout
  // untouched.
  const polled = chartOf(sampleData(count));
  const { time: mount, container, render, unmount } = mountMeasured(loaded);

  // The main series is visible from the start, so this switches on the six others. The node list
  // is static: a pill stays in it after it has become pressed.
  for (const pill of container.querySelectorAll<HTMLElement>('[aria-pressed="false"]')) {
    measureChange(() => pill.click());
  }
  if (container.querySelectorAll('[data-cy$="-series"]').length !== 7) throw new Error('Series are missing.');
  // Without loaded data there is no layout, so the drawing goes, but the component and its visible
  // features stay. The next render draws all seven series anew.
  render(chartOf({ ...sampleData(0), isLoaded: false }));
  const draw = await untilShown(() => render(loaded));
  const poll = await untilShown(() => render(polled));

  const step = await measurePointerStep(container.querySelector('[data-cy="chart-plot"]') as Element);
  unmount();

  const points = `${count.toLocaleString('en-US')} points`;
  // The largest size is only reported; its pointer step alone has a limit.
  const limit = count <= fullLoad ? 100 : undefined;
  return [
    { name: `${points}: mount with the main series`, value: mount, limit },
    { name: `${points}: draw seven series, up to the next frame`, value: draw, limit },
    { name: `${points}: next poll, up to the next frame`, value: poll, limit },
    { name: `${points}: pointer step`, value: step, limit: 16 },
  ];
}

function chartOf(data: MeasurementData) {
  return (
    <FixtureProviders>
      <div style={{ width }}>
        <MeasurementChart
          feature="rmsVelocity"
          data={data}
          measurementsRange={range}
          retryClicked={() => {}}
        />
      </div>
    </FixtureProviders>
  );
}

/** Noise is the hardest to draw: every pixel column keeps four points. */
function sampleData(count: number): MeasurementData {
  const duration = range.amount * unitLengths[range.unit];
  const start = Date.now() - duration;
  const measurements = Array.from({ length: count }, (_, index) => {
    // Times rise with the index, as the search for the nearest row needs. The last point lies one
    // step before now.
    const row: MeasurementPoint = { Timestamp: start + Math.round((index * duration) / count) };
    for (const [order, feature] of allChartFeatures.entries()) {
      // Each feature lies a third above the one before it, on a wave of about one and a half turns
      // (9 radians), with noise of up to 1.
      row[feature] = 1 + order / 3 + Math.sin((9 * index) / count) + Math.random();
    }
    return row;
  });
  return { measurements, transitions: [], isLoaded: true, errorLoading: false };
}

/** From the start of one frame to the end of the next one's work. */
async function untilShown(change: () => void): Promise<number> {
  // The animation callback runs before its frame is painted; the timeout in it lets that work
  // finish first.
  const frame = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
  await frame();
  const start = performance.now();
  change();
  await frame();
  return performance.now() - start;
}

/** From a move until the tooltip has its new place. */
async function measurePointerStep(plot: Element): Promise<number> {
  const steps = 100;
  const start = performance.now();
  for (let step = 1; step <= steps; step++) {
    // The observer is in place before the event goes out, so it can't miss the change. Each move
    // has to change the DOM, or the promise stays open: clientX runs from 110 to 1,100 in steps of
    // ten pixels.
    await new Promise((resolve) => {
      const observer = new MutationObserver(() => resolve(observer.disconnect()));
      observer.observe(plot, { subtree: true, childList: true, attributes: true });
      plot.dispatchEvent(new PointerEvent('pointermove', { clientX: 100 + 10 * step, bubbles: true }));
    });
    // Forces the pending layout, so that its cost counts too.
    plot.getBoundingClientRect();
  }
  return (performance.now() - start) / steps;
}
