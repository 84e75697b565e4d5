/*
 * Sends a request for each operation of the service through the program's own request builders,
 * one test per entry of `calls`, and compares what comes back and what the program's store then
 * holds. The entries form one long story: each request is built only when its test runs, its reply
 * is kept in `replies`, and later entries take ids and tokens out of those replies. Changes to the
 * simulated plant stay from test to test as well. The order of the entries is therefore part of
 * the test, and a failure early on can pull down entries that follow.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import {
  defaultEquipmentHierarchyConfiguration,
  defaultLocationHierarchyConfiguration,
} from '#src/model/hierarchy-levels';
import type { ServiceOperations, ServiceReply } from '#src/model/wire-operations';
import type { RequestHandle } from '#src/service/request-handle';
import * as assetClasses from '#src/service/requests/asset-classes';
import * as assets from '#src/service/requests/assets';
import * as gatewayRequests from '#src/service/requests/gateways';
import * as images from '#src/service/requests/images';
import * as locations from '#src/service/requests/locations';
import { batchCreateLogEventRequest } from '#src/service/requests/log-events';
import * as measurements from '#src/service/requests/measurements';
import * as notifications from '#src/service/requests/notifications';
import * as places from '#src/service/requests/places';
import * as project from '#src/service/requests/project';
import * as reports from '#src/service/requests/reports';
import * as sensorRequests from '#src/service/requests/sensors';
import * as signIn from '#src/service/requests/sign-in';
import * as users from '#src/service/requests/users';
import { startProgram } from '../fixture-program';

/**
 * As the key type of the `calls` record, this makes the type check fail as soon as an operation of
 * the service has no entry there.
 */
type Name = keyof ServiceOperations;

/**
 * One program serves the whole run. Sites, positions and sensors that one request creates are
 * still there for the next, which the entries rely on.
 */
let program: Awaited<ReturnType<typeof startProgram>>;
// The manager's session has to exist before the first test. GetCurrentUser expects that name
// together with the right to write sites.
beforeAll(async () => {
  program = await startProgram();
  await program.signIn('group-works', 'manager');
});
afterAll(() => program.stop());

/**
 * Keyed by operation name and filled by the test at the bottom. The values are `unknown` because
 * each operation has a reply type of its own; `reply` gives the type back.
 */
const replies = new Map<string, unknown>();
/** What an operation answered further up. */
function reply<Operation extends Name>(operation: Operation): ServiceReply<Operation> {
  // `Object(undefined)` is an empty object, so asking for an operation that has not answered gives
  // undefined members instead of a TypeError here. The callers then fall back to their ''
  // defaults. A reply that is there is handed out itself, not copied.
  return Object(replies.get(operation));
}

const ProjectId = 'group-works';
const SitePath = '/plant/boiler-house';
/**
 * Two segments in an asset path name a position: `/feed-water-pump-2` is the asset and `motor` the
 * position on it.
 */
const motor = { SitePath, AssetPath: '/feed-water-pump-2/motor' };
/**
 * Made by CreateSite and removed by DeleteSite. In between it is the new parent of the lathe,
 * under the id `/plant//bcdfghjklm`, where the double slash stands before the last segment.
 */
const site = { Path: '/plant/bcdfghjklm', DisplayName: 'Paint shop' };
const latheId = '/plant/workshop/@asset//lathe-1';
/**
 * A new position on a lathe that the plant already has. CreateAsset makes it, the sensor and image
 * entries use it, and DeleteAsset takes it away.
 */
const point = { SitePath: '/plant/workshop', AssetPath: '/lathe-1/spindle' };
/**
 * The same position as `point`, in its id form. The two have to be changed together, since
 * requests name the one and the expected store entries the other.
 */
const PositionId = '/plant/workshop/@asset/lathe-1//spindle';
const sensor = { ...point, PhysicalId: 'SENSOR' };
/**
 * The twelve characters after `QG` are the hardware address that GetGatewayDeviceInfo asks for as
 * `2a:17:f0:4c:91:b3`, so the two entries must keep the same digits.
 */
