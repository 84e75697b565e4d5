import type { AssetState } from '#src/model/asset-state';
import type { Asset, Counts, Gateway, LocationReportEntry } from '#src/model/wire-records';

export type WidgetStatus = 'LOADING' | 'SUCCESS' | 'ERROR';

/** A success without data means that there is no report yet. */
export interface WidgetData<Data> {
  status: WidgetStatus;
  data?: Data;
}

export type LocationOverview = Record<
  'locations' | 'assets' | 'gateways' | 'users' | 'alarms' | 'warnings' | 'maintenance' | 'healthy',
  number
>;

export type TransitionsOverview = Record<'alarms' | 'warnings' | 'acknowledged' | 'resolutions', number>;

export interface ChildLocationReport extends LocationReportEntry {
  LocationId: string;
  DisplayName?: string;
}

export interface DayEntry {
  ReportTimestamp: number;
  CountsByAssetState?: Counts<AssetState>;
}

/** All that the dashboard shows of one location. */
export interface DashboardData {
  locationOverview: WidgetData<LocationOverview>;
  locationsWithActiveAlerts: WidgetData<ChildLocationReport[]>;
  locationsWithOfflineGateways: WidgetData<ChildLocationReport[]>;
  assetsWithActiveAlerts: WidgetData<Asset[]>;
  offlineGateways: WidgetData<Gateway[]>;
  assetStatePerDay: WidgetData<DayEntry[]>;
  assetStateTransitionsOverview: WidgetData<TransitionsOverview>;
  failureModeSummary: WidgetData<Counts>;
  failureCauseSummary: WidgetData<Counts>;
  actionTakenSummary: WidgetData<Counts>;
  alarmsByAssetType: WidgetData<Counts>;

  hourlyUpdateTimestamp?: number;
  /** The four weeks that the report's history covers. */
  dailyUpdateFromTimestamp?: number;
  dailyUpdateToTimestamp?: number;
  /** By the device's clock: these two lists are read live. */
  assetsUpdateTimestamp?: number;
  gatewaysUpdateTimestamp?: number;
}

/** What a panel of the dashboard gets: its entry, and when that was counted. */
export interface WidgetProps<Data> extends WidgetData<Data> {
  updateTimestamp: number | undefined;
}

/** At the root location the titles speak of the project. */
export type Scope = 'project' | 'location';
