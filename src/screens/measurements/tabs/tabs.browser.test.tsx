/*
 * Runs the tabs in a real browser against answered requests, in the desktop layout and at phone
 * width. The tests cover pointer, touch and key control of the chart, the series that can be
 * switched, the messages for missing data, and the dialog that resumes muted alerts. `serve` sets
 * up the answers and `point` sends raw pointer events to the plot. Each group calls
 * `startMeasuring` before its tests, and a test calls `serve` before it renders.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { SensorRecord } from '#src/model/records';
import type { Measurement } from '#src/model/wire-records';
import { answerRequests, loseConnection } from '#src/service/fixture-fetch';
import { ChartDrawing } from '../chart/chart-drawing';
import { driveEnd, FixtureTab, listing, startMeasuring, twoDays } from '../fixture-measurements';

// With `spy` the real drawing still renders, but its calls are recorded, so a test can prove that
// none took place.
vi.mock('../chart/chart-drawing', { spy: true });

const totalChart = page.getByCy('rmsVelocity-chart');
const plot = totalChart.getByCy('chart-plot');
const noTransitions = () => ({ AssetStateTransitionList: [] });

/**
 * Returns the list of requests made, which grows while the test runs.
 */
function serve(measurements: Measurement[] = twoDays) {
  return answerRequests({
    ListMeasurements: listing(measurements),
    ListAssetStateTransitions: noTransitions,
    // The name differs from the fixture's on purpose: if it turns up in the update, the change was
    // built on the record just read.
    GetAsset: (paths) => ({ Asset: { ...paths, DisplayName: 'Renamed meanwhile' } }),
    UpdateAsset: (body) => body,
  });
}

/** At the start or the end of the time axis, which hold the values 24 and 1. */
function point(type: string, where: 'start' | 'end', pointerType = 'mouse') {
  // The events are made by hand because a test needs exact edges, a chosen pointer type and single
  // events such as `pointerout`, which a simulated hover or click wouldn't give one by one.
  const { left, right } = plot.element().getBoundingClientRect();
  const clientX = where === 'start' ? left : right;
  plot.element().dispatchEvent(new PointerEvent(type, { clientX, pointerType, bubbles: true }));
}

