/*
 * Checks the request builders from both ends: what reaches a fixture service as method, path and
 * body, and what the Redux store holds once the answer has been applied. One service serves the
 * whole run. A test hands `signIn` a function that makes the answers, puts records into
 * `service.store` if the request is to find some, awaits `doRequest`, and then looks at
 * `service.received`, the reply or the state. The counts of requests rely on `received` holding
 * nothing from the test before.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { toAssetRecord, toPositionRecord, toProjectRecord } from '#src/model/record-converters';
import type { Asset } from '#src/model/wire-records';
import { setAssetClasses } from '#src/store/slices/asset-classes';
import { setCurrentAsset, setCurrentPosition, setPositions } from '#src/store/slices/assets';
import { setGateways } from '#src/store/slices/gateways';
import { setNotifications } from '#src/store/slices/notifications';
import { setProject } from '#src/store/slices/project';
import { addSensor } from '#src/store/slices/sensors';
import { updateUserConfig } from '#src/store/slices/user-config';
import { type Answer, startFixtureService, userConfig } from './fixture-service';
import { isCancel } from './request-error';
import type { RequestHandle } from './request-handle';
import {
  createAssetClassRequest,
  deleteAssetClassRequest,
  listAssetClassesRequest,
  listAssetClassPositionAssociationsRequest,
  updateAssetClassRequest,
} from './requests/asset-classes';
import {
  createAssetRequest,
  listPositionsRequest,
  renameAssetRequest,
  updateAssetParentRequest,
  updatePositionRequest,
} from './requests/assets';
import { getGatewayDeviceInfoRequest, listGatewaysRequest, updateGatewayRequest } from './requests/gateways';
import { createPresignedUrlRequest, listPositionImagesRequest } from './requests/images';
import { findSiteRequest, listSitesRequest, updateSiteRequest } from './requests/locations';
import { listMeasurementsPagedRequest } from './requests/measurements';
import { updateNotificationRequest } from './requests/notifications';
import { getProjectRequest, updateProjectRequest } from './requests/project';
import { listLocationReportsRequest } from './requests/reports';
import { listSensorsRequest, updateSensorRequest } from './requests/sensors';
import { createPolicyRequest, listLocationPoliciesRequest } from './requests/users';
import { isRecordMissing } from './service-errors';

let service: Awaited<ReturnType<typeof startFixtureService>>;
beforeAll(async () => {
  service = await startFixtureService();
});
afterAll(() => service.stop());

const position = { ProjectId: 'a b', PositionId: '/r/@asset/a//p' };
/**
 * The identifiers of `position`, each encoded as a whole: the space becomes `%20`, `@` becomes
 * `%40` and a slash `%2F`, so that a double slash stays double. A bare slash would split one
 * identifier into several segments.
 */
const encodedPosition = '/service/v2/projects/a%20b/positions/%2Fr%2F%40asset%2Fa%2F%2Fp';

// A row without `body` expects an empty one.
test.each<{ name: string; request: () => RequestHandle; method: string; path: string; body?: object }>([
  {
    name: 'identifiers are one segment of the path, and the query has its fixed order',
    // The members are given in another order than the query has: `MaxResults` comes last here and
    // first there. The slash in the token must be encoded too.
    request: () =>
      listPositionImagesRequest({ ...position, ThumbnailOnly: true, NextToken: 'a/b', MaxResults: 5 }),
    method: 'GET',
    path: `${encodedPosition}/position-image-associations?max-results=5&next-token=a%2Fb&thumbnail-only=true`,
  },
  {
    name: 'an image is announced with everything in the body',
    request: () =>
      createPresignedUrlRequest({ ...position, ImageFileSizeInBytes: 9, ImageContentType: 'image/png' }),
    method: 'POST',
    path: `${encodedPosition}/position-image-presigned-urls`,
    body: { ...position, ImageFileSizeInBytes: 9, ImageContentType: 'image/png' },
  },
  {
    name: 'an asset moves by a body without the path’s members',
    // `ProjectId` and `AssetId` are used up by the path. `ParentId` travels as JSON, so its
    // slashes stay as they are.
    request: () => updateAssetParentRequest({ ProjectId: 'm', AssetId: '/r', ParentId: '//s' }),
    method: 'PUT',
    path: '/service/v2/projects/m/assets/%2Fr/parentLocation',
    body: { ParentId: '//s' },
  },
  {
    name: 'an asset class is deleted by a put without a body',
    request: () => deleteAssetClassRequest({ AssetClassId: 'c/1' }),
    method: 'PUT',
    path: '/service/v1/asset-class/c%2F1',
  },
])('$name', async ({ request, method, path, body }) => {
  service.signIn(() => ({}));
  // Just the sending is of interest here. The empty answer may lack what the reader of the reply
  // needs, and that failure must not end the test.
  await request()
    .doRequest()
    .catch(() => {});
  // The body is compared as text, so the order of its members counts as well.
  expect(service.received[0]).toMatchObject({ method, path, body: body ? JSON.stringify(body) : '' });
});

