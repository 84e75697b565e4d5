import type { AssetState } from './asset-state';
import type { AccessRoleName, ComponentType, ConnectivityState, NotificationType } from './enumerations';
import type {
  EquipmentHierarchyConfiguration,
  HierarchyLevel,
  LocationHierarchyConfiguration,
} from './hierarchy-levels';
import type { Asset, Gateway, Notification, Project, Sensor, Site, User } from './wire-records';

// What the store keeps of the service's records, under the identifiers of `identifiers.ts`.

export interface ProjectRecord
  extends Pick<
    Project,
    'DisplayName' | 'QuesselUserPoolId' | 'RootSitePath' | 'ProjectType' | 'UserPoolSource'
  > {
  /** The project's name. */
  Id: string;
  LocationHierarchyConfiguration: LocationHierarchyConfiguration;
  EquipmentHierarchyConfiguration: EquipmentHierarchyConfiguration;
  /** The project has recalled sensors. */
  HasRecallEvent?: boolean;
}

export interface LocationRecord extends Pick<Site, 'Restricted' | 'Address' | 'Geolocation' | 'CompanyName'> {
  Id: string;
  /** Empty at the project's root. */
  ParentId: string;
  HierarchyLevel: HierarchyLevel;
  DisplayName: string;
}

export interface AssetRecord {
  Id: string;
  /** The asset's location. */
  ParentId: string;
  HierarchyLevel: HierarchyLevel;
  DisplayName?: string;
  Criticality?: string;
  Type?: ComponentType;
  State?: AssetState;
  ConnectivityState?: ConnectivityState;
  PositionCount?: number;
}

export interface PositionRecord
  extends Pick<
    Asset,
    | 'DisplayName'
    | 'IsoClass'
    | 'AssetClassId'
    | 'AssetClassName'
    | 'Criticality'
    | 'Type'
    | 'State'
    | 'ConnectivityState'
    | 'ModelProperties'
    | 'Make'
    | 'Model'
    | 'SerialNumber'
  > {
  Id: string;
  AssetId: string;
}

export interface SensorRecord extends Pick<Sensor, 'Description' | 'Properties' | 'Settings' | 'Created'> {
  PhysicalId: string;
  PositionId: string;
}

export interface GatewayRecord
  extends Pick<
    Gateway,
    'Hostname' | 'Created' | 'DeviceStatus' | 'DisplayName' | 'DeviceStatusUpdatedIoT' | 'Properties'
  > {
  LocationId: string;
  PhysicalId: string;
}

export interface NotificationRecord
  extends Pick<Notification, 'GatewayId' | 'Timestamp' | 'Arguments' | 'Seen'> {
  Id: string;
  /** Absent when the notification is about a gateway. */
  PositionId?: string;
  Type?: NotificationType;
}

/** A role that a user holds at a location, as lists of a location's roles keep it. */
export interface PolicyRecord {
  Id: string;
  User?: User;
  QuesselRoleName: AccessRoleName;
  LocationId: string;
  /** Held through a location above. */
  IsInherited?: boolean;
}

/** A role that a user holds at a location, as the list of users takes it. */
export interface AccessAssociationRecord {
  Id: string;
  User?: User;
  AccessRoleId: AccessRoleName;
  LocationId: string;
}

/** A user with the one role that counts at each location. */
export interface UserRecord extends User {
  Id: string;
  QuesselRoleNames: AccessRoleName[];
  PoliciesByLocationId: Partial<Record<string, { QuesselRoleName: AccessRoleName; PolicyId: string }>>;
}