describe('on the desktop', () => {
  beforeEach(() => void startMeasuring());

  test('the tooltip follows the pointer without a render of the drawing, until a click pins it', async () => {
    const calls = serve();
    await render(<FixtureTab />);
    // All four requests must be out before the calls of the drawing are counted, or a late answer
    // could cause a render that the pointer is blamed for.
    await expect.poll(() => calls).toHaveLength(4);
    await totalChart.getByCy('legend-Temperature').click();
    await expect.element(totalChart.getByCy('temperature-axis')).toHaveTextContent('°C');
    expect(ChartDrawing).toHaveBeenCalled();
    // Forgets the renders of the setup, so that the check further down covers the pointer events
    // alone.
    vi.mocked(ChartDrawing).mockClear();

    const tooltip = page.getByCy('chart-tooltip');
    point('pointermove', 'end');
    // The pattern ends after the vibration because the newest measurement has no temperature,
    // although that series is switched on.
    await expect.element(tooltip).toHaveTextContent(/MTotal Vibration1.00 mm\/s$/);
    point('pointermove', 'start');
    await expect.element(tooltip).toHaveTextContent('Total Vibration24.00 mm/sTemperature0.0 °C');
    point('pointerup', 'start');
    await expect.element(page.getByCy('selection-line')).toBeInTheDocument();
    // The tooltip is pinned at the start by now. Neither the made event nor a real hover may move
    // it away from 24.00.
    point('pointermove', 'end');
    await plot.hover();
    await expect.element(tooltip).toHaveTextContent('24.00');
    expect(ChartDrawing).not.toHaveBeenCalled();

    // Switching a series off also takes away the pinned tooltip.
    await totalChart.getByCy('legend-Temperature').click();
    await expect.element(tooltip).not.toBeInTheDocument();
  });

  test('keys lead through the measurements, each told to the eye and to a screen reader', async () => {
    serve();
    await render(<FixtureTab />);
    const slider = page.getByRole('slider', { name: 'Chart of Total Vibration' });
    await totalChart.getByCy('legend-Temperature').click();
    // The legend button has the focus after the click, and two steps back with Shift+Tab reach the
    // chart's slider. Focus alone opens the tooltip at the newest value.
    await userEvent.keyboard('{Shift>}{Tab}{Tab}{/Shift}');
    await expect.element(page.getByCy('chart-tooltip')).toHaveTextContent('Vibration1.00 mm/s');

    // The rows build on each other, as each starts where the last one stopped. ArrowRight stays at
    // 1.00 because nothing is newer, and ArrowLeft goes to the older 2.00. In the last row Home
    // goes to the oldest value, 24.00, ArrowLeft can't go further, and ArrowRight leads to 23.00.
    for (const [keys, told] of [
      ['{ArrowRight}', 'M, Total Vibration 1.00 mm/s'],
      ['{ArrowLeft}', 'M, Total Vibration 2.00 mm/s, Temperature 0.0 °C'],
      ['{PageDown}', 'Vibration 4.00 mm/s'],
      ['{Home}{ArrowLeft}{ArrowRight}', 'Vibration 23.00 mm/s'],
    ] as const) {
      await userEvent.keyboard(keys);
      await expect.element(slider).toHaveAttribute('aria-valuetext', expect.stringContaining(told));
    }
    await expect.element(page.getByCy('chart-tooltip')).toHaveTextContent('23.00');
    await userEvent.tab();
    await expect.element(page.getByCy('chart-tooltip')).not.toBeInTheDocument();
  });

  // One offset on each side of the middle, so that the tooltip is tried towards both edges.
  test.each([-20, 20])('the tooltip stays inside a narrow chart, %d px from its middle', async (offset) => {
    serve();
    await render(
      <div style={{ width: 400 }}>
        <FixtureTab />
      </div>,
    );
    await expect.element(plot).toBeVisible();
    const { left, right, width } = plot.element().getBoundingClientRect();
    await plot.hover({ position: { x: width / 2 + offset, y: 200 } });
    await expect.element(page.getByCy('chart-tooltip')).toBeVisible();
    const tooltip = page.getByCy('chart-tooltip').element().getBoundingClientRect();
    // The larger overhang of the two sides counts. It is negative when the tooltip lies inside,
    // and less than 2 px is let through.
    expect(Math.max(left - tooltip.left, tooltip.right - right)).toBeLessThan(2);
  });

  test('the last visible series stays', async () => {
    serve();
    await render(<FixtureTab />);
    // Only the vibration is visible at first, so the first click on it does nothing. The second
    // shows the temperature, the third hides the vibration, and the fourth does nothing, since the
    // temperature is now the last one left.
    for (const name of ['TotalVibration', 'Temperature', 'TotalVibration', 'Temperature']) {
      await totalChart.getByCy(`legend-${name}`).click();
    }
    await expect.element(totalChart.getByRole('button', { pressed: true })).toHaveTextContent('Temperature');
    expect(totalChart.getByCy('rmsVelocity-series').query()).toBeNull();
  });

  test.each([
    ['CLASS2', 1],
    ['FAN_BV2', 0],
  ] as const)('the class %s has %d alarm line', async (IsoClass, count) => {
    serve();
    await render(<FixtureTab position={{ ...driveEnd, IsoClass }} />);
    // Waits for the drawn series first. Without that, the count of 0 would also pass on a chart
    // that isn't there yet.
    await expect.element(page.getByCy('isoRmsVelocity-series')).toBeInTheDocument();
    expect(page.getByCy('alarm-line').elements()).toHaveLength(count);
  });

  test('only a load that has succeeded says that there are no measurements', async () => {
    // The answer reads this flag at each request, so the same fixture first fails and then, on the
    // retry, returns an empty list.
    let isBroken = true;
    answerRequests({
      ListMeasurements: (body) => (isBroken ? loseConnection() : listing([])(body)),
      ListAssetStateTransitions: noTransitions,
    });
    await render(<FixtureTab />);
    await expect.element(page.getByText('Error loading data.')).toBeVisible();
    isBroken = false;
    await page.getByText('Retry').click();
    await expect.element(page.getByText('There are no measurements available.')).toBeVisible();
    expect(page.getByCy('measurement-download').query()).toBeNull();
  });

  // Each row gives the muted threshold, the radio button to click, the properties sent and the
  // middle part of the message key. Without a choice the dialog is confirmed as it opens.
  test.each([
    ['ALARM', undefined, { IsMuted: false }, 'alarm_warning'],
    ['ALARM', 'keep warnings muted', { IsMuted: true, MutedThreshold: 'WARNING' }, 'alarm'],
    ['WARNING', undefined, { IsMuted: false }, 'warning'],
  ] as const)(
    'resumes what is muted from %s on, choosing %s',
    async (MutedThreshold, choice, sent, message) => {
      // Starts once more after `beforeEach`, as this test needs the store in order to read the
      // message from it.
      const store = startMeasuring();
      const calls = serve();
      const ModelProperties = { VibrationISOProperties: { IsMuted: true, MutedThreshold } };
      await render(<FixtureTab position={{ ...driveEnd, ModelProperties }} />);
      await page.getByCy('unmute-button').click();
      if (choice) await page.getByText(choice).click();
      await page.getByRole('button', { name: 'Confirm' }).click();

      await expect
        .poll(() => store.getState().alerts[0]?.content)
        .toMatchObject([{ phrase: `position.position_note.${message}_unmuted_success_message` }]);
      // The message appears only after the request has succeeded, so the last call is the update
      // by now.
      expect(calls.at(-1)?.body.Asset).toMatchObject({
        DisplayName: 'Renamed meanwhile',
        ModelProperties: { VibrationISOProperties: sent },
      });
    },
  );
});