// Percent-encoding leaves dots alone, and a URL parser resolves a segment `.` or `..`, which would
// turn the path into that of something else. The request must therefore fail before anything is
// sent.
test.each(['.', '..'])('the identifier "%s" leads to no other operation', async (DeviceIdentifier) => {
  service.signIn(() => ({}));
  await expect(getGatewayDeviceInfoRequest({ DeviceIdentifier }).doRequest()).rejects.toThrow('Not a path');
  expect(service.received).toEqual([]);
});

/** Answers with one page after the other, without end. */
function endlessPages(toBody: (page: number) => object) {
  // Counts the answers given, whatever was asked: the first is page 1 and carries `after-1`, the
  // token with which page 2 is then requested. Each call of `endlessPages` has its own count.
  let page = 0;
  return (): Answer => {
    page += 1;
    return { body: { ...toBody(page), NextToken: `after-${page}` } };
  };
}

test('the hierarchy is read up to the tenth page and stored as a whole', async () => {
  service.signIn(endlessPages((page) => ({ SiteList: [{ Path: `/r/${page}` }] })));
  const changes: number[] = [];
  // Notes the number of stored locations at each notification of the store, to reveal a list that
  // is stored piece by piece.
  const unsubscribe = service.store.subscribe(() => {
    changes.push(Object.keys(service.store.getState().locations.locationsById).length);
  });
  const reply = await listSitesRequest({ Recursive: true }).doRequest();
  unsubscribe();

  // The first request has no token, the nine others send `after-1` to `after-9`. The token of the
  // tenth answer is no longer followed, but is handed to the caller.
  expect(service.received.map(({ body }) => JSON.parse(body).NextToken)).toEqual([
    undefined,
    ...Array.from({ length: 9 }, (_, index) => `after-${index + 1}`),
  ]);
  // Had the pages been applied one by one, numbers between 0 and 10 would turn up. A set is
  // compared because other actions may notify the store any number of times.
  expect(new Set(changes)).toEqual(new Set([0, 10]));
  expect(reply.data).toMatchObject({ SiteList: { length: 10 }, NextToken: 'after-10' });
});

test('reports are read as far as the caller wants', async () => {
  // Page 2 has a token but no entries. It must neither break the merging nor end the reading, so
  // that the entries of pages 1 and 3 remain.
  service.signIn(
    endlessPages((page) => (page === 2 ? {} : { LocationReportEntries: [{ ReportTimestamp: page }] })),
  );
  const reply = await listLocationReportsRequest({
    ProjectId: 'm',
    ReportCategory: 'daily',
    ReportFilter: { ByLocation: { LocationId: '//r' } },
    pages: 3,
  }).doRequest();

  expect(service.received).toHaveLength(3);
  // `pages` steers the reading and is no member of the service's operation.
  expect(service.received[2]?.body).not.toContain('pages');
  expect(reply.data.LocationReportEntries).toEqual([{ ReportTimestamp: 1 }, { ReportTimestamp: 3 }]);
});

