import { useState } from 'react';
import { FixtureProviders, signInToFixture } from '#src/context/fixture-program';
import type { AssetRecord, PositionRecord, SensorRecord } from '#src/model/records';
import type { ServiceRequest } from '#src/model/wire-operations';
import type { Measurement } from '#src/model/wire-records';
import { setBulkUserSettings } from '#src/store/slices/user-settings';
import { setViewport } from '#src/store/slices/view';
import { useIsMobile } from '#src/store/use-is-mobile';
import { usePositionMeasurements } from './data/use-position-measurements';
import { unitLengths } from './range/measurement-range';
import { useMeasurementsRange } from './range/use-measurements-range';
import { MeasurementPanel } from './tabs/measurement-panel';
import { MeasurementTabMobile } from './tabs/measurement-tab-mobile';

export const pump = { Id: '/r/hall/@asset//pump', DisplayName: 'Pump A' } as AssetRecord;
/**
 * The colon and the hash in the name give the CSV export characters that it has to remove from a
 * file name.
 */
export const driveEnd: PositionRecord = {
  Id: '/r/hall/@asset/pump//drive',
  AssetId: pump.Id,
  DisplayName: 'Drive end: bearing #1',
  IsoClass: 'CLASS2',
};

/** Starts a test anew, in metric units and with no range chosen. */
export function startMeasuring(width = 1280) {
  const store = signInToFixture();
  store.dispatch(setViewport({ width, height: 800 }));
  store.dispatch(
    setBulkUserSettings({
      language: 'en-US',
      lengthUnit: 'mm',
      temperatureUnit: 'celsius',
      measurementsRange: undefined,
    }),
  );
  return store;
}

/** The newest first, from half a step ago. The newest has 1 mm/s, and each one before it 1 more. */
export function measuredEvery(step: number, count: number): Measurement[] {
  // Read once, so that the spacing is exact. The half step keeps measurements off the edges of a
  // window: at one an hour, the last day holds the 24 that are 0.5 to 23.5 hours old.
  const now = Date.now();
  return Array.from({ length: count }, (_, age) => {
    const velocity = String((age + 1) / 1000);
    // Only the newest has an empty temperature, which lets a test tell a missing value from a
    // zero.
    return {
      Timestamp: now - (age + 0.5) * step,
      FeatureValues: { rmsVelocity: velocity, isoRmsVelocity: velocity, temperature: age === 0 ? '' : '0' },
    };
  });
}

/**
 * Built when the module loads, so the ages grow by the time that the tests have run since.
 */
export const twoDays = measuredEvery(unitLengths.hour, 48);

/** Answers as the service does: with a page of the window, in the order that was asked for. */
export function listing(newestFirst: Measurement[]) {
  return (body: ServiceRequest<'ListMeasurements'>) => {
    // A request without limits gets the whole list, and one without a token starts at its first
    // entry.
    const { FromTimeMS = 0, ToTimeMS = Number.POSITIVE_INFINITY, MaxResults = 500, NextToken = 0 } = body;
    const within = newestFirst.filter(
      ({ Timestamp = 0 }) => Timestamp >= FromTimeMS && Timestamp <= ToTimeMS,
    );
    // The filter has made a new array, so reversing in place leaves the caller's list as it was.
    if (body.Order === 'ASCENDING') within.reverse();
    // The token is the offset of the next page, as text. For 1200 measurements and pages of 500
    // the tokens are 500 and 1000, and the third page has none.
    const end = Number(NextToken) + MaxResults;
    return {
      MeasurementList: within.slice(Number(NextToken), end),
      NextToken: end < within.length ? String(end) : undefined,
    };
  };
}

interface FixtureTabProps {
  position?: PositionRecord;
  sensor?: SensorRecord;
}

/** The vibration tab with its loading, in the layout of the moment. */
export function FixtureTab(props: FixtureTabProps) {
  return (
    <FixtureProviders>
      <LoadingTab {...props} />
    </FixtureProviders>
  );
}

/**
 * A component of its own, because its hooks must run inside the providers that FixtureTab puts
 * around it.
 */
function LoadingTab({ position = driveEnd, sensor }: FixtureTabProps) {
  // A retry raises the count, which reaches the loading hook as a changed refresh dependency.
  const [tries, setTries] = useState(0);
  const { measurementsRange } = useMeasurementsRange();
  const { data, ...loaded } = usePositionMeasurements({
    position,
    measurementsRange,
    refreshDependencies: [tries],
  });
  const tab = { ...loaded, position, rawData: data, retryClicked: () => setTries(tries + 1) };
  return useIsMobile() ? (
    <MeasurementTabMobile {...tab} selectedTab="vibration" sensor={sensor} isSensorKnown />
  ) : (
    <MeasurementPanel {...tab} selectedTab="vibration" asset={pump} />
  );
}
