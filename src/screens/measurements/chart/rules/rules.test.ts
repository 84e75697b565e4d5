/*
 * Checks the pure rules that turn measurements, ranges and state changes into what a chart draws:
 * paths, axes, ticks and overlays. Series tests place rows on the x axis first, since gap
 * detection needs each row's neighbours, and then build paths or pick pointable rows from the
 * result. Expected values are plain numbers or path strings, so small scales and fixed times keep
 * them readable.
 */
import type { TFunction } from 'i18next';
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import type { AssetState } from '#src/model/asset-state';
import { buildMeasurementFeatures } from '#src/model/measurement-features';
import type { AssetStateTransition } from '#src/model/wire-records';
import { formatLocalDateTime } from '#src/shared/dates';
import type { MeasurementPoint } from '../../data/measurement-data';
import { unitLengths } from '../../range/measurement-range';
import { clockText } from './chart-texts';
import { linePaths, placeRows, pointableRows, scatterPaths } from './series-paths';
import { stateTransitionOverlays } from './state-overlays';
import { measurementChartTimeTicks, thinTicks } from './time-ticks';
import { valueAxes } from './value-axes';

const { minute, hour, day } = unitLengths;
/**
 * As a scale it leaves values unchanged, so coordinates in an expected path are the raw times and
 * values.
 */
const same = (value: number) => value;

describe('series', () => {
  test('15,000 measurements shrink to what 300 columns show, and every peak can be seen and pointed at', () => {
    // At 50 rows a pixel, 7001 and 7002 both round to column 140, while 12345 lands in column 247.
    const peaks: Record<number, number> = { 7001: 90, 7002: -40, 12345: 70 };
    const rows = Array.from({ length: 15_000 }, (_, index) => ({
      Timestamp: index,
      temperature: peaks[index] ?? index % 7,
    }));
    const placed = placeRows(rows, (time) => time / 50);
    const { line = '' } = linePaths(placed, 'temperature', same);
    const { dots = '' } = scatterPaths(placed, 'temperature', same);

    expect(line.split('L').length).toBeLessThanOrEqual(4 * 300);
    // Within a column the values 0 to 6 lie at most `dotRadius` apart and merge into one stroke;
    // an outlying peak adds a stroke of its own.
    expect(dots.split('M').length).toBeLessThan(2 * 300);
    for (const peak of Object.values(peaks)) {
      expect(line).toContain(`,${peak}L`);
      // A peak far from its neighbours starts and ends its stroke at the same height, as in
      // `,90V90M`.
      expect(dots).toContain(`,${peak}V${peak}M`);
    }
    // Only the highest value of a column can be pointed at, so 7002 with its -40 yields to 7001.
    const pointable = pointableRows(placed, 'temperature').map(({ row }) => row.Timestamp);
    expect(pointable).toEqual(expect.arrayContaining([7001, 12345]));
  });

  // A pause is a gap if at least half of up to five neighbouring pauses on each side are shorter
  // than it divided by 2.5. The silence of 480 has the limit 192, and the 60s around it are below
  // that; one lost measurement makes 120 with the limit 48, which 60 exceeds.
  test.each([
    ['one lost measurement', [0, 60, 120, 240, 300, 360], []],
    ['a silence', [0, 60, 120, 600, 660, 720], [600]],
    ['a lone measurement in a silence', [0, 60, 120, 600, 1200, 1260, 1320], [600, 1200]],
    ['two lone measurements', [0, 60, 120, 180, 900, 1600, 2300, 2360, 2420, 2480], [900, 1600, 2300]],
    ['a pair', [0, 60], []],
    ['silences at both ends', [0, 600, 660, 720, 780, 2000], [600, 2000]],
    ['a change of rhythm', [0, 60, 120, 180, 181, 182, 183, 184], []],
    ['a measurement on demand', [0, 60, 120, 121, 180, 240, 300], []],
  ])('finds the gaps of %s', (_, times, gapEnds) => {
    const placed = placeRows(
      times.map((Timestamp) => ({ Timestamp })),
      same,
    );
    expect(placed.filter(({ followsGap }) => followsGap).map(({ x }) => x)).toEqual(gapEnds);
  });

  test('a line breaks at a missing value and at a silence, and what stands alone is a dot', () => {
    const rows = [1, 2, 3, 4, 5, 50, 51].map((time) => ({
      Timestamp: time,
      temperature: time === 4 ? undefined : 0,
    }));
    // The 5 lies between the missing value at 4 and the break inserted before 50, so it becomes a
    // dot as well as a closed path of one point.
    expect(linePaths(placeRows(rows, same), 'temperature', same)).toEqual({
      line: 'M1,0L2,0L3,0M5,0ZM50,0L51,0',
      dots: 'M5,0V0',
    });
  });
});

