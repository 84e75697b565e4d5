/*
 * Maps the name of an operation to the members of its request and reply, so that one key types a
 * whole call. `ServiceRequest` and `ServiceReply` look the name up in `ServiceOperations`. A
 * request keeps its required members, but a reply passes through `Partial`: a member written as
 * required here still reads as possibly undefined. Shared parts such as paging, paths and time
 * range are added by intersection. All of it is types, so nothing is checked at run time.
 */
import type { AssetState } from './asset-state';
import type { ClosureCode } from './closure-codes';
import type { AccessRoleName } from './enumerations';
import type { EquipmentHierarchyConfiguration, LocationHierarchyConfiguration } from './hierarchy-levels';
import type {
  AccessAssociation,
  AccessAssociationRequest,
  AccessRights,
  AccessRole,
  Asset,
  AssetClass,
  AssetClassAssociation,
  AssetClassThresholds,
  AssetStateTransition,
  Gateway,
  LocationReport,
  LocationReportEntry,
  LogContext,
  LogEvent,
  Measurement,
  NetworkInterface,
  Notification,
  Place,
  PlaceSummary,
  PositionImageAssociation,
  Project,
  Sensor,
  SensorSetting,
  Site,
  User,
} from './wire-records';

/** What the operation's builder puts into body, path and query. Members without a value are left out. */
export type ServiceRequest<Name extends keyof ServiceOperations> = ServiceOperations[Name]['request'];
/** The members of the reply that the program reads; any of them may be missing. */
export type ServiceReply<Name extends keyof ServiceOperations> = Partial<ServiceOperations[Name]['reply']>;

export type SortOrder = 'ASCENDING' | 'DESCENDING';
export type ReportCategoryName = 'hourly' | 'daily';

/**
 * Has no known members, so reading one from such a reply is a type error. `Record<string, never>`
 * would accept any name instead.
 */
type Nothing = Record<never, never>;

/**
 * A long listing is read in a loop: the `NextToken` of one reply goes into the next request, until
 * a reply comes without a token. The first reply alone may be only part of the list.
 */
interface PageRequest {
  /** From the reply before; absent for the first page. */
  NextToken?: string;
  MaxResults?: number;
}
interface PageReply {
  /** Present while more results follow. */
  NextToken: string;
}

/**
 * Addresses an asset or one of its positions: `AssetPath` has two segments for a position.
 * Operations that take this pair don't tell the two apart by type.
 */
interface AssetPaths {
  SitePath: string;
  AssetPath: string;
}
/**
 * Both limits are milliseconds since the epoch and may be left out. A range of one day has a
 * `FromTimeMS` that is 86,400,000 below `ToTimeMS`.
 */
interface TimeRange {
  FromTimeMS?: number;
  ToTimeMS?: number;
  Order?: SortOrder;
}
/**
 * Shared by sensors and gateways. Both operations that take it reply with a `Certificate`, which
 * belongs to the key pair that signed the `CSR`.
 */
interface DeviceRegistration {
  SitePath: string;
  PhysicalId: string;
  /** Certificate signing request, PEM text. */
  CSR: string;
  /** Base64 text. */
  Signature: string;
  Description: string;
}
/** Names the project and the position by `projectName` and store identifier. */
interface PositionOfProject {
  ProjectId: string;
  PositionId: string;
}
interface ProjectReply {
  Project: Project;
  /** The project has recalled sensors. */
  HasRecallEvent: boolean;
}
interface SignInProject {
  ProjectId: string;
  KelvraAccountId: string;
}

/** Every operation that the program calls, with the members of its request and its reply. */
export interface ServiceOperations {
  GetProject: { request: Nothing; reply: ProjectReply };
  /**
   * Both hierarchies are required, so a change to one of them has to send the other along as well.
   */
  UpdateProject: {
    request: {
      ProjectId: string;
      LocationHierarchyConfiguration: LocationHierarchyConfiguration;
      EquipmentHierarchyConfiguration: EquipmentHierarchyConfiguration;
    };
    reply: ProjectReply;
  };
  /**
   * The rights hold for the `SitePath` of the request; another location needs a request of its
   * own.
   */
  GetCurrentUser: {
    request: { SitePath: string; IncludeUserDetails?: boolean };
    reply: { AccessRights: AccessRights; User: User };
  };
  /**
   * The flags come in pages, so a flag counts as absent only once the last page has been read.
   */
  ListFeatureFlags: {
    request: { ProjectId: string } & PageRequest;
    reply: { FeatureFlags: string[] } & PageReply;
  };

  /** Without a path: the whole hierarchy, its root included. */
  ListSites: {
    request: { SitePath?: string; Recursive?: boolean } & PageRequest;
    reply: { SiteList: Site[] } & PageReply;
  };
  CreateSite: { request: { Site: Site }; reply: { Site: Site } };
  UpdateSite: { request: { Site: Site }; reply: { Site: Site } };
  DeleteSite: { request: { SitePath: string }; reply: Nothing };

