import { flag, mapOf, number, recordOf, type Shape, text } from '../shared/shapes';

const texts = `
  AccessRoleName Address AssetClassDescription AssetClassId AssetClassName AssetId AssetPath CompanyName
  ConnectivityState Criticality Description DeviceStatus DisplayName DisplayText Email GatewayId Hostname Id
  IsoClass LocationId Make Model Name NewState ParentId Path PhysicalId PlaceId PositionId PositionName
  QuesselRoleName RootSitePath SerialNumber SitePath State Type Uuid`;
const numbers = 'AssetPositionCount Created DeviceStatusUpdatedIoT HierarchyLevel Seen Timestamp';

const plainMembers = {
  ...allOf(texts, text),
  ...allOf(numbers, number),
  Restricted: flag,
};

/** A member's name means the same kind of value in every record, be it the service's or the store's. */
const members = {
  ...plainMembers,
  ...allOf('Arguments FeatureValues ModelProperties Properties Settings', recordOf({})),
  User: recordOf(plainMembers),
  AssetClassThresholds: mapOf(number),
  LocationHierarchyConfiguration: mapOf(recordOf({})),
  EquipmentHierarchyConfiguration: mapOf(recordOf({})),
};

/** A record of the domain that is of no use without the named members. Any other of a wrong kind is left out. */
export function recordWith(...needed: string[]): Shape {
  return recordOf(members, needed);
}

function allOf(names: string, shape: Shape): Record<string, Shape> {
  return Object.fromEntries(
    names
      .trim()
      .split(/\s+/)
      .map((name) => [name, shape]),
  );
}
