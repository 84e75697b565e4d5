import type { AssetRecord } from '../model/records';
import { setAssetClassAssociations } from './slices/asset-class-associations';
import { setCurrentAssetList, updateAsset } from './slices/assets';
import { setLoading } from './slices/loading';
import { setBulkUserSettings } from './slices/user-settings';
import { createPersistedStore } from './store';

const rounds = 501;

/** Prints what one action costs with few assets in the store and with many, saving included. */
export default async function measureStore(): Promise<void> {
  Object.defineProperty(globalThis, 'localStorage', { value: createMemoryStorage(), configurable: true });
  // The first run only warms the engine up.
  const [, few, many] = [100, 100, 10_000].map(measureActions);
  console.log('To change the store, in ms');
  console.table(
    Object.fromEntries(
      Object.entries(few ?? {}).map(([name, cost]) => [
        name,
        { '100 assets': cost, '10,000 assets': many?.[name] },
      ]),
    ),
  );
}

/** Median milliseconds of each action. */
function measureActions(count: number): Record<string, number> {
  const assets = Array.from({ length: count }, (_, index): AssetRecord => {
    const Id = `/plant/hall/@asset//${String(count - index).padStart(6, '0')}`;
    return {
      Id,
      ParentId: '/plant//hall',
      HierarchyLevel: 1,
      DisplayName: `Pump ${index}`,
      State: 'HEALTHY',
    };
  });
  const last = assets.at(-1);
  const { dispatch } = createPersistedStore({});
  dispatch(setCurrentAssetList({ AssetList: assets, hasNextToken: false }));
  // Also saved, unlike the assets.
  const associations = assets.map(({ Id, DisplayName }) => ({ PositionId: Id, PositionName: DisplayName }));
  dispatch(setAssetClassAssociations({ assetClassId: 'class', assetClassAssociationList: associations }));

  const measure = (act: (isEven: boolean) => void) => {
    const times = Array.from({ length: rounds }, (_, round) => {
      const start = performance.now();
      act(round % 2 === 0);
      return performance.now() - start;
    });
    return Number(times.sort((a, b) => a - b)[Math.floor(rounds / 2)]?.toFixed(3));
  };
  return {
    'begin a request': measure((isEven) => dispatch(setLoading(isEven))),
    'change a setting': measure((isEven) =>
      dispatch(setBulkUserSettings({ lengthUnit: isEven ? 'mm' : 'inch' })),
    ),
    'move an asset through the whole list': measure((isEven) => {
      if (last) dispatch(updateAsset({ asset: { ...last, State: isEven ? 'ALARM' : 'HEALTHY' } }));
    }),
  };
}

function createMemoryStorage() {
  const entries = new Map<string, string>();
  return {
    getItem: (key: string) => entries.get(key) ?? null,
    setItem: (key: string, value: string) => entries.set(key, value),
    removeItem: (key: string) => entries.delete(key),
  };
}
