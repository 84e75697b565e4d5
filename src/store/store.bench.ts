import type { AssetRecord } from '#src/model/records';
import type { Figure } from '#src/shared/benchmark';
import { setAssetClassAssociations } from './slices/asset-class-associations';
import { setCurrentAsset, setCurrentAssetList, updateAsset } from './slices/assets';
import { setLoading } from './slices/loading';
import { setBulkUserSettings } from './slices/user-settings';
import { createPersistedStore } from './store';

const repeats = 51;

/** What one action costs with few assets in the store and with many, saving included. */
export default function measureStore(): Figure[] {
  return [100, 10_000].flatMap((count) =>
    Object.entries(measureActions(count)).map(([action, value]) => ({
      name: `${action}, ${count.toLocaleString('en-US')} assets`,
      value,
      limit: frameTime,
    })),
  );
}

const frameTime = 16;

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
  const polled = structuredClone(assets);
  const last = assets.at(-1);
  const { dispatch } = createPersistedStore({});
  dispatch(setCurrentAssetList({ AssetList: assets, hasNextToken: false }));
  // Also saved, unlike the assets.
  const associations = assets.map(({ Id, DisplayName }) => ({ PositionId: Id, PositionName: DisplayName }));
  dispatch(setAssetClassAssociations({ assetClassId: 'class', assetClassAssociationList: associations }));

  const measure = (act: (isEven: boolean) => void) => {
    const times = Array.from({ length: repeats }, (_, round) => {
      const start = performance.now();
      act(round % 2 === 0);
      return performance.now() - start;
    });
    return times.sort((a, b) => a - b)[Math.floor(repeats / 2)] ?? Number.NaN;
  };
  return {
    'begin a request': measure((isEven) => dispatch(setLoading(isEven))),
    'change a setting': measure((isEven) =>
      dispatch(setBulkUserSettings({ lengthUnit: isEven ? 'mm' : 'inch' })),
    ),
    'select an asset': measure((isEven) => dispatch(setCurrentAsset({ asset: assets.at(isEven ? -1 : -2) }))),
    'a poll that brings nothing new': measure(() =>
      dispatch(setCurrentAssetList({ AssetList: polled, hasNextToken: false })),
    ),
    'move an asset through the whole list': measure((isEven) => {
      if (last) dispatch(updateAsset({ asset: { ...last, State: isEven ? 'ALARM' : 'HEALTHY' } }));
    }),
  };
}