test('a measurement page that fails fails the whole list', async () => {
  const pages = endlessPages((page) => ({ MeasurementList: [{ Timestamp: page }] }));
  // The first body has no token and gets page 1 with `after-1`. The second sends that token back
  // and meets the 500.
  service.signIn(({ body }) => (body.includes('after-1') ? { status: 500 } : pages()));
  const request = listMeasurementsPagedRequest({ SitePath: '/r', AssetPath: '/a/p', pages: 4 });
  await expect(request.doRequest()).rejects.toThrow('500');
  // `pages: 4` would allow two more requests. The reading stops at the failure instead, and the
  // same page isn't tried again.
  expect(service.received).toHaveLength(2);
  expect(service.store.getState().alerts).toEqual([]);
});

// `request` is called twice, without and with a token, as when a user asks for more. These are two
// separate requests, so it is the store that must join their lists.
test.each<{ name: string; request: (NextToken?: string) => RequestHandle; pages: object[]; slice: object }>([
  {
    name: 'gateways',
    request: (NextToken) => listGatewaysRequest({ SitePath: '/r', NextToken }),
    pages: [{ GatewayList: [{ PhysicalId: 'g1' }] }, { GatewayList: [{ PhysicalId: 'g2' }] }],
    slice: { gateways: { '//r': [{ PhysicalId: 'g1' }, { PhysicalId: 'g2' }] } },
  },
  {
    name: 'asset classes',
    request: (NextToken) => listAssetClassesRequest({ NextToken }),
    pages: [{ AssetClassList: [{ AssetClassId: 'c1' }] }, { AssetClassList: [{ AssetClassId: 'c2' }] }],
    slice: { assetClasses: [{ AssetClassId: 'c1' }, { AssetClassId: 'c2' }] },
  },
  {
    name: 'positions of an asset class',
    request: (NextToken) => listAssetClassPositionAssociationsRequest({ AssetClassId: 'c', NextToken }),
    pages: [
      { AssetClassAssociationList: [{ PositionId: 'p1' }] },
      { AssetClassAssociationList: [{ PositionId: 'p2' }] },
    ],
    slice: { assetClassAssociations: { c: [{ PositionId: 'p1' }, { PositionId: 'p2' }] } },
  },
  {
    name: 'roles at a location',
    // The key in the store comes from the location that was asked for, `/r/s`, but each `Id` from
    // the path of the role itself. A role held at `/r` is thus kept under `/r//s` with the `Id`
    // `//r/viewer/ada`.
    request: (NextToken) => listLocationPoliciesRequest({ SitePath: '/r/s', NextToken }),
    pages: [
      { AccessAssociationList: [{ User: { Name: 'ada' }, AccessRoleName: 'viewer', SitePath: '/r' }] },
      { AccessAssociationList: [{ User: { Name: 'bo' }, AccessRoleName: 'viewer', SitePath: '/r/s' }] },
    ],
    slice: { policies: { '/r//s': [{ Id: '//r/viewer/ada' }, { Id: '/r//s/viewer/bo' }] } },
  },
])('a second page of $name joins the first', async ({ request, pages, slice }) => {
  let page = 0;
  // The answers follow the order of the calls and hold no token, so neither call reads on by
  // itself.
  service.signIn(() => ({ body: pages[page++] }));
  await request().doRequest();
  await request('more').doRequest();
  // `toMatchObject` wants arrays of equal length and order: a second page that replaced the first,
  // or came before it, would fail.
  expect(service.store.getState()).toMatchObject(slice);
});

test('an asset is as ill as its worst position, also when that stands on a later page', async () => {
  const pump = { SitePath: '/r', AssetPath: '/pump' };
  const positionNamed = (name: string, State: string) => ({ ...pump, AssetPath: `/pump/${name}`, State });
  // The healthy position is on the first page and the alarm on the second. A state taken from the
  // first page alone would be `HEALTHY`, with a count of 1.
  service.signIn(({ body }) => ({
    body: body.includes('more')
      ? { AssetList: [positionNamed('de', 'ALARM')] }
      : { AssetList: [positionNamed('nde', 'HEALTHY')], NextToken: 'more' },
  }));
  // The asset must be the current one before its positions arrive, since their worst state and
  // their number are written to it. It has no `State` of its own yet.
  service.store.dispatch(setCurrentAsset({ asset: toAssetRecord(pump) }));
  await listPositionsRequest({ ...pump, Recursive: true }).doRequest();
  expect(service.store.getState().assets.currentAsset).toMatchObject({ State: 'ALARM', PositionCount: 2 });
});

