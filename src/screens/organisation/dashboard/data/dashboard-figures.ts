/*
 * Turns replies of the service into the entries that the dashboard's panels show. Each exported
 * converter returns only the part of the data that its reply affects, already marked as a success,
 * so that the caller can merge it over the rest. Failures and loading are not expressed here. The
 * functions are pure and leave their input unchanged.
 */
import type { LocationRecord } from '#src/model/records';
import type { Asset, Counts, Gateway, LocationReport, LocationReportEntry } from '#src/model/wire-records';
import type { ChildLocationReport, DashboardData, DayEntry, WidgetData } from './dashboard-data';

/**
 * Also used as the page size when assets and gateways are requested.
 */
export const MAX_TABLE_ROWS = 10;
/**
 * Counts dates that have a report, so with gaps the span can be longer than thirty calendar days.
 */
const MAX_DAYS = 30;

/** What a reply of the service changes in the dashboard's data. */
export type Figures = Partial<DashboardData>;

/**
 * Missing counts become zero in the two overviews, whereas a missing summary stays undefined, and
 * its panel can tell that from an empty one.
 */
export function fromHourlyReport({
  ReportTimestamp,
  CurrentStateData: current = {},
  HistoricalAggregatedData: history = {},
}: LocationReport): Figures {
  const states = current.NumAssetsByAssetState ?? {};
  const transitions = history.NumTransitionsByTarget ?? {};
  return {
    hourlyUpdateTimestamp: ReportTimestamp,
    dailyUpdateFromTimestamp: history.FromTimestamp,
    dailyUpdateToTimestamp: history.ToTimestamp,
    locationOverview: loaded({
      locations: current.NumLocations ?? 0,
      assets: sumOf(states),
      gateways: sumOf(current.NumGatewaysByConnectivityState),
      users: current.NumUsers ?? 0,
      alarms: states.ALARM ?? 0,
      warnings: states.WARNING ?? 0,
      maintenance: states.NEEDS_MAINTENANCE ?? 0,
      healthy: states.HEALTHY ?? 0,
    }),
    assetStateTransitionsOverview: loaded({
      alarms: transitions.ALARM ?? 0,
      warnings: transitions.WARNING ?? 0,
      acknowledged: transitions.NEEDS_MAINTENANCE ?? 0,
      resolutions: transitions.HEALTHY ?? 0,
    }),
    failureModeSummary: loaded(history.NumClosureCodesByFailureMode),
    failureCauseSummary: loaded(history.NumClosureCodesByFailureCause),
    actionTakenSummary: loaded(history.NumClosureCodesByActionTaken),
    alarmsByAssetType: loaded(history.NumAlarmTransitionsByAssetType),
  };
}

/** The last days, the oldest first. Of several reports on one date of the device's calendar the newest counts. */
export function fromDailyReports(entries: readonly LocationReportEntry[]): Figures {
  // An entry without a timestamp can't be placed on a day and is dropped.
  const days = entries
    .flatMap(({ ReportTimestamp, NumAssetsByAssetState }): DayEntry[] =>
      ReportTimestamp === undefined ? [] : [{ ReportTimestamp, CountsByAssetState: NumAssetsByAssetState }],
    )
    .sort((a, b) => a.ReportTimestamp - b.ReportTimestamp);
  // For a repeated date the map keeps the last value set, which after the ascending sort is the
  // newest report. Without the sort, the order of the reply would decide.
  const byDate = new Map(days.map((day) => [new Date(day.ReportTimestamp).toDateString(), day]));
  return { assetStatePerDay: loaded([...byDate.values()].slice(-MAX_DAYS)) };
}

export function fromChildReports(
  entries: readonly LocationReportEntry[],
  locationsById: Partial<Record<string, LocationRecord>>,
): Figures {
  // Reports on locations that the store doesn't know are dropped before the ranking, so they take
  // up none of the ten rows.
  const known = entries.flatMap((entry): ChildLocationReport[] => {
    const location = locationsById[entry.LocationId ?? ''];
    return location ? [{ ...entry, LocationId: location.Id, DisplayName: location.DisplayName }] : [];
  });
  // Sorts a copy, because both tables start from the same list and ties must keep the service's
  // order. Locations without any alert stay in and fill the remaining rows.
  const top = (compare: typeof compareByActiveAlerts) =>
    loaded([...known].sort(compare).slice(0, MAX_TABLE_ROWS));
  return {
    locationsWithActiveAlerts: top(compareByActiveAlerts),
    locationsWithOfflineGateways: top(compareByOfflineGateways),
  };
}

export function fromAssets(assets: readonly Asset[]): Figures {
  return {
    assetsWithActiveAlerts: loaded(
      assets.filter(({ State }) => State === 'ALARM' || State === 'WARNING').slice(0, MAX_TABLE_ROWS),
    ),
  };
}

export function fromGateways(gateways: readonly Gateway[]): Figures {
  return {
    offlineGateways: loaded(
      gateways.filter(({ DeviceStatus }) => DeviceStatus === 'DISCONNECTED').slice(0, MAX_TABLE_ROWS),
    ),
  };
}

/**
 * The defaults let a missing count rank as zero. Subtracting undefined would give NaN, which the
 * callers' fallback would take for a tie.
 */
export function compareNumbers(a = 0, b = 0): number {
  return Math.sign(a - b);
}

function compareByActiveAlerts(
  { NumAssetsByAssetState: a }: LocationReportEntry,
  { NumAssetsByAssetState: b }: LocationReportEntry,
): number {
  // The swapped arguments put the larger count first. Warnings matter only between equal alarms: 1
  // alarm and 1 warning beats 1 alarm alone.
  return compareNumbers(b?.ALARM, a?.ALARM) || compareNumbers(b?.WARNING, a?.WARNING);
}

function compareByOfflineGateways(
  { NumGatewaysByConnectivityState: a }: LocationReportEntry,
  { NumGatewaysByConnectivityState: b }: LocationReportEntry,
): number {
  // Among locations with equally many offline gateways, the one with more connected gateways comes
  // first.
  return compareNumbers(b?.DISCONNECTED, a?.DISCONNECTED) || compareNumbers(b?.CONNECTED, a?.CONNECTED);
}

function loaded<Data>(data: Data | undefined): WidgetData<Data> {
  return { status: 'SUCCESS', data };
}

function sumOf(counts: Counts = {}): number {
  // The default covers states that are listed without a count.
  return Object.values(counts).reduce<number>((sum, count = 0) => sum + count, 0);
}
