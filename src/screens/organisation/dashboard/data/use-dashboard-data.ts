/*
 * Loads and polls the figures of one location and keeps them in a single state object. Each kind
 * of call goes through the same path: it fetches, a converter turns the reply into figures, and
 * these are merged over what is already there. A failure takes the same way, but replaces the
 * entries of just the widgets which that call feeds. The calls run independently of each other, so
 * panels fill in whatever order the answers arrive.
 */
import { useState } from 'react';
import { toSitePath } from '#src/model/identifiers';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { useRequest } from '#src/service/hooks/use-request';
import { isCancel } from '#src/service/request-error';
import { listAssetsRequest } from '#src/service/requests/assets';
import { listGatewaysRequest } from '#src/service/requests/gateways';
import { getLocationReportRequest, listLocationReportsRequest } from '#src/service/requests/reports';
import { isResourceNotFoundError } from '#src/service/service-errors';
import { keepEqual } from '#src/shared/keep-equal';
import { useAppSelector } from '#src/store/store';
import type { DashboardData, WidgetData, WidgetStatus } from './dashboard-data';
import {
  type Figures,
  fromAssets,
  fromChildReports,
  fromDailyReports,
  fromGateways,
  fromHourlyReport,
  MAX_TABLE_ROWS,
} from './dashboard-figures';

/**
 * One hour in milliseconds, for everything that comes from reports.
 */
const REPORT_INTERVAL = 3_600_000;
/**
 * Five minutes, for the live lists of assets and gateways.
 */
const LIST_INTERVAL = 300_000;

/** The widgets that each call feeds, and that fail with it. */
const fedBy = {
  hourly: [
    'locationOverview',
    'assetStateTransitionsOverview',
    'failureModeSummary',
    'failureCauseSummary',
    'actionTakenSummary',
    'alarmsByAssetType',
  ],
  daily: ['assetStatePerDay'],
  children: ['locationsWithActiveAlerts', 'locationsWithOfflineGateways'],
  assets: ['assetsWithActiveAlerts'],
  gateways: ['offlineGateways'],
} as const satisfies Record<string, ReadonlyArray<keyof DashboardData>>;

type Call = keyof typeof fedBy;

/** The lists are read live: they are as old as their last answer, whatever it was. */
const answerTimes: Partial<Record<Call, keyof DashboardData>> = {
  assets: 'assetsUpdateTimestamp',
  gateways: 'gatewaysUpdateTimestamp',
};

/**
 * Every widget starts as loading, and the timestamps are absent until a reply brings them.
 */
const allLoading = withoutData(Object.values(fedBy).flat(), 'LOADING');

/**
 * Keeps the figures of one location fresh; for another location, mount its user anew. A location that holds
 * others gets their reports, one that doesn't gets its own assets and gateways.
 */