test('the sensors of a whole asset go to their own positions', async () => {
  const sensor = { PhysicalId: 's', SitePath: '/r', AssetPath: '/a/p' };
  service.signIn(() => ({ body: { Sensors: [sensor] } }));
  await listSensorsRequest({ SitePath: '/r', AssetPath: '/a', Recursive: true }).doRequest();
  // The request names the asset `/a`, the sensor sits at `/a/p`. The key must come from the
  // sensor's own path, and nothing may be stored under the asset.
  expect(Object.keys(service.store.getState().sensors)).toEqual(['/r/@asset/a//p']);
});

test('an updated location keeps what the reply leaves out, and its place in the hierarchy', async () => {
  const root = { Path: '/r', DisplayName: 'Mill' };
  const hall = { Path: '/r/s', DisplayName: 'Hall' };
  // Deliberately not what the path `/r/t` suggests, which lies directly below `/r`. A place worked
  // out anew from the path would differ from this one.
  const place = { ParentId: '/r//s', HierarchyLevel: 5 };
  const line = { Path: '/r/t', DisplayName: 'Old', Address: 'Quay 1' };
  // One answer serves both requests: the list takes `SiteList` from it, the update takes `Site`.
  service.signIn(() => ({
    body: { SiteList: [root, hall, { ...line, ...place }], Site: { DisplayName: 'New' } },
  }));
  await listSitesRequest({}).doRequest();
  // The name is `Old` in the store, `Sent` in the request and `New` in the reply, and the reply
  // wins. `ParentId` and `HierarchyLevel` aren't sent, so they can come from the store alone.
  await updateSiteRequest({ Site: { ...line, DisplayName: 'Sent' } }).doRequest();
  expect(service.store.getState().locations.locationsById['/r//t']).toMatchObject({
    ...place,
    DisplayName: 'New',
    Address: 'Quay 1',
  });
});

test('one location is read from the page that lists it; one that no page lists is gone', async () => {
  const pages = [
    { SiteList: [{ Path: '/r' }], NextToken: 'more' },
    { SiteList: [{ Path: '/r/s', Address: 'Quay 1' }] },
  ];
  service.signIn(({ body }) => ({ body: pages[body.includes('more') ? 1 : 0] }));
  const { data } = await findSiteRequest('/r/s').doRequest();
  expect(data.Site.Address).toBe('Quay 1');
  // The second page has no token, so the list has ended without `/r/t`. That must be the kind of
  // failure that `isRecordMissing` recognises, as callers remove a record because of it.
  await expect(findSiteRequest('/r/t').doRequest()).rejects.toSatisfy(isRecordMissing);
});

test('another project is never asked for the next page of locations', async () => {
  service.signIn(({ body }) => {
    // The project changes while the first request is still being answered. The answer then offers
    // a token, which must not be followed on behalf of project `b`.
    service.store.dispatch(updateUserConfig({ ...userConfig, projectName: 'b' }));
    return { body: { SiteList: [], NextToken: body.includes('more') ? undefined : 'more' } };
  });
  // The outcome counts as cancelled, not as a missing location: the list wasn't read to its end,
  // so nothing is known about `/r/s`.
  await expect(findSiteRequest('/r/s').doRequest()).rejects.toSatisfy(isCancel);
  expect(service.received).toHaveLength(1);
});

const motor = { SitePath: '/r', AssetPath: '/a/p' };
const worn: Asset = { ...motor, Type: 'MOTOR', State: 'ALARM', Make: 'Lund' };
/**
 * `never` fits any type, so this short configuration can stand for both hierarchies.
 */
const levels = { Level1: { Enabled: true, DisplayName: 'Works' } } as never;

