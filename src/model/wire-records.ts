import type { AssetState } from './asset-state';
import type { ClosureCode } from './closure-codes';
import type { AccessRoleName, ComponentType, ConnectivityState, NotificationType } from './enumerations';
import type {
  EquipmentHierarchyConfiguration,
  HierarchyLevel,
  LocationHierarchyConfiguration,
} from './hierarchy-levels';
import type { IsoClass } from './iso-classes';

// The records inside the service's requests and replies. Any member may be missing in a reply, and an
// enumeration may hold a value that only a newer service knows. Times are milliseconds since the epoch.

export interface VibrationIsoProperties {
  IsMuted?: boolean;
  MutedThreshold?: 'ALARM' | 'WARNING';
}

export interface ModelProperties {
  VibrationISOProperties?: VibrationIsoProperties;
  [name: string]: unknown;
}

/** An asset, or one of its positions: these have an `AssetPath` of two segments. */
export interface Asset {
  SitePath?: string;
  AssetPath?: string;
  /** On a position: the store identifier of its asset. */
  AssetId?: string;
  /** Store identifier of the asset's location. */
  ParentId?: string;
  DisplayName?: string;
  Criticality?: string;
  Type?: ComponentType;
  State?: AssetState;
  ConnectivityState?: ConnectivityState;
  AssetPositionCount?: number;
  IsoClass?: IsoClass;
  AssetClassId?: string;
  AssetClassName?: string;
  ModelProperties?: ModelProperties;
  Make?: string;
  Model?: string;
  SerialNumber?: string;
}

/** A location of the hierarchy. */
export interface Site {
  Path?: string;
  /** Store identifier of the parent location. */
  ParentId?: string;
  HierarchyLevel?: HierarchyLevel;
  DisplayName?: string;
  Restricted?: boolean;
  Address?: string;
  /** The geometry of the place, as the address lookup gave it. */
  Geolocation?: unknown;
  CompanyName?: string;
}

export type SensorProperty =
  | 'commissionStatus'
  | 'batteryLevel'
  | 'fwVersionMajor'
  | 'fwVersionMinor'
  | 'fwVersionBuild'
  | 'lastMeasurement'
  | 'lastGateway'
  | 'rssi'
  | 'deviceType'
  | 'typeName'
  | 'buildDate'
  | 'hwRevision';

export type SensorSetting =
  'sensorBehaviorMode' | 'measurementFrequency' | 'deepSleepTime' | 'listenTime' | 'delayTime' | 'otaEnable';

export interface Sensor {
  PhysicalId?: string;
  SitePath?: string;
  AssetPath?: string;
  Description?: string;
  Properties?: Partial<Record<SensorProperty, string>>;
  Settings?: Partial<Record<SensorSetting, string>>;
  Created?: number;
}

export type GatewayProperty = 'appVersion' | 'ipAddress' | 'trafficIn' | 'trafficOut' | 'wiFiRSSI';
export type GatewayStatus = 'CONNECTED' | 'DISCONNECTED' | 'UNKNOWN';

export interface Gateway {
  SitePath?: string;
  PhysicalId?: string;
  Hostname?: string;
  DisplayName?: string;
  Created?: number;
  DeviceStatus?: GatewayStatus;
  DeviceStatusUpdatedIoT?: number;
  Properties?: Partial<Record<GatewayProperty, string>>;
}

export interface NotificationArguments {
  assetDisplayName?: string;
  /** Comma-separated names of detection models. */
  triggeringAlgorithms?: string;
  isoRmsVelocity?: string | number;
  rmsVelocity?: string | number;
  temperature?: string | number;
}

/** About a position (`SitePath` and `AssetPath`) or about a gateway (`GatewayId`). */
export interface Notification {
  SitePath?: string;
  AssetPath?: string;
  GatewayId?: string;
  Timestamp?: number;
  Uuid?: string;
  Type?: NotificationType;
  Arguments?: NotificationArguments;
  /** 0 unseen, 1 seen. */
  Seen?: number;
}

export interface User {
  Name?: string;
  DisplayName?: string;
  Id?: string;
  Email?: string;
}

/** A role that a user holds at a location, as the service lists it: never without role and path. */
export interface AccessAssociation {
  User?: User;
  AccessRoleName: AccessRoleName;
  SitePath: string;
  /** Held through a location above. */
  IsInherited?: boolean;
}

/** A role at a location as a request has it, which names the user only. */
export interface AccessAssociationRequest {
  SitePath: string;
  UserName: string;
  AccessRoleName: AccessRoleName;
}

export interface AccessRole {
  Name: AccessRoleName;
  DisplayName?: string;
}

