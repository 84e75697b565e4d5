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

/**
 * A member's name means the same kind of value in every record and at any depth, be it the service's or the
 * store's. The types miss a member of a reply that isn't here.
 */
const members = {
  ...allOf(
    text,
    `AccessRoleName ActionTaken Address AssetClassDescription AssetClassId AssetClassName AssetClassType AssetId
    CSRFToken Certificate CommissioningId CompanyName ConnectivityState Criticality
    CustomerLockaraKeyId Description DeviceGroupId DeviceStatus DisplayName DisplayText DownloadOriginalImageUrl
    DownloadThumbnailImageUrl Email Endpoint FailureCause FailureMode GatewayId Hostname Id IsoClass LocationId
    MacAddress Make Method Model ModelName MutedThreshold Name NewState NextToken PhysicalId
    PlaceId PositionId PositionImageId PositionName ProjectConfig ProjectType QuesselRoleName QuesselUserPoolId
    RedirectUrl SerialNumber SessionToken State ThingName Type UploadImageUrl
    UserPoolSource Uuid assetDisplayName triggeringAlgorithms`,
  ),
  ...allOf(path, 'AssetPath Path RootSitePath SitePath'),
  // Empty at the project's root.
  ParentId: (value: unknown) => (value === '' ? value : path(value)),
  ...allOf(
    number,
    'AlarmThreshold AssetPositionCount HierarchyLevel NumLocations NumUsers Seen WarningThreshold',
  ),
  ...allOf(
    time,
    `Created DeviceStatusUpdatedIoT FromTimestamp ReportTimestamp ThresholdsLastUpdatedTimestamp Timestamp
    ToTimestamp TriggeredTime`,
  ),
  ...allOf(flag, 'Enabled HasRecallEvent IsInherited IsMuted Restricted'),
  ...allOf(decimal, 'isoRmsVelocity rmsVelocity temperature'),
  ...allOf(
    record,
    `Arguments Asset AssetClass AssetClassThresholds ClosureCode CurrentStateData Gateway
    HistoricalAggregatedData InferenceStateReason ModelProperties Notification Place Project Sensor Site User
    VibrationISOProperties`,
  ),
  ...allOf(
    listOf(record),
    `AccessAssociationList AccessRoleList AssetClassAssociationList AssetClassList AssetList
    AssetStateTransitionList GatewayList LocationReportEntries MeasurementList ModelStateList NetworkInterfaces
    NotificationList PlaceSummaries PositionImageAssociations Sensors SiteList UserList`,
  ),
  ...allOf(
    mapOf(number),
    `NumAlarmTransitionsByAssetType NumAssetsByAssetState NumClosureCodesByActionTaken
    NumClosureCodesByFailureCause NumClosureCodesByFailureMode NumGatewaysByConnectivityState
    NumTransitionsByTarget`,
  ),
  ...allOf(mapOf(text), 'AccessRights Parameters'),
  ...allOf(mapOf(deviceValue), 'Properties Settings'),
  ...allOf(mapOf(record), 'EquipmentHierarchyConfiguration LocationHierarchyConfiguration'),
  // Places of the address lookup, which only go back to the service.
  ...allOf((value) => value, 'Geolocation PlaceGeometry'),
  FeatureFlags: listOf(text),
  FeatureValues: mapOf(decimal),
} satisfies Record<MemberName<ServiceOperations[keyof ServiceOperations]['reply']>, Shape>;

const anyRecord: Shape = recordWith();

function allOf<Names extends string>(shape: Shape, names: Names) {
  const entries = names.split(/\s+/).map((name) => [name, shape]);
  return Object.fromEntries(entries) as Record<Split<Split<Names, '\n'>, ' '>, Shape>;
}

type Split<Text, By extends string, Found = never> = Text extends `${infer First}${By}${infer Rest}`
  ? Split<Rest, By, Found | First>
  : Found | Text;

/** The names of the members at any depth of a reply, but not the keys of maps. */
type MemberName<Value> = Value extends readonly (infer Entry)[]
  ? MemberName<Entry>
  : Value extends object
    ? { [Key in keyof Value]-?: OwnName<Key> | MemberName<Value[Key]> }[keyof Value]
    : never;
type OwnName<Key> = Exclude<Extract<Key, Capitalize<string>>, Uppercase<string> | `Level${number}`>;