  /** With an asset's path: its positions. */
  ListAssets: {
    request: {
      SitePath: string;
      AssetPath?: string;
      Recursive?: boolean;
      DisplayNamePrefix?: string;
    } & PageRequest;
    reply: { AssetList: Asset[] } & PageReply;
  };
  GetAsset: { request: AssetPaths; reply: { Asset: Asset } };
  CreateAsset: { request: { Asset: Asset }; reply: { Asset: Asset } };
  UpdateAsset: { request: { Asset: Asset }; reply: { Asset: Asset } };
  /** `ProjectId` is the project's name; the others are store identifiers. */
  UpdateAssetParent: { request: { ProjectId: string; AssetId: string; ParentId: string }; reply: Nothing };
  DeleteAsset: { request: AssetPaths; reply: Nothing };
  CreateAssetStateTransition: {
    request: AssetPaths & { State: AssetState; ClosureCode?: ClosureCode };
    reply: { State: AssetState };
  };
  ListAssetStateTransitions: {
    request: AssetPaths & TimeRange & PageRequest;
    reply: { AssetStateTransitionList: AssetStateTransition[] } & PageReply;
  };
  ListMeasurements: {
    request: AssetPaths & TimeRange & PageRequest;
    reply: { MeasurementList: Measurement[] } & PageReply;
  };

  /**
   * Unlike the listing of gateways, this one has no paging members: request and reply carry no
   * `NextToken`.
   */
  ListSensors: {
    request: { SitePath: string; AssetPath?: string; Recursive?: boolean };
    reply: { Sensors: Sensor[] };
  };
  GetSensor: { request: { PhysicalId: string }; reply: { Sensor: Sensor } };
  /**
   * `Settings` may name just some of the settings. Their values are texts, so a number has to be
   * converted first.
   */
  UpdateSensor: {
    request: AssetPaths & { PhysicalId: string; Settings: Partial<Record<SensorSetting, string>> };
    reply: { Sensor: Sensor };
  };
  DeleteSensor: { request: { PhysicalId: string }; reply: Nothing };
  StartSensorCommissioning: {
    request: DeviceRegistration & { AssetPath: string; SensorType: string };
    reply: { CommissioningId: string; Certificate: string; DeviceGroupId: string; Sensor: Sensor };
  };
  /**
   * Second step of the commissioning: `CommissioningId` comes from the reply to
   * `StartSensorCommissioning`, so that reply must be kept until this call.
   */
  FinishSensorCommissioning: {
    request: { PhysicalId: string; CommissioningId: string };
    reply: { Sensor: Sensor };
  };

  ListGateways: {
    request: { SitePath: string; Recursive?: boolean } & PageRequest;
    reply: { GatewayList: Gateway[] } & PageReply;
  };
  GetGateway: { request: { PhysicalId: string }; reply: { Gateway: Gateway } };
  /** The identifier is the gateway's physical id or a MAC address; the reply tells the physical id. */
  GetGatewayDeviceInfo: {
    request: { DeviceIdentifier: string };
    reply: { PhysicalId: string; NetworkInterfaces: NetworkInterface[] };
  };
  CreateGateway: {
    request: DeviceRegistration;
    reply: { Certificate: string; Endpoint: string; ThingName: string; DeviceGroupId: string };
  };
  UpdateGateway: { request: { Gateway: Gateway }; reply: { Gateway: Gateway } };
  DeleteGateway: { request: { PhysicalId: string }; reply: Nothing };

  ListUsers: { request: { UserNamePrefix?: string }; reply: { UserList: User[] } };
  ListAccessRoles: { request: PageRequest; reply: { AccessRoleList: AccessRole[] } & PageReply };
  ListUserAccessRoleAssociations: {
    request: { UserName?: string; SitePath?: string; IncludeInherited?: boolean } & PageRequest;
    reply: { AccessAssociationList: AccessAssociation[] } & PageReply;
  };
  CreateUserAccessRoleAssociation: {
    request: { AccessAssociation: AccessAssociationRequest };
    reply: Nothing;
  };
  /** Changes the association's role to `AccessRoleName`. */
  UpdateUserAccessRoleAssociation: {
    /**
     * The role inside `AccessAssociation` is the one held so far, the outer one its replacement.
     * To turn a viewer into a technician, the inner role is VIEWER and the outer one TECHNICIAN.
     */
    request: { AccessAssociation: AccessAssociationRequest; AccessRoleName: AccessRoleName };
    reply: Nothing;
  };
  /**
   * An association has no identifier of its own. Location, user and role together name it, so the
   * role must be the one that the user holds there.
   */
  DeleteUserAccessRoleAssociation: {
    request: { AccessAssociation: AccessAssociationRequest };
    reply: Nothing;
  };