export type ResourceType =
  | 'ASSET'
  | 'ASSET_STATE_TRANSITION'
  | 'GATEWAY'
  | 'LOG_EVENT'
  | 'MEASUREMENT'
  | 'NOTIFICATION'
  | 'NOTIFICATION_ENDPOINT'
  | 'PROJECT'
  | 'ROLE'
  | 'SENSOR'
  | 'SITE'
  | 'QUESSEL_POLICY'
  | 'USER'
  | 'ASSET_CLASS';
export type AccessLevel = 'READ' | 'WRITE';
/** What the signed-in user may do at one location. */
export type AccessRights = Partial<Record<ResourceType, AccessLevel>>;

/** RMS vibration velocity in m/s, whatever unit the user works in. */
export interface AssetClassThresholds {
  WarningThreshold?: number;
  AlarmThreshold?: number;
}

export interface AssetClass {
  AssetClassId?: string;
  AssetClassName?: string;
  AssetClassDescription?: string;
  AssetClassThresholds?: AssetClassThresholds;
  AssetClassType?: string;
  ThresholdsLastUpdatedTimestamp?: number;
}

export interface AssetClassAssociation {
  PositionId?: string;
  PositionName?: string;
}

export interface Project {
  Name?: string;
  DisplayName?: string;
  QuesselUserPoolId?: string;
  RootSitePath?: string;
  ProjectType?: string;
  /** "GROUPS" when the project's users come from groups of a directory. */
  UserPoolSource?: string;
  LocationHierarchyConfiguration?: LocationHierarchyConfiguration;
  EquipmentHierarchyConfiguration?: EquipmentHierarchyConfiguration;
}

export type MeasurementFeature =
  | 'temperature'
  | 'rmsAcceleration'
  | 'accelerationAbsMax'
  | 'accelerationCrest'
  | 'rmsVelocity'
  | 'velocityAbsMax'
  | 'velocityCrest'
  | 'isoRmsVelocity'
  | 'xAxisVelocityRms'
  | 'yAxisVelocityRms'
  | 'zAxisVelocityRms';

/** Decimal texts in m/s, m/s² and °C. */
export type FeatureValues = Partial<Record<MeasurementFeature, string | number>>;

export interface Measurement {
  Timestamp?: number;
  FeatureValues?: FeatureValues;
}

/** What one detection model found when the service changed a position's state. */
export interface ModelState {
  ModelName?: 'VIBRATION_ISO' | 'VIBRATION_ML' | 'TEMPERATURE_ML';
  State?: AssetState;
  TriggeredTime?: number;
}

export interface AssetStateTransition {
  NewState?: AssetState;
  Timestamp?: number;
  ClosureCode?: ClosureCode;
  InferenceStateReason?: { ModelStateList?: ModelState[] };
}

export interface PositionImageAssociation {
  PositionImageId?: string;
  DownloadOriginalImageUrl?: string;
  DownloadThumbnailImageUrl?: string;
  Timestamp?: number;
}

export interface PlaceSummary {
  PlaceId?: string;
  DisplayText?: string;
}

export interface Place {
  DisplayText?: string;
  PlaceGeometry?: unknown;
}

export interface NetworkInterface {
  Type?: 'WIFI' | 'ETHERNET';
  MacAddress?: string;
}

export type Counts<Key extends string = string> = Partial<Record<Key, number>>;

export interface LocationReport {
  ReportTimestamp?: number;
  CurrentStateData?: {
    NumLocations?: number;
    NumUsers?: number;
    NumAssetsByAssetState?: Counts<AssetState>;
    NumGatewaysByConnectivityState?: Counts<GatewayStatus>;
  };
  HistoricalAggregatedData?: {
    FromTimestamp?: number;
    ToTimestamp?: number;
    NumTransitionsByTarget?: Counts<AssetState>;
    NumClosureCodesByFailureMode?: Counts;
    NumClosureCodesByFailureCause?: Counts;
    NumClosureCodesByActionTaken?: Counts;
    NumAlarmTransitionsByAssetType?: Counts;
  };
}

export interface LocationReportEntry {
  ReportTimestamp?: number;
  LocationId?: string;
  NumAssetsByAssetState?: Counts<AssetState>;
  NumGatewaysByConnectivityState?: Counts<GatewayStatus>;
}

/** The app and device that a batch of log events comes from. */
export interface LogContext {
  AppVersion?: string;
  CordovaVersion?: string;
  DeviceManufacturer?: string;
  DeviceModel?: string;
  DevicePlatform?: string;
  DevicePlatformVersion?: string;
}

export interface LogEvent {
  EventId: string;
  Timestamp: number;
  EventType: string;
  /** JSON text. */
  EventPayload: string;
}