describe('value axes', () => {
  // `String` as the translator returns each key as its text, so no i18next setup is needed.
  const features = buildMeasurementFeatures(
    { lengthUnit: 'mm', temperatureUnit: 'celsius' },
    String as unknown as TFunction,
  );

  // The first step whose five intervals reach the highest value wins. For 10.01 a step of 2 ends
  // at 10, so 2.5 is taken. For -1 the bottom is rounded down to a multiple of the step: 2 would
  // span -2 to 8, 2.5 spans -2.5 to 10.
  test.each<[string, Partial<MeasurementPoint>, number | undefined, number[]]>([
    ['zeros', { rmsVelocity: 0 }, undefined, [0, 2, 4, 6, 8, 10]],
    ['a peak', { rmsVelocity: 10.01 }, undefined, [0, 2.5, 5, 7.5, 10, 12.5]],
    ['a high alarm level', { rmsVelocity: 1 }, 18, [0, 4, 8, 12, 16, 20]],
    ['a hidden series', { velocityAbsMax: 99 }, undefined, [0, 2, 4, 6, 8, 10]],
    ['a negative value', { rmsVelocity: -1 }, undefined, [-2.5, 0, 2.5, 5, 7.5, 10]],
  ])('span %s', (_, values, alarmLevel, ticks) => {
    const rows = [{ Timestamp: 0, ...values }];
    expect(valueAxes({ rows, visible: ['rmsVelocity'], features, alarmLevel })[0]?.ticks).toEqual(ticks);
  });

  // Both velocities share one axis, so the second case has two axes for three features. Three
  // different units leave every axis without a side.
  test.each([
    [['temperature'], ['left']],
    [
      ['rmsVelocity', 'temperature', 'velocityAbsMax'],
      ['left', 'right'],
    ],
    [
      ['rmsVelocity', 'temperature', 'rmsAcceleration'],
      [undefined, undefined, undefined],
    ],
  ] as const)('of %j stand at %j', (visible, sides) => {
    expect(valueAxes({ rows: [], visible, features }).map(({ side }) => side)).toEqual(sides);
  });
});