const gateway = { SitePath, PhysicalId: 'QG2A17F04C91B3' };
/**
 * Shared by the commissioning of the sensor and the registration of the gateway. The gateway takes
 * its first display name from `Description`, which is why ListGateways expects `New`.
 */
const registration = {
  CSR: '-----BEGIN CERTIFICATE REQUEST-----\nAAAA\n-----END CERTIFICATE REQUEST-----',
  Signature: 'MAYCAQECAQI=',
  Description: 'New',
};
/**
 * The role is given at `/plant`, but the list is later asked for at the boiler house below it;
 * that is what makes the expected entry an inherited one. `as const` keeps the role name a literal
 * type instead of a plain string.
 */
const trainee = { User: { Id: 't', Name: 'trainee' }, SitePath: '/plant', AccessRoleName: 'viewer' } as const;
/**
 * The association as it stands after the update. The deletion has to name this role, because
 * `viewer` has been replaced by then.
 */
const technician = { ...trainee, AccessRoleName: 'maintenance-technician' } as const;
/**
 * The thresholds fit the rule that the service checks on saving: 0 < 0.002 < 0.004 < 1.
 */
const fans = {
  AssetClassName: 'Booth fans',
  AssetClassThresholds: { WarningThreshold: 0.002, AlarmThreshold: 0.004 },
};
/**
 * A function, because the service makes up the id when CreateAssetClass runs; while `calls` is
 * being built there is no reply to read it from.
 */
const fansId = () => reply('CreateAssetClass').AssetClass?.AssetClassId ?? '';
/**
 * Read late for the same reason as `fansId`. The image keeps the id given with its upload address,
 * and both its association and its deletion name it.
 */
const picture = () => {
  const { PositionImageId = '' } = reply('CreatePositionImagePresignedUrl');
  return { ProjectId, PositionId, PositionImageId };
};
const signedIn = { ProjectId, KelvraAccountId: '000000000042' };
/**
 * Laid over the default levels in UpdateProject and looked for again in the store, so that the
 * request and the expectation cannot drift apart.
 */
const Level3 = { Enabled: true, Name: 'Works' };

/**
 * Every operation once, with what it leaves in the store, or else the `data` that it brings. They run in this
 * order and build on each other.
 */