// `held` is in the store beforehand, and `slice` is the part of the state expected afterwards. For
// each member the reply goes first, then what was sent, then what was held.
test.each<{
  name: string;
  held: UnknownAction[];
  request: () => RequestHandle;
  reply: object;
  slice: object;
}>([
  {
    name: 'a project',
    held: [setProject({ ...toProjectRecord({ Name: 'mill', RootSitePath: '/r' }), HasRecallEvent: true })],
    // `HasRecallEvent` outlives an update whose reply doesn't mention it. In the next row, where
    // the project is merely read, its absence means that the recall is over.
    request: () =>
      updateProjectRequest({
        ProjectId: 'mill',
        LocationHierarchyConfiguration: levels,
        EquipmentHierarchyConfiguration: levels,
      }),
    reply: { Project: { DisplayName: 'Mill' } },
    slice: {
      project: {
        Id: 'mill',
        DisplayName: 'Mill',
        RootSitePath: '/r',
        HasRecallEvent: true,
        LocationHierarchyConfiguration: levels,
      },
    },
  },
  {
    name: 'a project that is only read, but for a recall that is over',
    held: [
      setProject({
        ...toProjectRecord({ RootSitePath: '/r', LocationHierarchyConfiguration: levels }),
        HasRecallEvent: true,
      }),
    ],
    request: getProjectRequest,
    reply: { Project: {} },
    slice: {
      project: { RootSitePath: '/r', HasRecallEvent: undefined, LocationHierarchyConfiguration: levels },
    },
  },
  {
    name: 'a new asset class',
    held: [],
    request: () =>
      createAssetClassRequest({ AssetClassName: 'Fans', AssetClassThresholds: { AlarmThreshold: 1 } }),
    reply: { AssetClass: { AssetClassId: 'c' } },
    slice: {
      assetClasses: [
        { AssetClassId: 'c', AssetClassName: 'Fans', AssetClassThresholds: { AlarmThreshold: 1 } },
      ],
    },
  },
  {
    name: 'an asset class',
    held: [setAssetClasses([{ AssetClassId: 'c', AssetClassName: 'Fans', AssetClassType: 'CUSTOM' }])],
    request: () => updateAssetClassRequest({ AssetClass: { AssetClassId: 'c', AssetClassName: 'Big fans' } }),
    reply: { AssetClass: {} },
    slice: { assetClasses: [{ AssetClassId: 'c', AssetClassName: 'Big fans', AssetClassType: 'CUSTOM' }] },
  },
  {
    name: 'an asset',
    held: [setCurrentAsset({ asset: toAssetRecord({ SitePath: '/r', AssetPath: '/a', State: 'ALARM' }) })],
    request: () => renameAssetRequest({ Asset: { SitePath: '/r', AssetPath: '/a', DisplayName: 'Pump' } }),
    reply: { Asset: {} },
    slice: { assets: { currentAsset: { DisplayName: 'Pump', State: 'ALARM' } } },
  },
  {
    name: 'a position',
    held: [setPositions({ AssetId: '/r/@asset//a', PositionList: [toPositionRecord(worn)] })],
    // All three sources meet in one record: `ConnectivityState` is from the reply, `DisplayName`
    // from the request, `Type` and `State` from the store.
    request: () => updatePositionRequest({ Asset: { ...motor, DisplayName: 'Motor' } }),
    reply: { Asset: { ConnectivityState: 'ONLINE' } },
    slice: {
      assets: {
        positionLists: {
          '/r/@asset//a': [
            { DisplayName: 'Motor', Type: 'MOTOR', State: 'ALARM', ConnectivityState: 'ONLINE' },
          ],
        },
      },
    },
  },
  {
    name: 'a gateway',
    held: [
      setGateways({
        LocationId: '//r',
        gateways: [{ LocationId: '//r', PhysicalId: 'g', DeviceStatus: 'CONNECTED' }],
      }),
    ],
    request: () =>
      updateGatewayRequest({ Gateway: { SitePath: '/r', PhysicalId: 'g', DisplayName: 'Hall' } }),
    reply: { Gateway: {} },
    slice: {
      gateways: { '//r': [{ LocationId: '//r', DisplayName: 'Hall', DeviceStatus: 'CONNECTED' }] },
    },
  },
  {
    name: 'a sensor',
    held: [
      addSensor({
        PhysicalId: 's',
        PositionId: '/r/@asset/a//p',
        Properties: { rssi: '-70' },
        Settings: { listenTime: '1', delayTime: '5' },
      }),
    ],
    // `Settings` is merged member by member: `delayTime` goes from 5 to 0, while `listenTime`,
    // which wasn't sent, stays 1. Replacing the object as a whole would lose it.
    request: () => updateSensorRequest({ ...motor, PhysicalId: 's', Settings: { delayTime: '0' } }),
    reply: { Sensor: {} },
    slice: {
      sensors: {
        '/r/@asset/a//p': [{ Properties: { rssi: '-70' }, Settings: { listenTime: '1', delayTime: '0' } }],
      },
    },
  },
  {
    name: 'a notification',
    held: [
      setNotifications([
        {
          Id: 'n',
          PositionId: '/r/@asset/a//p',
          Timestamp: 1,
          Type: 'ALARM',
          Arguments: { assetDisplayName: 'Pump' },
        },
      ]),
    ],
    // The record is sent with a `Uuid` and held with an `Id`. Both are `n`, and the update must
    // find the held one by it.
    request: () =>
      updateNotificationRequest({ Notification: { ...motor, Uuid: 'n', Timestamp: 1, Seen: 1 } }),
    reply: { Notification: {} },
    slice: {
      notifications: {
        notifications: [{ Type: 'ALARM', Arguments: { assetDisplayName: 'Pump' }, Seen: 1 }],
      },
    },
  },
])('what the reply leaves out of $name is as sent, or else as known', async (situation) => {
  const { held, request, reply, slice } = situation;
  service.signIn(() => ({ body: reply }));
  for (const action of held) service.store.dispatch(action);
  await request().doRequest();
  expect(service.store.getState()).toMatchObject(slice);
});