  ListNotifications: { request: { Order?: SortOrder }; reply: { NotificationList: Notification[] } };
  UpdateNotification: { request: { Notification: Notification }; reply: { Notification: Notification } };
  ClearAllNotifications: { request: Nothing; reply: Nothing };
  /**
   * Apple's push service keeps separate device tokens for its sandbox and production environments,
   * so the channel must match the one that issued the token.
   */
  CreateNotificationEndpoint: {
    request: { Channel: 'FCM' | 'APNS' | 'APNS_SANDBOX'; DeviceToken: string };
    reply: Nothing;
  };

  ListAssetClasses: { request: PageRequest; reply: { AssetClassList: AssetClass[] } & PageReply };
  GetAssetClass: { request: { AssetClassId: string }; reply: { AssetClass: AssetClass } };
  /**
   * The thresholds are in m/s, so a limit that the user enters as 4.5 mm/s is sent as 0.0045.
   */
  CreateAssetClass: {
    request: {
      AssetClassName: string;
      AssetClassDescription?: string;
      AssetClassThresholds: AssetClassThresholds;
    };
    reply: { AssetClass: AssetClass };
  };
  /**
   * Takes the whole record, unlike the creation with its loose members. `AssetClassId` is optional
   * in that record, so the compiler doesn't notice when it is left out.
   */
  UpdateAssetClass: { request: { AssetClass: AssetClass }; reply: { AssetClass: AssetClass } };
  DeleteAssetClass: { request: { AssetClassId: string }; reply: Nothing };
  ListAssetClassPositionAssociations: {
    request: { AssetClassId: string } & PageRequest;
    reply: { AssetClassAssociationList: AssetClassAssociation[] } & PageReply;
  };

  /**
   * Comes first when an image is added: the reply gives the address for the upload and the
   * `PositionImageId` that `CreatePositionImageAssociation` requires.
   */
  CreatePositionImagePresignedUrl: {
    request: PositionOfProject & { ImageFileSizeInBytes: number; ImageContentType: string };
    /** With a key id, the upload asks the object store to encrypt the image with that key. */
    reply: { UploadImageUrl: string; PositionImageId: string; CustomerLockaraKeyId: string };
  };
  CreatePositionImageAssociation: {
    request: PositionOfProject & { PositionImageId: string };
    reply: Nothing;
  };
  ListPositionImageAssociations: {
    request: PositionOfProject & { PositionImageId?: string; ThumbnailOnly?: boolean } & PageRequest;
    reply: { PositionImageAssociations: PositionImageAssociation[] } & PageReply;
  };
  DeletePositionImageAssociation: {
    request: PositionOfProject & { PositionImageId: string };
    reply: Nothing;
  };

  /**
   * The reply is the report itself, not a member that holds it, so its fields are read directly
   * from the reply.
   */
  GetLocationReport: {
    request: {
      ProjectId: string;
      ReportSelector: { LatestByLocation: { LocationId: string; ReportCategory: ReportCategoryName } };
    };
    reply: LocationReport;
  };
  /**
   * The filter takes one of two forms: the reports of one location, or the latest ones of the
   * locations below a parent. Only the second form carries a `TimestampFilter`.
   */
  ListLocationReports: {
    request: {
      ProjectId: string;
      ReportCategory: ReportCategoryName;
      ReportFilter:
        | { ByLocation: { LocationId: string } }
        | { ByParentLocation: { ParentLocationId: string; TimestampFilter: 'LATEST' } };
    } & PageRequest;
    reply: { LocationReportEntries: LocationReportEntry[] } & PageReply;
  };

  /**
   * A suggestion has only an id and a text. The geometry takes a second call, `GetPlace` with the
   * chosen `PlaceId`.
   */
  SearchPlaceSuggestions: {
    request: { PlaceText: string; Language?: string };
    reply: { PlaceSummaries: PlaceSummary[] };
  };
  GetPlace: { request: { PlaceId: string }; reply: { Place: Place } };

  /**
   * The context is sent once for the whole batch, so events recorded under different app versions
   * or devices don't belong in one request.
   */
  BatchCreateLogEvent: { request: { Context: LogContext; LogEventList: LogEvent[] }; reply: Nothing };

  // The three operations of the sign-in proxy. `ProjectId` is the project's id there, not its name.
  StartSSOFederation: {
    request: SignInProject;
    reply: {
      RedirectUrl: string;
      Parameters: Record<string, string>;
      /** JSON text. */
      ProjectConfig: string;
      Method: string;
      CSRFToken: string;
    };
  };
  /**
   * `Method` and `CSRFToken` are also members of the reply to `StartSSOFederation`, so they have
   * to outlast the visit to the portal. The `SessionToken` gained here is what `RevokeSSOSession`
   * later takes.
   */
  FinishSSOFederation: {
    request: SignInProject & {
      Method: string;
      CSRFToken: string;
      /** The portal's answer, passed on as it came. */
      AuthParameters: Record<string, string>;
    };
    reply: { SessionToken: string };
  };
  RevokeSSOSession: { request: SignInProject & { SessionToken: string }; reply: Nothing };
}
