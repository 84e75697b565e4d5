import { type AssetState, getAssetStateDefinition } from '#src/model/asset-state';
import type { AssetRecord } from '#src/model/records';

/** The heavier, the further up in the list. Four digits each, since the weights are compared as texts. */
function assetStateSortWeight(state: AssetState | undefined): number {
  return 9000 - 1500 * getAssetStateDefinition(state).priority;
}

/**
 * The list runs from the greatest key to the smallest: the worst state first and, within a state, the offline
 * assets first. The service sorts its pages the same way.
 */
export function assetSortKey({ State, ConnectivityState, Id }: AssetRecord): string {
  return `${assetStateSortWeight(State)}|${ConnectivityState === 'OFFLINE' ? '-' : '+'}|${Id}`;
}

/**
 * Puts an asset in its place. Behind everything loaded so far it may only go when no more pages are expected:
 * else it belongs to one of these.
 */
export function insertSortedAsset(
  list: readonly AssetRecord[],
  asset: AssetRecord,
  mayAppend: boolean,
): AssetRecord[] {
  const key = assetSortKey(asset);
  const index = list.findIndex((entry) => assetSortKey(entry) <= key);
  const next = list[index];
  if (!next) return mayAppend ? [...list, asset] : [...list];
  if (assetSortKey(next) === key) return [...list];
  return [...list.slice(0, index), asset, ...list.slice(index)];
}

/** Replaces an asset's entry, and moves it when the asset now belongs elsewhere. */
export function replaceSortedAsset(
  list: readonly AssetRecord[],
  asset: AssetRecord,
  mayAppend: boolean,
): AssetRecord[] {
  const key = assetSortKey(asset);
  const entry = list.find(({ Id }) => Id === asset.Id);
  if (entry && assetSortKey(entry) === key) return list.map((other) => (other === entry ? asset : other));
  return insertSortedAsset(
    list.filter((other) => other !== entry),
    asset,
    mayAppend,
  );
}
