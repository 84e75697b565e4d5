/*
 * Runs the measurements hook in a browser against answered requests and watches its result settle.
 * Each test sets its replies before `load` renders the hook, then polls, because requests finish
 * later. Flags such as `isBroken` and `isSlow` are read at every request, so a test can change the
 * service's behaviour between two loads.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { FixtureProviders } from '#src/context/fixture-program';
import { answerRequests, loseConnection, refusal } from '#src/service/fixture-fetch';
import { driveEnd, listing, measuredEvery, startMeasuring, twoDays } from '../fixture-measurements';
import { defaultMeasurementRange } from '../range/range-presets';
import { usePositionMeasurements } from './use-position-measurements';

/**
 * Shared by the tests because the hook compares ranges by identity: an equal but new range object
 * would count as another range.
 */
const shown: Parameters<typeof usePositionMeasurements>[0] = {
  position: driveEnd,
  measurementsRange: defaultMeasurementRange,
  refreshDependencies: [0],
};
const noTransitions = () => ({ AssetStateTransitionList: [] });

async function load() {
  const hook = await renderHook((props = shown) => usePositionMeasurements(props), {
    initialProps: shown,
    wrapper: FixtureProviders,
  });
  // `data` is a function, so that each poll reads the latest render and not the first one.
  return { ...hook, data: () => hook.result.current.data };
}

beforeEach(() => void startMeasuring());

test('gives the range oldest first in the units of the user, with the state in force at its start', async () => {
  // The newest entry has no feature values and is dropped, which leaves 24.
  answerRequests({
    ListMeasurements: listing([{ Timestamp: Date.now() }, ...twoDays]),
    // The request for one result asks for the state before the window. Replies are newest first,
    // so [3, 2] followed by [1] is reversed to 1, 2, 3.
    ListAssetStateTransitions: ({ MaxResults }) => ({
      AssetStateTransitionList: (MaxResults === 1 ? [1] : [3, 2]).map((Timestamp) => ({ Timestamp })),
    }),
  });
  const { result, data } = await load();
  await expect.poll(() => data().measurements).toHaveLength(24);
  expect(data().measurements[0]).toMatchObject({ rmsVelocity: 24, temperature: 0 });
  expect(data().measurements.at(-1)).toMatchObject({ rmsVelocity: 1, temperature: undefined });
  await expect.poll(() => data().transitions.map(({ Timestamp }) => Timestamp)).toEqual([1, 2, 3]);
  await expect.poll(() => result.current.firstMeasurement?.Timestamp).toBe(twoDays.at(-1)?.Timestamp);
});

// With 500 to a page, the phone stops after 4 pages at 2,000 and reports the cut, while the
// browser's 30 pages hold all 3,000.
test.each([
  ['a browser', undefined, 3000, false],
  ['the app', { platformId: 'android' }, 2000, true],
])('of 3,000 measurements %s reads the newest it may', async (_, shell, count, isCutOff) => {
  vi.stubGlobal('phoneShell', shell);
  onTestFinished(() => void vi.unstubAllGlobals());
  answerRequests({
    ListMeasurements: listing(measuredEvery(1000, 3000)),
    ListAssetStateTransitions: noTransitions,
  });
  const { data } = await load();
  await expect.poll(() => data().measurements.length).toBe(count);
  // The last row is the newest, so a cut costs the oldest measurements.
  expect([data().measurements.at(-1)?.rmsVelocity, data().isCutOff]).toEqual([1, isCutOff]);
});

test('what was loaded is never taken for another range or position', async () => {
  let isSlow = false;
  answerRequests({
    // A promise that never settles holds the hook in its loading state for the checks below.
    ListMeasurements: (body) => (isSlow ? new Promise(() => {}) : listing(twoDays)(body)),
    ListAssetStateTransitions: () => (isSlow ? new Promise(() => {}) : { AssetStateTransitionList: [{}] }),
  });
  const { result, rerender, data } = await load();
  await expect.poll(() => data().isLoaded && data().transitions.length > 0).toBe(true);
  isSlow = true;

  // A load for this position has already ended, so a new range hides the old transitions without
  // counting as an initial load. Another position drops everything.
  await rerender({ ...shown, measurementsRange: { type: 'relative', amount: 1, unit: 'week' } });
  expect(result.current).toMatchObject({ data: { isLoaded: false, transitions: [] }, initialLoad: false });
  await rerender({ ...shown, position: { ...driveEnd, Id: `${driveEnd.Id}2` } });
  expect(result.current).toMatchObject({
    data: { isLoaded: false, measurements: [] },
    firstMeasurement: undefined,
    initialLoad: true,
  });
});

test('an empty range tells that there are no measurements only when it is known that there never were any', async () => {
  let isBroken = true;
  answerRequests({
    // The ascending request looks for the very first measurement. Its failure matters only while
    // the range itself is empty.
    ListMeasurements: ({ Order }) =>
      Order === 'ASCENDING' && isBroken ? loseConnection() : { MeasurementList: [] },
    ListAssetStateTransitions: noTransitions,
  });
  const { data, rerender } = await load();
  await expect.poll(() => data()).toMatchObject({ isLoaded: false, errorLoading: true });
  isBroken = false;
  // A changed dependency loads again at once, without waiting for the next poll.
  await rerender({ ...shown, refreshDependencies: [1] });
  await expect.poll(() => data()).toMatchObject({ isLoaded: true, errorLoading: false });
});

test('a position that the service does not know yet has no failure to show', async () => {
  // While the position's state is unknown, a missing record counts as an arrived load without a
  // value.
  const notFound = () => refusal('AP_RESOURCE_NOT_FOUND');
  answerRequests({ ListMeasurements: notFound, ListAssetStateTransitions: notFound });
  const { data } = await load();
  await expect.poll(() => data()).toMatchObject({ isLoaded: true, errorLoading: false });
});

test('measurements without their states are a failure; a poll soon mends it and keeps equal rows', async () => {
  // Only the interval functions are faked, so other timers and promises carry on.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  onTestFinished(() => void vi.useRealTimers());
  let isBroken = true;
  answerRequests({
    ListMeasurements: listing(twoDays),
    ListAssetStateTransitions: () => (isBroken ? loseConnection() : noTransitions()),
  });
  const { data } = await load();
  // Gives `false` until the failure is known, then the number of rows that are kept in spite of
  // it.
  await expect.poll(() => data().errorLoading && data().measurements.length).toBe(24);
  const { measurements, isLoaded } = data();
  expect(isLoaded).toBe(false);

  isBroken = false;
  // Far less than the regular minute: a failed load is repeated sooner.
  vi.advanceTimersByTime(15_000);
  await expect.poll(() => data().isLoaded).toBe(true);
  // Identity, not equality: for unchanged timestamps the hook keeps its former list, and so the
  // memoised rows.
  expect(data().measurements).toBe(measurements);
});
