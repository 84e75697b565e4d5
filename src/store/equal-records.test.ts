/*
 * Checks that the root reducer keeps object identity when polled data repeats itself, so that a
 * comparison by reference sees no change. One test sends the same action twice for each kind of
 * record, the other sends a list in which only some records are the same.
 */
import { expect, test } from 'vitest';
import type { AssetRecord } from '#src/model/records';
import { rootReducer } from './root-reducer';
import { setAccessRights } from './slices/access-rights';
import { setAssetClasses } from './slices/asset-classes';
import { setCurrentAssetList, updatePosition } from './slices/assets';
import { setGateways } from './slices/gateways';
import { resetLocations } from './slices/locations';
import { setNotifications } from './slices/notifications';
import { setSensors } from './slices/sensors';

const asset = (Id: string, more?: Partial<AssetRecord>): AssetRecord => ({
  Id,
  ParentId: '//r',
  HierarchyLevel: 1,
  ...more,
});
const listOf = (...AssetList: AssetRecord[]) => setCurrentAssetList({ AssetList, hasNextToken: false });

test.each([
  listOf(asset('a'), asset('b')),
  updatePosition({ position: { Id: 'p', AssetId: 'a', ModelProperties: { VibrationISOProperties: {} } } }),
  resetLocations({ locations: [{ Id: '//r', ParentId: '', HierarchyLevel: 0, DisplayName: 'Mill' }] }),
  setGateways({ LocationId: '//r', gateways: [{ LocationId: '//r', PhysicalId: 'g' }] }),
  setSensors({ sensors: [{ PositionId: 'p', PhysicalId: 's', Properties: { rssi: '-60' } }] }),
  setNotifications([{ Id: 'n', Type: 'ALARM' }]),
  setAssetClasses([{ AssetClassId: 'c' }]),
  setAccessRights({ currentLocationId: '//r', accessRights: { ASSET: 'READ' } }),
])('$type changes no slice when it brings nothing new', (poll) => {
  // The first pass fills the slices. The second gets a deep copy that shares no object with the
  // first, so a slice can stay the same only if its content is compared.
  const before = rootReducer(undefined, poll);
  const after = rootReducer(before, structuredClone(poll));
  const changed = Object.entries(after).filter(
    ([name, slice]) => slice !== before[name as keyof typeof before],
  );
  expect(changed).toEqual([]);
});

test('in a list that has changed, equal records stay the same objects wherever they have moved', () => {
  const known = [
    asset('a'),
    asset('b', { State: 'HEALTHY' }),
    asset('c', { DisplayName: 'Fan' }),
    asset('d'),
  ];
  // Here b has another state, c has lost its name, d is gone and a has moved from index 0 to 1.
  // Only a equals its earlier record.
  const fresh = [asset('b', { State: 'ALARM' }), asset('a'), asset('c')];
  const list = rootReducer(rootReducer(undefined, listOf(...known)), listOf(...fresh)).assets
    .currentAssetList;
  // Equality with the fresh list guards against reusing too much, such as the old c that is still
  // named Fan.
  expect(list).toEqual(fresh);
  expect(list[1]).toBe(known[0]);
});