const calls: Record<Name, [request: () => RequestHandle | Promise<RequestHandle>, expected: object]> = {
  GetProject: [project.getProjectRequest, { project: { UserPoolSource: 'GROUPS', HasRecallEvent: false } }],
  UpdateProject: [
    () =>
      project.updateProjectRequest({
        ProjectId,
        LocationHierarchyConfiguration: { ...defaultLocationHierarchyConfiguration, Level3 },
        EquipmentHierarchyConfiguration: defaultEquipmentHierarchyConfiguration,
      }),
    { project: { LocationHierarchyConfiguration: { Level3 } } },
  ],
  GetCurrentUser: [
    () => project.getCurrentUserRequest({ SitePath, IncludeUserDetails: true }),
    { data: { AccessRights: { SITE: 'WRITE' }, User: { Name: 'manager' } } },
  ],
  ListFeatureFlags: [
    () => project.listFeatureFlagsRequest({ body: { ProjectId }, accountId: 'a' }),
    { featureFlags: { flagMap: { a: expect.arrayContaining(['dashboard']) } } },
  ],
  BatchCreateLogEvent: [
    () =>
      batchCreateLogEventRequest({
        Context: { AppVersion: '1.0.0.1' },
        LogEventList: [{ EventId: 'e', Timestamp: 1, EventType: 'APP_LOG_ENTRY', EventPayload: '{}' }],
      }),
    { data: {} },
  ],

  ListSites: [
    () => locations.listSitesRequest({ Recursive: true }),
    {
      locations: {
        locationsById: { '//plant': { HierarchyLevel: 0 }, '/plant//intake': { HierarchyLevel: 5 } },
      },
    },
  ],
  CreateSite: [
    () => locations.createSiteRequest({ Site: site }),
    { locations: { locationsById: { '/plant//bcdfghjklm': { ParentId: '//plant', HierarchyLevel: 4 } } } },
  ],
  UpdateSite: [
    () => locations.updateSiteRequest({ Site: { ...site, Address: 'Quay 1' } }),
    { locations: { locationsById: { '/plant//bcdfghjklm': { ParentId: '//plant', Address: 'Quay 1' } } } },
  ],

  CreateAsset: [
    () =>
      assets.createPositionRequest({
        Asset: { ...point, DisplayName: 'Spindle', Type: 'BEARING', AssetClassName: 'CLASS2' },
      }),
    { assets: { positionLists: { [latheId]: [{ Id: PositionId, IsoClass: 'CLASS2', State: 'UNKNOWN' }] } } },
  ],
  UpdateAsset: [
    () => assets.updateAssetRequest({ Asset: { ...point, DisplayName: 'Main spindle' } }),
    { data: { Asset: { DisplayName: 'Main spindle', AssetClassName: 'CLASS2' } } },
  ],
  UpdateAssetParent: [
    () => assets.updateAssetParentRequest({ ProjectId, AssetId: latheId, ParentId: '/plant//bcdfghjklm' }),
    { data: {} },
  ],
  GetAsset: [
    () => assets.getAssetRequest({ SitePath: '/plant/workshop', AssetPath: '/lathe-1' }),
    { data: { Asset: { ParentId: '/plant//bcdfghjklm', AssetPositionCount: 1 } } },
  ],
  ListAssets: [
    () => assets.listAssetsRequest({ SitePath: site.Path }),
    { data: { AssetList: [{ DisplayName: 'Lathe 1' }] } },
  ],
  ListMeasurements: [
    () => measurements.listMeasurementsRequest({ ...motor, Order: 'DESCENDING', MaxResults: 1 }),
    { data: { MeasurementList: [{ FeatureValues: { temperature: expect.stringMatching(/^\d+\.\d+$/) } }] } },
  ],
  CreateAssetStateTransition: [
    () => assets.createAssetStateTransitionRequest({ ...motor, State: 'NEEDS_MAINTENANCE' }),
    { data: { State: 'NEEDS_MAINTENANCE' } },
  ],
  ListAssetStateTransitions: [
    () => assets.listAssetStateTransitionsRequest({ ...motor, Order: 'DESCENDING', MaxResults: 1 }),
    { data: { AssetStateTransitionList: [{ NewState: 'NEEDS_MAINTENANCE' }] } },
  ],

  StartSensorCommissioning: [
    () =>
      sensorRequests.startSensorCommissioningRequest({ ...sensor, ...registration, SensorType: 'QO1B011' }),
    { data: { DeviceGroupId: expect.stringMatching(/^([0-9a-f]{2})+$/), Sensor: sensor } },
  ],
  FinishSensorCommissioning: [
    () => {
      // The finishing call has to name the commissioning that the entry before it started.
      const { CommissioningId = '' } = reply('StartSensorCommissioning');
      // The ids and the place go in as separate arguments. The place is needed for the store,
      // where the sensor is expected under the id of its position.
      return sensorRequests.finishSensorCommissioningRequest(
        { PhysicalId: 'SENSOR', CommissioningId },
        sensor,
      );
    },
    { sensors: { [PositionId]: [{ PhysicalId: 'SENSOR', Properties: { commissionStatus: 'true' } }] } },
  ],
  UpdateSensor: [
    () => sensorRequests.updateSensorRequest({ ...sensor, Settings: { otaEnable: 'false' } }),
    { sensors: { [PositionId]: [{ Settings: { otaEnable: 'false' } }] } },
  ],
  GetSensor: [
    () => sensorRequests.getSensorRequest({ PhysicalId: 'SENSOR' }),
    { sensors: { [PositionId]: [{ PhysicalId: 'SENSOR' }] } },
  ],
  ListSensors: [
    () => sensorRequests.listSensorsRequest({ SitePath, AssetPath: '/feed-water-pump-2', Recursive: true }),
    { sensors: { '/plant/boiler-house/@asset/feed-water-pump-2//pump': { length: 1 } } },
  ],
  DeleteSensor: [
    () => sensorRequests.deleteSensorRequest({ PhysicalId: 'SENSOR' }),
    { sensors: { [PositionId]: [] } },
  ],

  CreateGateway: [
    () => gatewayRequests.createGatewayRequest({ ...gateway, ...registration }),
    { data: { ThingName: gateway.PhysicalId } },
  ],
  ListGateways: [
    () => gatewayRequests.listGatewaysRequest({ SitePath }),
    { gateways: { '/plant//boiler-house': [{ DeviceStatus: 'CONNECTED' }, { DisplayName: 'New' }] } },
  ],
  UpdateGateway: [
    () => gatewayRequests.updateGatewayRequest({ Gateway: { ...gateway, DisplayName: 'Boiler 2' } }),
    { gateways: { '/plant//boiler-house': [{}, { DisplayName: 'Boiler 2' }] } },
  ],
  GetGateway: [
    () => gatewayRequests.getGatewayRequest({ PhysicalId: gateway.PhysicalId }),
    { data: { Gateway: { DisplayName: 'Boiler 2' } } },
  ],
  GetGatewayDeviceInfo: [
    () => gatewayRequests.getGatewayDeviceInfoRequest({ DeviceIdentifier: '2a:17:f0:4c:91:b3' }),
    {
      data: { PhysicalId: gateway.PhysicalId, NetworkInterfaces: [{ MacAddress: '2A:17:F0:4C:91:B3' }, {}] },
    },
  ],
  DeleteGateway: [
    () => gatewayRequests.deleteGatewayRequest({ PhysicalId: gateway.PhysicalId }),
    { gateways: { '/plant//boiler-house': { length: 1 } } },
  ],

  ListUsers: [
    () => users.listUsersRequest({ UserNamePrefix: 'tra' }),
    { data: { UserList: [{ Name: 'trainee' }] } },
  ],
  ListAccessRoles: [
    () => users.listAccessRolesRequest({}),
    { roles: [{ Name: 'reliability-manager' }, { Name: 'maintenance-technician' }, { Name: 'viewer' }] },
  ],
  CreateUserAccessRoleAssociation: [
    () => users.createAssociationRequest(trainee),
    { users: { t: { QuesselRoleNames: ['viewer'] } } },
  ],
  UpdateUserAccessRoleAssociation: [
    () =>
      users.updateAssociationRequest({
        AccessAssociation: trainee,
        NewAccessRoleName: technician.AccessRoleName,
      }),
    { users: { t: { QuesselRoleNames: ['maintenance-technician'] } } },
  ],
  ListUserAccessRoleAssociations: [
    () => users.listLocationPoliciesRequest({ SitePath, UserName: 'trainee', IncludeInherited: true }),
    {
      policies: {
        '/plant//boiler-house': [{ QuesselRoleName: 'maintenance-technician', IsInherited: true }],
      },
    },
  ],
  DeleteUserAccessRoleAssociation: [() => users.deleteAssociationRequest(technician), { users: {} }],

  ListNotifications: [
    () => notifications.listNotificationsRequest(),
    {
      notifications: { notifications: expect.arrayContaining([expect.objectContaining({ Type: 'ALARM' })]) },
    },
  ],
  UpdateNotification: [
    () => {
      // The newest notification goes back without its `Arguments`, yet the expected reply has
      // them. They must therefore come from the service's own record and not from an echo of the
      // request.
      const { Arguments: _, ...newest } = reply('ListNotifications').NotificationList?.[0] ?? {};
      return notifications.updateNotificationRequest({ Notification: { ...newest, Seen: 1 } });
    },
    { data: { Notification: { Seen: 1, Arguments: { assetDisplayName: expect.any(String) } } } },
  ],
  ClearAllNotifications: [
    notifications.clearAllNotificationsRequest,
    { notifications: { notifications: [] } },
  ],
  CreateNotificationEndpoint: [
    () => notifications.createNotificationEndpointRequest({ Channel: 'FCM', DeviceToken: 'd' }),
    { data: {} },
  ],

  CreateAssetClass: [() => assetClasses.createAssetClassRequest(fans), { assetClasses: [fans] }],
  UpdateAssetClass: [
    () =>
      assetClasses.updateAssetClassRequest({
        AssetClass: { ...fans, AssetClassId: fansId(), AssetClassName: 'Fans' },
      }),
    { assetClasses: [{ AssetClassName: 'Fans' }] },
  ],
  GetAssetClass: [
    () => assetClasses.getAssetClassRequest({ AssetClassId: fansId() }),
    { data: { AssetClass: { AssetClassName: 'Fans' } } },
  ],
  DeleteAssetClass: [
    () => assetClasses.deleteAssetClassRequest({ AssetClassId: fansId() }),
    { assetClasses: [] },
  ],
  ListAssetClasses: [() => assetClasses.listAssetClassesRequest({}), { assetClasses: { length: 10 } }],
  ListAssetClassPositionAssociations: [
    () => {
      // The custom class has been deleted by now, so the first class in the list is one that the
      // plant had from the start, with eight positions in it.
      const { AssetClassId = '' } = reply('ListAssetClasses').AssetClassList?.[0] ?? {};
      return assetClasses.listAssetClassPositionAssociationsRequest({ AssetClassId });
    },
    { data: { AssetClassAssociationList: { length: 8 } } },
  ],

  CreatePositionImagePresignedUrl: [
    () =>
      images.createPresignedUrlRequest({
        ProjectId,
        PositionId,
        ImageFileSizeInBytes: 3,
        ImageContentType: 'image/png',
      }),
    { data: { CustomerLockaraKeyId: 'key-of-group-works' } },
  ],
  CreatePositionImageAssociation: [
    async () => {
      // The upload goes to the address that the entry before obtained. That entry announced three
      // bytes of `image/png`, which is just what is sent here.
      const { UploadImageUrl = '' } = reply('CreatePositionImagePresignedUrl');
      // Has to be a JSON text; it travels Base64-encoded in the last of the headers.
      const context = '{"kelvra:vantorix:qrid":"qrid:kelvra:quessel:local:000000000042:project/group-works"}';
      // The tagging value is URL-encoded: `%2Fplant%2Fworkshop` and `%2Flathe-1%2Fspindle` are the
      // two paths of `point`. The key id is the one that the reply with the upload address named.
      const headers = {
        'content-type': 'image/png',
        'x-orvanta-expected-bucket-owner': '000000000001',
        'x-orvanta-tagging':
          'customerAccountId=000000000042&sitePath=%2Fplant%2Fworkshop&positionPath=%2Flathe-1%2Fspindle',
        'x-orvanta-server-side-encryption': 'kelvra:lockara',
        'x-orvanta-server-side-encryption-kelvra-lockara-key-id': 'key-of-group-works',
        'x-orvanta-server-side-encryption-context': btoa(context),
      };
      // A plain `fetch`, since the file goes straight to the given address and not through a
      // request builder. It is awaited so that the image has arrived before the association is
      // asked for.
      await fetch(UploadImageUrl, { method: 'PUT', headers, body: 'png' });
      return images.createImageAssociationRequest(picture());
    },
    { data: {} },
  ],
  ListPositionImageAssociations: [
    () => images.listPositionImagesRequest({ ProjectId, PositionId, MaxResults: 5 }),
    { data: { PositionImageAssociations: [{ DownloadOriginalImageUrl: expect.stringContaining('http') }] } },
  ],
  DeletePositionImageAssociation: [() => images.deletePositionImageRequest(picture()), { data: {} }],

  GetLocationReport: [
    () =>
      reports.getLocationReportRequest({
        ProjectId,
        ReportSelector: { LatestByLocation: { LocationId: '//plant', ReportCategory: 'hourly' } },
      }),
    { data: { CurrentStateData: { NumAssetsByAssetState: { ALARM: 4 } } } },
  ],
  ListLocationReports: [
    () =>
      reports.listLocationReportsRequest({
        ProjectId,
        ReportCategory: 'daily',
        ReportFilter: { ByLocation: { LocationId: '//plant' } },
        MaxResults: 45,
        pages: 1,
      }),
    { data: { LocationReportEntries: { length: 45 } } },
  ],

  SearchPlaceSuggestions: [
    () => places.searchPlaceSuggestionsRequest({ PlaceText: 'mill nor', Language: 'en' }),
    { data: { PlaceSummaries: [{ DisplayText: 'Mill Lane 7, Norholm' }] } },
  ],
  GetPlace: [
    () => {
      // A place is looked up by the id from a suggestion, so the search has to come first; both
      // entries expect the same address text.
      const { PlaceId = '' } = reply('SearchPlaceSuggestions').PlaceSummaries?.[0] ?? {};
      return places.getPlaceRequest({ PlaceId });
    },
    { data: { Place: { DisplayText: 'Mill Lane 7, Norholm' } } },
  ],

  DeleteAsset: [() => assets.deleteAssetRequest(point), { data: {} }],
  DeleteSite: [
    async () => {
      // UpdateAssetParent moved the lathe to the new site further up. It goes back to the workshop
      // first, so that the site holds no asset when it is deleted.
      const back = { ProjectId, AssetId: latheId, ParentId: '/plant//workshop' };
      // Sent directly and not as an entry of its own, so its reply is not recorded; the recorded
      // one for UpdateAssetParent stays that of the first move.
      await assets.updateAssetParentRequest(back).doRequest();
      return locations.deleteSiteRequest(site);
    },
    { locations: { locationChildren: { '//plant': { length: 7 } } } },
  ],

  StartSSOFederation: [
    () => signIn.startSsoFederationRequest(signedIn),
    { data: { Method: 'OIDC', ProjectConfig: expect.stringContaining('"switchToSystemBrowser":false') } },
  ],
  FinishSSOFederation: [
    async () => {
      // `Parameters` has no default because it is an object that may be absent, hence the `?.` on
      // the next line.
      const { Method = '', CSRFToken = '', Parameters } = reply('StartSSOFederation');
      // Stands in for the person at the sign-in page. The `state` ties the choice to the
      // federation just started, and the result is what the finishing request has to present.
      const AuthParameters = await program.choose(Parameters?.state, 'viewer');
      return signIn.finishSsoFederationRequest({ ...signedIn, Method, CSRFToken, AuthParameters });
    },
    { data: { SessionToken: expect.any(String) } },
  ],
  RevokeSSOSession: [
    () => {
      // The token comes from the sign-in just finished, so this entry has to stay behind
      // FinishSSOFederation.
      const { SessionToken = '' } = reply('FinishSSOFederation');
      return signIn.revokeSsoSessionRequest({ ...signedIn, SessionToken });
    },
    { data: {} },
  ],
};

// `Object.entries` keeps the order in which the keys were written, and the tests of a file run one
// after another by default. Running them concurrently or shuffled would break the chain of
// replies.
test.each(Object.entries(calls))('%s', async (operation, [toRequest, expected]) => {
  // The builder may be asynchronous, so its result is awaited before the request is sent. If
  // either step fails, nothing is recorded for this operation.
  const { data } = await (await toRequest()).doRequest();
  // Kept before the comparison, so that a wrong expectation here does not also deprive later
  // entries of the reply.
  replies.set(operation, data);
  // The reply is laid beside the slices of the store, so one expected object can name either.
  // `toMatchObject` ignores members that are not named, but arrays must agree in length: `[]`
  // means none left, and `[{}, { DisplayName: 'Boiler 2' }]` means exactly two gateways. `{
  // length: 8 }` checks only the count.
  expect({ ...program.store.getState(), data }).toMatchObject(expected);
});