export function useDashboardData(LocationId: string, hasChildren: boolean): DashboardData {
  // Undefined until the project is in the store. The calls do nothing before that, and the polls
  // restart once it changes.
  const ProjectId = useAppSelector(({ project }) => project?.Id);
  const locationsById = useAppSelector(({ locations }) => locations.locationsById);
  const [data, setData] = useState<DashboardData>(allLoading);

  const getReport = useRequest(getLocationReportRequest).doRequest;
  const listDailyReports = useRequest(listLocationReportsRequest).doRequest;
  const listChildReports = useRequest(listLocationReportsRequest).doRequest;
  const listAssets = useRequest(listAssetsRequest).doRequest;
  const listGateways = useRequest(listGatewaysRequest).doRequest;

  // Runs one call from request to state. It resolves quietly without a project or after a
  // cancelled request, and rejects after any other failure, once the widgets show it.
  async function load(call: Call, fetchFigures: (ProjectId: string) => Promise<Figures>) {
    if (!ProjectId) return;
    try {
      show(call, await fetchFigures(ProjectId));
    } catch (error) {
      // A cancelled request says nothing about the figures, so the widgets keep what they show.
      if (isCancel(error)) return;
      // A report that isn't found is no error: its widgets get a success without data. In either
      // case the earlier numbers go away.
      show(call, withoutData(fedBy[call], isResourceNotFoundError(error) ? 'SUCCESS' : 'ERROR'));
      // The poll then tries again soon: nobody stands at a big screen to reload it.
      throw error;
    }
  }

  // Merges onto the latest state, not onto that of the render that started the call. Otherwise two
  // calls answered close together could undo each other's figures.
  function show(call: Call, figures: Figures) {
    const answerTime = answerTimes[call];
    // For calls without an answer time the spread adds nothing. For the two lists the time is set
    // on failures too.
    const update = { ...figures, ...(answerTime && { [answerTime]: Date.now() }) };
    // What a poll brings again stays the same object, so that its widget isn't drawn anew.
    setData((before) => keepEqual(before, { ...before, ...update }));
  }

  const loadHourlyReport = () =>
    load('hourly', (ProjectId) =>
      getReport({
        ProjectId,
        ReportSelector: { LatestByLocation: { LocationId, ReportCategory: 'hourly' } },
      }).then(fromHourlyReport),
    );

  // Asks for more reports than the thirty days shown, since several can fall on one date: 45
  // reports with ten dates doubled still make 35 days.
  const loadDailyReports = () =>
    load('daily', async (ProjectId) => {
      const ReportFilter = { ByLocation: { LocationId } };
      const reply = await listDailyReports({
        ProjectId,
        ReportCategory: 'daily',
        ReportFilter,
        MaxResults: 45,
        pages: 1,
      });
      return fromDailyReports(reply.LocationReportEntries ?? []);
    });

  const loadChildReports = () =>
    load('children', async (ProjectId) => {
      const ReportFilter = {
        ByParentLocation: { ParentLocationId: LocationId, TimestampFilter: 'LATEST' as const },
      };
      const reply = await listChildReports({
        ProjectId,
        ReportCategory: 'hourly',
        ReportFilter,
        MaxResults: 50,
        pages: 10,
      });
      // A reply without entries gives two empty tables, not a missing report. The store supplies
      // the names, and locations it lacks are left out.
      return fromChildReports(reply.LocationReportEntries ?? [], locationsById);
    });

  function loadLists() {
    const body = { SitePath: toSitePath(LocationId), Recursive: false, MaxResults: MAX_TABLE_ROWS };
    // Each list is shown or fails by itself, as both go through the loader separately. The joint
    // promise rejects if either does, which lets the poll know.
    return Promise.all([
      load('assets', async () => fromAssets((await listAssets(body)).AssetList)),
      load('gateways', async () => fromGateways((await listGateways(body)).GatewayList)),
    ]);
  }

  useAutoRefresh(loadHourlyReport, { interval: REPORT_INTERVAL, restartOn: [ProjectId] });
  useAutoRefresh(loadDailyReports, { interval: REPORT_INTERVAL, restartOn: [ProjectId] });
  // Hooks can't be called conditionally, so both this poll and the next are always set up, and the
  // one that doesn't apply sends nothing. The children may reach the store after the mount; the
  // restart then switches from the lists to the child reports without waiting for the interval.
  useAutoRefresh(() => hasChildren && loadChildReports(), {
    interval: REPORT_INTERVAL,
    restartOn: [ProjectId, hasChildren],
  });
  useAutoRefresh(() => !hasChildren && loadLists(), {
    interval: LIST_INTERVAL,
    restartOn: [ProjectId, hasChildren],
  });
  return data;
}

/**
 * Builds entries that have a status and no data, for the start as well as for failures. Merged
 * over older entries, they replace them whole, so no old number stays beside an error.
 */
function withoutData<Key extends string>(keys: readonly Key[], status: WidgetStatus) {
  return Object.fromEntries(keys.map((key) => [key, { status }])) as Record<Key, WidgetData<never>>;
}