test('a detail that was emptied stays so when the reply leaves it out', async () => {
  service.signIn(() => ({ body: { Asset: {} } }));
  service.store.dispatch(setCurrentPosition({ asset: toPositionRecord(worn) }));
  // `Make` is sent as an explicit `undefined`, which differs from leaving it out: it must cover
  // the `Lund` that the store holds, or the old value would come back.
  await updatePositionRequest({ Asset: { ...motor, Make: undefined } }).doRequest();
  expect(service.store.getState().assets.currentPosition).not.toHaveProperty('Make');
});

test('a new asset whose reply leaves out its paths has those that were sent', async () => {
  // An `Asset` without its two paths can't be used by the reader of replies. Those of the request
  // have to be filled in before it is checked.
  service.signIn(() => ({ body: { Asset: { DisplayName: 'Pump' } } }));
  await createAssetRequest({ Asset: { SitePath: '/r', AssetPath: '/a', DisplayName: 'Pump' } }).doRequest();
  expect(service.store.getState().assets.currentAssetList).toMatchObject([
    { Id: '/r/@asset//a', ParentId: '//r' },
  ]);
});

test('a new role appears at its location and with its user', async () => {
  // The answer says nothing at all, so whatever the store shows afterwards stems from the request.
  service.signIn(() => ({ body: '' }));
  await createPolicyRequest({
    QuesselPolicy: { User: { Id: 'u', Name: 'ada' }, QuesselRoleName: 'viewer', SitePath: '/r' },
  }).doRequest();
  // The service is sent the user's name and not the `Id`, which is needed just for the key in
  // `users`.
  expect(JSON.parse(service.received[0]?.body ?? '')).toEqual({
    AccessAssociation: { SitePath: '/r', UserName: 'ada', AccessRoleName: 'viewer' },
  });
  expect(service.store.getState()).toMatchObject({
    policies: { '//r': [{ Id: '//r/viewer/ada' }] },
    users: { u: { Name: 'ada', QuesselRoleNames: ['viewer'] } },
  });
});
