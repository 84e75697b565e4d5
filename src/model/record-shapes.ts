import { flag, listOf, mapOf, number, recordOf, type Shape, text, time } from '#src/shared/shapes';
import type { ServiceOperations } from './wire-operations';

/** A record of the domain that is of no use without the named members. Any other of a wrong kind is left out. */
export function recordWith(...needed: string[]): Shape {
  return recordOf(members, needed);
}

const record: Shape = (value) => anyRecord(value);
/** Records are filed under it, where a text like "constructor" would find what every object has. */
const path: Shape = (value) => (typeof value === 'string' && value.startsWith('/') ? value : undefined);
const decimal: Shape = (value) => text(value) ?? number(value);
/** A device's figures are texts; one that comes as a number says the same. */
const deviceValue: Shape = (value) => decimal(value)?.toString();

const records = listOf(record);
const recordsByKey = mapOf(record);
const counts = mapOf(number);
const texts = mapOf(text);
const deviceValues = mapOf(deviceValue);
const anything: Shape = (value) => value;

/**
 * A member's name means the same kind of value in every record and at any depth, be it the service's or the
 * store's. The types tell when a member of a reply is missing here, unless its record takes any name.
 */
const members = {
  AccessRoleName: text,
  ActionTaken: text,
  Address: text,
  AssetClassDescription: text,
  AssetClassId: text,
  AssetClassName: text,
  AssetClassType: text,
  AssetId: text,
  CSRFToken: text,
  Certificate: text,
  CommissioningId: text,
  CompanyName: text,
  ConnectivityState: text,
  Criticality: text,
  CustomerLockaraKeyId: text,
  Description: text,
  DeviceGroupId: text,
  DeviceStatus: text,
  DisplayName: text,
  DisplayText: text,
  DownloadOriginalImageUrl: text,
  DownloadThumbnailImageUrl: text,
  Email: text,
  Endpoint: text,
  FailureCause: text,
  FailureMode: text,
  GatewayId: text,
  Hostname: text,
  Id: text,
  IsoClass: text,
  LocationId: text,
  MacAddress: text,
  Make: text,
  Method: text,
  Model: text,
  ModelName: text,
  MutedThreshold: text,
  Name: text,
  NewState: text,
  NextToken: text,
  PhysicalId: text,
  PlaceId: text,
  PositionId: text,
  PositionImageId: text,
  PositionName: text,
  ProjectConfig: text,
  ProjectType: text,
  QuesselRoleName: text,
  QuesselUserPoolId: text,
  RedirectUrl: text,
  SerialNumber: text,
  SessionToken: text,
  State: text,
  ThingName: text,
  Type: text,
  UploadImageUrl: text,
  UserPoolSource: text,
  Uuid: text,
  assetDisplayName: text,
  triggeringAlgorithms: text,

  AssetPath: path,
  Path: path,
  RootSitePath: path,
  SitePath: path,
  // Empty at the project's root.
  ParentId: (value: unknown) => (value === '' ? value : path(value)),

  AlarmThreshold: number,
  AssetPositionCount: number,
  HierarchyLevel: number,
  NumLocations: number,
  NumUsers: number,
  Seen: number,
  WarningThreshold: number,

  Created: time,
  DeviceStatusUpdatedIoT: time,
  FromTimestamp: time,
  ReportTimestamp: time,
  ThresholdsLastUpdatedTimestamp: time,
  Timestamp: time,
  ToTimestamp: time,
  TriggeredTime: time,

  Enabled: flag,
  HasRecallEvent: flag,
  IsInherited: flag,
  IsMuted: flag,
  Restricted: flag,

  isoRmsVelocity: decimal,
  rmsVelocity: decimal,
  temperature: decimal,

  Arguments: record,
  Asset: record,
  AssetClass: record,
  AssetClassThresholds: record,
  ClosureCode: record,
  CurrentStateData: record,
  Gateway: record,
  HistoricalAggregatedData: record,
  InferenceStateReason: record,
  ModelProperties: record,
  Notification: record,
  Place: record,
  Project: record,
  Sensor: record,
  Site: record,
  User: record,
  VibrationISOProperties: record,

  AccessAssociationList: records,
  AccessRoleList: records,
  AssetClassAssociationList: records,
  AssetClassList: records,
  AssetList: records,
  AssetStateTransitionList: records,
  GatewayList: records,
  LocationReportEntries: records,
  MeasurementList: records,
  ModelStateList: records,
  NetworkInterfaces: records,
  NotificationList: records,
  PlaceSummaries: records,
  PositionImageAssociations: records,
  Sensors: records,
  SiteList: records,
  UserList: records,

  NumAlarmTransitionsByAssetType: counts,
  NumAssetsByAssetState: counts,
  NumClosureCodesByActionTaken: counts,
  NumClosureCodesByFailureCause: counts,
  NumClosureCodesByFailureMode: counts,
  NumGatewaysByConnectivityState: counts,
  NumTransitionsByTarget: counts,

  AccessRights: texts,
  Parameters: texts,

  Properties: deviceValues,
  Settings: deviceValues,

  EquipmentHierarchyConfiguration: recordsByKey,
  LocationHierarchyConfiguration: recordsByKey,

  // Places of the address lookup, which only go back to the service.
  Geolocation: anything,
  PlaceGeometry: anything,

  FeatureFlags: listOf(text),
  FeatureValues: mapOf(decimal),
} satisfies Record<string, Shape> &
  Record<MemberName<ServiceOperations[keyof ServiceOperations]['reply']>, Shape>;

const anyRecord: Shape = recordWith();

/** The names of the members at any depth of a reply, but not the keys of maps. */
type MemberName<Value> = Value extends readonly (infer Entry)[]
  ? MemberName<Entry>
  : Value extends object
    ? { [Key in keyof Value]-?: OwnName<Key> | MemberName<Value[Key]> }[keyof Value]
    : never;
type OwnName<Key> = Exclude<Extract<Key, Capitalize<string>>, Uppercase<string> | `Level${number}`>;