describe('time ticks', () => {
  const ticksOf = (duration: number, now: number) =>
    measurementChartTimeTicks({ type: 'relative', amount: duration / minute, unit: 'minute' }, now);
  // Ten past the hour, so that hourly ticks can't simply begin at the start of the range.
  const now = Date.parse('2025-01-20T12:10:00Z');

  // Limits are exclusive: exactly two hours already gets the 30-minute step, and exactly two days
  // the 12-hour one.
  test.each([
    [30 * minute, 6 * minute],
    [2 * hour, 30 * minute],
    [day, hour],
    [2 * day, 12 * hour],
    [21 * day, day],
    [31 * day, 2 * day],
    [62 * day, 7 * day],
  ])('of %d ms lie %d ms apart, all within the range', (duration, step) => {
    const ticks = ticksOf(duration, now);
    expect(Number(ticks[1]) - Number(ticks[0])).toBe(step);
    expect(ticks.filter((tick) => tick < now - duration || tick >= now)).toEqual([]);
  });

  test('stay at midnight when the clocks change', () => {
    vi.stubEnv('TZ', 'America/New_York');
    onTestFinished(() => void vi.unstubAllEnvs());
    const ticks = ticksOf(7 * day, Date.parse('2025-03-12T12:00:00Z'));
    // The clocks go forward on 9 March at 2:00, after that day's midnight. Midnights from the 6th
    // to the 9th are therefore 5:00 UTC, those from the 10th to the 12th 4:00 UTC.
    expect(ticks.map((tick) => new Date(tick).getUTCHours())).toEqual([5, 5, 5, 5, 4, 4, 4]);
  });

  test('follow a device into another time zone, as the rest of the page does', () => {
    onTestFinished(() => void vi.unstubAllEnvs());
    // Several zones in a row, because a formatter kept from the first would give the wrong clock
    // in the second.
    for (const zone of ['Europe/Berlin', 'Africa/Johannesburg', 'Asia/Tokyo']) {
      vi.stubEnv('TZ', zone);
      const clock = formatLocalDateTime(new Date(now), { hour: '2-digit', minute: '2-digit' });
      expect(`${zone} ${clockText(now)}`).toBe(`${zone} ${clock}`);
    }
  });

  test('are thinned to times that each day repeats', () => {
    // The ticks run hourly from 13:00. A distance of 4.5 hours needs a stride of 6, as 5 doesn't
    // divide a day, and counting from midnight at index 11 keeps indices 5, 11, 17 and 23.
    const ticks = Array.from({ length: 24 }, (_, index) => new Date(2025, 0, 1, 13 + index).getTime());
    expect(thinTicks(ticks, 4.5 * hour).map((tick) => new Date(tick).getHours())).toEqual([18, 0, 6, 12]);
  });
});

describe('state overlays', () => {
  const window = { FromTimeMS: 10 * hour, ToTimeMS: 20 * hour };
  const byPerson = (NewState: AssetState, at: number) => ({ NewState, Timestamp: at * hour });
  // The outer ALARM at 19 must not show up: where a model list exists, only its verdicts count,
  // even if none is for the feature.
  const byModel = (State: AssetState, at: number): AssetStateTransition => ({
    ...byPerson('ALARM', 19),
    InferenceStateReason: {
      ModelStateList: [{ ModelName: 'VIBRATION_ISO', State, TriggeredTime: at * hour }],
    },
  });
  function describeOverlays(...args: Parameters<typeof stateTransitionOverlays>) {
    const { areas, lines } = stateTransitionOverlays(...args);
    return [
      ...areas.map(({ state, from, to }) => `${state} ${from / hour}-${to / hour}`),
      ...lines.map(({ state, time }) => `${state} ${time / hour}`),
    ].join(', ');
  }

  test("a model's verdicts show once and on its own chart, a person's on all", () => {
    // The WARNING from 5 is clipped to the window and gets no line, the one from 12 repeats the
    // state and gets none either, and the doubled ALARM collapses into one. HEALTHY only ends the
    // shade before it.
    const transitions = [
      byModel('WARNING', 5),
      byModel('WARNING', 12),
      byModel('ALARM', 14),
      byModel('ALARM', 14),
      byPerson('NEEDS_MAINTENANCE', 16),
      byPerson('HEALTHY', 18),
    ];
    expect(describeOverlays('isoRmsVelocity', transitions, window)).toBe(
      'WARNING 10-12, WARNING 12-14, ALARM 14-16, NEEDS_MAINTENANCE 16-18, ALARM 14, NEEDS_MAINTENANCE 16',
    );
    expect(describeOverlays('temperature', transitions, window)).toBe(
      'NEEDS_MAINTENANCE 16-18, NEEDS_MAINTENANCE 16',
    );
  });

  // The window ends at 20. Silence since 19.5 is shorter than an hour, so it ends the ALARM shade
  // but draws no OFFLINE. With 0 the whole window is offline, and the ALARM shade isn't shortened.
  test.each([
    [15, 'ALARM 10-15, OFFLINE 15-20, OFFLINE 15'],
    [19.5, 'ALARM 10-19.5'],
    [0, 'ALARM 10-20, OFFLINE 10-20'],
  ])('offline since %d', (since, expected) => {
    expect(describeOverlays('temperature', [byPerson('ALARM', 1)], window, since * hour)).toBe(expected);
  });
});
