import { describe, expect, test } from 'vitest';
import {
  assetRecordToAsset,
  locationRecordToSite,
  positionRecordToAsset,
  toAccessAssociationRecord,
  toAssetRecord,
  toGatewayRecord,
  toLocationRecord,
  toNotificationRecord,
  toPolicyRecord,
  toPositionRecord,
  toProjectRecord,
  toSensorRecord,
} from './record-converters';
import type { Asset, Site } from './wire-records';

const position: Asset = {
  SitePath: '/r/s',
  AssetPath: '/a/p',
  DisplayName: 'Drive end',
  Criticality: 'HIGH',
  Type: 'BEARING',
  State: 'WARNING',
  ConnectivityState: 'OFFLINE',
  IsoClass: 'CUSTOM',
  AssetClassId: 'class-1',
  AssetClassName: 'Slow fans',
  ModelProperties: { VibrationISOProperties: { IsMuted: true, MutedThreshold: 'ALARM' } },
  Make: 'Acme',
  Model: 'M1',
  SerialNumber: '42',
};

describe('what the service sends comes back to it unchanged', () => {
  test('a position', () => {
    const record = toPositionRecord(position);
    expect(record).toMatchObject({ Id: '/r/s/@asset/a//p', AssetId: '/r/s/@asset//a' });
    expect(positionRecordToAsset(record)).toEqual(position);
  });

  test('an asset', () => {
    const asset: Asset = {
      SitePath: '/r/s',
      AssetPath: '/a',
      ParentId: '/r//s',
      DisplayName: 'Pump 7',
      Criticality: 'LOW',
      Type: 'PUMP',
      State: 'HEALTHY',
      ConnectivityState: 'ONLINE',
      AssetPositionCount: 3,
    };
    expect(assetRecordToAsset(toAssetRecord(asset))).toEqual(asset);
  });

  test('a location', () => {
    const site: Site = {
      Path: '/r/s',
      ParentId: '//r',
      HierarchyLevel: 3,
      DisplayName: 'Mill',
      Restricted: false,
      Address: 'Quay 1',
      Geolocation: { Point: [1, 2] },
      CompanyName: 'Acme',
    };
    expect(locationRecordToSite(toLocationRecord(site))).toEqual(site);
  });
});

test.each([
  ['/r', '', 0],
  ['/r/s', '//r', 4],
  ['/r/s/t', '', 4],
])(
  'a site %s that names neither parent nor level gets the parent "%s" and level %i',
  (Path, parent, level) => {
    expect(toLocationRecord({ Path })).toMatchObject({
      ParentId: parent,
      HierarchyLevel: level,
      DisplayName: '',
    });
  },
);

test('a root that is said to lie below its own site stays the root', () => {
  expect(toLocationRecord({ Path: '/r', ParentId: '/r//s' }).ParentId).toBe('');
});

test('a project without level tables has sites and equipment units', () => {
  const project = toProjectRecord({ Name: 'plant' });
  const levels = [project.LocationHierarchyConfiguration, project.EquipmentHierarchyConfiguration];
  const enabled = levels.flatMap((table) => Object.values(table).filter(({ Enabled }) => Enabled));
  expect(enabled.map(({ Name }) => Name)).toEqual(['Site', 'Equipment unit']);
});

test('a notification belongs to a position only when it names one', () => {
  const about = { SitePath: '/r/s', GatewayId: 'g1' };
  expect(toNotificationRecord({ ...about, AssetPath: '/a/p' }).PositionId).toBe('/r/s/@asset/a//p');
  expect(toNotificationRecord({ ...about, AssetPath: '' }).PositionId).toBeUndefined();
  expect(toNotificationRecord(about).PositionId).toBeUndefined();
});

test('a role is filed under its location in either form', () => {
  const held = { User: { Name: 'jane' }, SitePath: '/r/s' };
  const expected = { Id: '/r//s/viewer/jane', LocationId: '/r//s', User: { Name: 'jane' } };
  expect(toPolicyRecord({ ...held, QuesselRoleName: 'viewer' })).toMatchObject(expected);
  expect(toAccessAssociationRecord({ ...held, AccessRoleName: 'viewer' })).toMatchObject(expected);
});

test.each<[string, (record: object) => object]>([
  ['asset', toAssetRecord],
  ['gateway', toGatewayRecord],
  ['location', toLocationRecord],
  ['notification', toNotificationRecord],
  ['position', toPositionRecord],
  ['project', toProjectRecord],
  ['sensor', toSensorRecord],
])('a reply with an empty %s, or one full of nulls, still converts', (_, convert) => {
  const fullOfNulls = new Proxy({}, { get: () => null });
  for (const record of [{}, fullOfNulls]) expect(Object.values(convert(record))).not.toContain(null);
});
