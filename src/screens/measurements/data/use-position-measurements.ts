import { useMemo, useState } from 'react';
import { useAppContext } from '#src/context/app-context';
import { parseAssetId } from '#src/model/identifiers';
import type { PositionRecord } from '#src/model/records';
import type { AssetStateTransition, Measurement } from '#src/model/wire-records';
import { isPhoneShell } from '#src/platform/phone-shell';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { useRequest } from '#src/service/hooks/use-request';
import { isCancel } from '#src/service/request-error';
import { listAssetStateTransitionsRequest } from '#src/service/requests/assets';
import { listMeasurementsPagedRequest, listMeasurementsRequest } from '#src/service/requests/measurements';
import { isRecordMissing } from '#src/service/service-errors';
import type { MeasurementRange } from '#src/store/slices/user-settings';
import { rangeToTimeWindow } from '../range/measurement-range';
import { type MeasurementData, type MeasurementPoint, measurementToChartRow } from './measurement-data';

const measurementsRefreshInterval = 60_000;
/** A browser has the memory and the reception for more than a phone. */
const pageLimitInBrowser = 30;
const none: never[] = [];

interface PositionMeasurementsOptions {
  position: PositionRecord;
  /** The most measurements of a page. */
  MaxResults?: number;
  /** The most pages that the phone app reads. */
  MaxRequests?: number;
  measurementsRange: MeasurementRange;
  /** A change of one of these values loads the range again at once. */
  refreshDependencies?: readonly unknown[];
}

/** The measurements and the changes of state within a range, loaded again every minute. */
export function usePositionMeasurements({
  position,
  MaxResults = 500,
  MaxRequests = 4,
  measurementsRange: range,
  refreshDependencies = [],
}: PositionMeasurementsOptions) {
  const { features } = useAppContext();
  const first = useLoad<MeasurementPoint | undefined>(position);
  const measured = useLoad<{ newestFirst: Measurement[]; isCutOff: boolean }>(position, range);
  const changes = useLoad<AssetStateTransition[]>(position, range);
  const listFirst = useRequest(listMeasurementsRequest).doRequest;
  const listMeasurements = useRequest(listMeasurementsPagedRequest).doRequest;
  const listTransitions = useRequest(listAssetStateTransitionsRequest).doRequest;

  function refresh() {
    const paths = parseAssetId(position.Id);
    const window = rangeToTimeWindow(range);
    if (!paths || !window.FromTimeMS) return;
    const newestFirst = { ...paths, Order: 'DESCENDING' } as const;

    return Promise.all([
      first.hasArrived ||
        first.run(async () => {
          const [oldest] = (await listFirst({ ...paths, MaxResults: 1, Order: 'ASCENDING' })).MeasurementList;
          return oldest && { Timestamp: oldest.Timestamp ?? 0 };
        }),
      measured.run(async (before) => {
        const pages = isPhoneShell() ? MaxRequests : pageLimitInBrowser;
        const reply = await listMeasurements({ ...newestFirst, ...window, MaxResults, pages });
        const list = reply.MeasurementList.filter(({ FeatureValues }) => FeatureValues);
        return {
          newestFirst: before && areSameMeasurements(before.newestFirst, list) ? before.newestFirst : list,
          isCutOff: Boolean(reply.NextToken),
        };
      }),
      changes.run(async () => {
        const earlier = await listTransitions({
          ...newestFirst,
          MaxResults: 1,
          ToTimeMS: window.FromTimeMS - 1,
        });
        const within = await listTransitions({ ...newestFirst, ...window });
        // Where changes are missing, the state at the window's start can't be drawn up to the first known one.
        const inForce = within.NextToken ? [] : earlier.AssetStateTransitionList;
        return [...within.AssetStateTransitionList, ...inForce].reverse();
      }),
    ]);
  }
  useAutoRefresh(refresh, {
    interval: measurementsRefreshInterval,
    restartOn: [range, position.Id, position.State, ...refreshDependencies],
  });

  const { newestFirst, isCutOff } = measured.value ?? {};
  const measurements = useMemo(
    () => newestFirst?.map((measurement) => measurementToChartRow(measurement, features)).reverse() ?? none,
    [newestFirst, features],
  );
  const transitions = (changes.hasArrived && changes.value) || none;
  // An empty range doesn't tell whether the sensor has ever measured.
  const isFirstNeeded = measurements.length === 0;
  const errorLoading = measured.hasFailed || changes.hasFailed || (isFirstNeeded && first.hasFailed);
  const isLoaded = measured.hasArrived && !errorLoading && (!isFirstNeeded || first.hasArrived);
  const data: MeasurementData = useMemo(
    () => ({ measurements, transitions, isLoaded, errorLoading, isCutOff }),
    [measurements, transitions, isLoaded, errorLoading, isCutOff],
  );

  return {
    data,
    firstMeasurement: first.value ?? measurements[0],
    initialLoad: !(measured.hasEnded || changes.hasEnded),
  };
}

interface Outcome<Value> {
  positionId: string;
  range?: MeasurementRange;
  status: 'arrived' | 'failed' | 'retrying';
  /** Of the last load that succeeded for this position. */
  value?: Value;
}

/** How a load ended. It remembers what it was for, so that it is never taken for another position or range. */
function useLoad<Value>({ Id: positionId, State = 'UNKNOWN' }: PositionRecord, range?: MeasurementRange) {
  const [last, setLast] = useState<Outcome<Value>>();
  const outcome = last?.positionId === positionId ? last : undefined;
  const status = outcome?.range === range ? outcome?.status : undefined;

  async function run(load: (before: Value | undefined) => Promise<Value>) {
    const { value } = outcome ?? {};
    if (outcome?.status === 'failed') setLast({ ...outcome, status: 'retrying' });
    try {
      setLast({ positionId, range, status: 'arrived', value: await load(value) });
    } catch (error) {
      if (isCancel(error)) return;
      // The service may not know yet of a new position, which has no sensor and so no history.
      const isNew = State === 'UNKNOWN' && isRecordMissing(error);
      setLast({ positionId, range, ...(isNew ? { status: 'arrived' } : { status: 'failed', value }) });
      // The poll repeats it soon.
      throw error;
    }
  }

  return {
    run,
    value: outcome?.value,
    hasArrived: status === 'arrived',
    hasFailed: status === 'failed',
    hasEnded: outcome !== undefined,
  };
}

/** A measurement never changes, and most polls bring no new one. */
function areSameMeasurements(some: Measurement[], others: Measurement[]): boolean {
  return (
    some.length === others.length &&
    some.every(({ Timestamp }, index) => Timestamp === others[index]?.Timestamp)
  );
}