describe('while somebody is asked what to resume', () => {
  const muted = (VibrationISOProperties: object) => (
    <FixtureTab position={{ ...driveEnd, ModelProperties: { VibrationISOProperties } }} />
  );
  // Each call makes a new element for the same position, so a rerender with it plays the part of a
  // change that comes from outside.
  const stopped = (MutedThreshold: string) => muted({ IsMuted: true, MutedThreshold });
  const question = page.getByCy('unmute-threshold-alerts-modal');
  beforeEach(() => void startMeasuring());

  test('a colleague who resumes the alarms changes nothing in the question', async () => {
    serve();
    const { rerender } = await render(stopped('ALARM'));
    await page.getByCy('unmute-button').click();
    await page.getByText('keep warnings muted').click();
    // The live threshold changes while the dialog is open. The note follows it, but the question
    // and the radio button already chosen must stay.
    await rerender(stopped('WARNING'));
    await expect.element(page.getByCy('muted-message')).toHaveTextContent(/^Warnings/);
    await expect.element(question).toHaveTextContent('resume threshold alarms and warnings');
    await expect.element(question.getByRole('radio', { name: 'keep warnings muted' })).toBeChecked();
  });

  test('a colleague who resumes everything ends the question for good', async () => {
    serve();
    const { rerender } = await render(stopped('ALARM'));
    await page.getByCy('unmute-button').click();
    // The note disappears here and takes its state along. Muting the position again brings back
    // the offer, but not the dialog.
    await rerender(muted({ IsMuted: false }));
    await rerender(stopped('ALARM'));
    await expect.element(page.getByCy('unmute-button')).toBeVisible();
    expect(question.query()).toBeNull();
  });
});

describe('on a phone', () => {
  // The width of 360 selects the phone layout.
  beforeEach(() => void startMeasuring(360));

  test('the strip shows the newest values, then those where a finger left the chart; a scroll changes nothing', async () => {
    serve();
    await render(<FixtureTab />);
    const strip = totalChart.getByCy('selected-values');
    await expect.element(strip).toHaveTextContent(/^1.00Total/);
    // A finger that goes down and comes up again on the chart chooses the values where it left,
    // here 24.00 at the start.
    point('pointerdown', 'end', 'touch');
    point('pointerup', 'start', 'touch');
    await expect.element(strip).toHaveTextContent(/^24.00Total/);
    // The finger goes down but leaves by `pointerout` without a `pointerup`, as when the browser
    // takes over the touch to scroll. The strip shows 1.00 while the finger is down and then
    // returns to the chosen 24.00.
    point('pointerdown', 'end', 'touch');
    await expect.element(strip).toHaveTextContent(/^1.00Total/);
    point('pointerout', 'end', 'touch');
    await expect.element(strip).toHaveTextContent(/^24.00Total/);
  });

  test('the labels of the time axis keep apart and inside, at 360 px', async () => {
    serve();
    await render(
      <div style={{ width: 360 }}>
        <FixtureTab />
      </div>,
    );
    const axis = totalChart.getByCy('time-axis');
    await expect.element(axis).toBeInTheDocument();
    const { left, right } = plot.element().getBoundingClientRect();
    const labels = [...axis.element().querySelectorAll('text')].map((text) => text.getBoundingClientRect());
    // Lists the plot's left edge, both edges of each label in order, and the plot's right edge. If
    // this list is already sorted, no label overlaps its neighbour or sticks out of the plot, so
    // one comparison checks both.
    const edges = [left, ...labels.flatMap((label) => [label.left, label.right]), right];
    expect(labels.length).toBeGreaterThanOrEqual(2);
    expect(edges).toEqual(edges.toSorted((a, b) => a - b));
  });

  test('a preset is chosen from the bar, announced, and marked the next time', async () => {
    serve();
    await render(<FixtureTab />);
    await page.getByCy('measurement-range-toggle').click();
    await page.getByRole('option', { name: '2 weeks' }).click();
    // This text is the announcement of the new range. The bar is then opened again to see that the
    // chosen preset is marked.
    await expect.element(page.getByText('Current chart range: 2 weeks')).toBeInTheDocument();
    await page.getByCy('measurement-range-toggle').click();
    await expect
      .element(page.getByRole('option', { selected: true }))
      .toHaveAccessibleName('2 weeks Current range');
  });

  // No sensor and a sensor that isn't commissioned must give different reasons, though the list of
  // measurements is empty in both cases.
  test.each([
    [undefined, 'No sensor connected'],
    [{ Properties: { commissionStatus: 'false' } } as SensorRecord, 'Sensor is not connected to a gateway'],
  ])('without measurements and with the sensor %j it says why', async (sensor, text) => {
    serve([]);
    await render(<FixtureTab sensor={sensor} />);
    await expect.element(page.getByText(text)).toBeVisible();
  });
});
