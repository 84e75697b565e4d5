import {
  defaultEquipmentHierarchyConfiguration,
  defaultLocationHierarchyConfiguration,
  HierarchyLevel,
} from './hierarchy-levels';
import { parentPath, parseAssetId, toAssetId, toLocationId, toPolicyId, toSitePath } from './identifiers';
import type {
  AccessAssociationRecord,
  AssetRecord,
  GatewayRecord,
  LocationRecord,
  NotificationRecord,
  PolicyRecord,
  PositionRecord,
  ProjectRecord,
  SensorRecord,
} from './records';
import type { QuesselPolicy } from './roles-and-policies';
import type { AccessAssociation, Asset, Gateway, Notification, Project, Sensor, Site } from './wire-records';

// Fields that the service's record and the store's have in common.
const siteFields = ['Restricted', 'Address', 'Geolocation', 'CompanyName'] as const;
const assetFields = ['DisplayName', 'Criticality', 'Type', 'State', 'ConnectivityState'] as const;
const positionFields = [
  ...assetFields,
  'IsoClass',
  'AssetClassId',
  'AssetClassName',
  'ModelProperties',
  'Make',
  'Model',
  'SerialNumber',
] as const;

export function toProjectRecord(project: Project): ProjectRecord {
  return {
    Id: project.Name ?? '',
    LocationHierarchyConfiguration:
      project.LocationHierarchyConfiguration ?? defaultLocationHierarchyConfiguration,
    EquipmentHierarchyConfiguration:
      project.EquipmentHierarchyConfiguration ?? defaultEquipmentHierarchyConfiguration,
    ...pick(project, ['DisplayName', 'QuesselUserPoolId', 'RootSitePath', 'ProjectType', 'UserPoolSource']),
  };
}

export function toLocationRecord(site: Site): LocationRecord {
  const levelOfPath = hierarchyLevelOfPath(site.Path);
  // Whatever its record says, nothing is above the root: a tree that leads in circles could not be drawn.
  const isRoot = levelOfPath === HierarchyLevel.PROJECT_ROOT;
  return {
    Id: toLocationId(site.Path),
    ParentId: isRoot ? '' : (site.ParentId ?? parentLocationIdOfPath(site.Path)),
    HierarchyLevel: site.HierarchyLevel ?? levelOfPath,
    DisplayName: site.DisplayName ?? '',
    ...pick(site, siteFields),
  };
}

export function locationRecordToSite(location: LocationRecord): Site {
  return {
    Path: toSitePath(location.Id),
    ...pick(location, ['ParentId', 'HierarchyLevel', 'DisplayName', ...siteFields]),
  };
}

/** The parent of a site whose record names none: known only for those right below the project's root. */
export function parentLocationIdOfPath(sitePath: string | undefined): string {
  const [, root, ...below] = (sitePath ?? '').split('/');
  return below.length === 1 ? toLocationId(`/${root}`) : '';
}

/** The level of a site whose record names none. */
export function hierarchyLevelOfPath(sitePath: string | undefined): HierarchyLevel {
  return (sitePath ?? '').split('/').length === 2 ? HierarchyLevel.PROJECT_ROOT : HierarchyLevel.SITE;
}

export function toAssetRecord(asset: Asset): AssetRecord {
  return {
    Id: toAssetId(asset),
    ParentId: asset.ParentId ?? '',
    // Fixed: an asset's place in the equipment levels isn't kept.
    HierarchyLevel: HierarchyLevel.INDUSTRY,
    PositionCount: asset.AssetPositionCount ?? undefined,
    ...pick(asset, assetFields),
  };
}

export function assetRecordToAsset(asset: AssetRecord): Asset {
  return {
    ...pathsOfId(asset.Id),
    ParentId: asset.ParentId,
    AssetPositionCount: asset.PositionCount,
    ...pick(asset, assetFields),
  };
}

export function toPositionRecord(position: Asset): PositionRecord {
  const { SitePath, AssetPath } = position;
  return {
    Id: toAssetId(position),
    AssetId: position.AssetId || toAssetId({ SitePath, AssetPath: parentPath(AssetPath) }),
    ...pick(position, positionFields),
  };
}

export function positionRecordToAsset(position: PositionRecord): Asset {
  return { ...pathsOfId(position.Id), ...pick(position, positionFields) };
}

export function toSensorRecord(sensor: Sensor): SensorRecord {
  return {
    PhysicalId: sensor.PhysicalId ?? '',
    PositionId: toAssetId(sensor),
    ...pick(sensor, ['Description', 'Properties', 'Settings', 'Created']),
  };
}

export function toGatewayRecord(gateway: Gateway): GatewayRecord {
  return {
    LocationId: toLocationId(gateway.SitePath),
    PhysicalId: gateway.PhysicalId ?? '',
    ...pick(gateway, [
      'Hostname',
      'Created',
      'DeviceStatus',
      'DisplayName',
      'DeviceStatusUpdatedIoT',
      'Properties',
    ]),
  };
}

export function toNotificationRecord(notification: Notification): NotificationRecord {
  return {
    Id: notification.Uuid ?? '',
    PositionId: notification.AssetPath ? toAssetId(notification) : undefined,
    ...pick(notification, ['GatewayId', 'Timestamp', 'Type', 'Arguments', 'Seen']),
  };
}

export function toPolicyRecord(policy: QuesselPolicy): PolicyRecord {
  const LocationId = toLocationId(policy.SitePath);
  return {
    Id: toPolicyId(policy.QuesselRoleName, policy.User?.Name, LocationId),
    LocationId,
    ...pick(policy, ['User', 'QuesselRoleName', 'IsInherited']),
  };
}

/** A listed role as a policy of the location where it was given: an inherited one names the place that it comes from. */
export function associationToPolicyRecord({
  AccessRoleName,
  ...association
}: AccessAssociation): PolicyRecord {
  return toPolicyRecord({ ...association, QuesselRoleName: AccessRoleName });
}

export function toAccessAssociationRecord(association: AccessAssociation): AccessAssociationRecord {
  const LocationId = toLocationId(association.SitePath);
  return {
    Id: toPolicyId(association.AccessRoleName, association.User?.Name, LocationId),
    AccessRoleId: association.AccessRoleName,
    LocationId,
    ...pick(association, ['User']),
  };
}

export function pathsOfId(assetId: string): { SitePath: string; AssetPath: string } {
  return parseAssetId(assetId) ?? { SitePath: '', AssetPath: '' };
}

/** Members without a value, JSON's null among them, stay absent. */
function pick<Source extends object, Key extends keyof Source>(
  source: Source,
  keys: readonly Key[],
): Pick<Source, Key> {
  return Object.fromEntries(keys.flatMap((key) => (source[key] == null ? [] : [[key, source[key]]]))) as Pick<
    Source,
    Key
  >;
}
