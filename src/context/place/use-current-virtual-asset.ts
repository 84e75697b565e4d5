import { parentPath, parseAssetId, toAssetId } from '#src/model/identifiers';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { useLocation } from '#src/routing/use-location';
import { createSharedState } from '#src/shared/shared-state';
import type { RootState } from '#src/store/root-reducer';
import { useAppSelector } from '#src/store/store';
import { readNamedPlace } from './named-place';

export interface CurrentVirtualAsset {
  /** The asset that the address names, or the one that holds the position that it names. */
  asset?: AssetRecord;
  position?: PositionRecord;
  /** The service's first answer is still to come; a copy from a list may be there already. */
  isAssetLoading: boolean;
  isPositionLoading: boolean;
}

/** Which asset and which position the service was asked for last, once it has answered or failed to. */
export const answeredAssetId = createSharedState<string | undefined>(undefined);
export const answeredPositionId = createSharedState<string | undefined>(undefined);

/** The position whose stored copy is known to be old. Until the service has answered for it, it passes for unknown. */
export const outdatedId = createSharedState<string | undefined>(undefined);

/** The one whose last load has failed in a way that doesn't tell whether it exists. */
export const unreachedId = createSharedState<string | undefined>(undefined);
export const loadAttempts = createSharedState(0);
export const loadAgain = () => loadAttempts.set(loadAttempts.get() + 1);

/** For whoever leads to a position by what the user was told of it: no copy that says otherwise may show there. */
export function distrustCopyUnless(
  state: string | undefined,
  PositionId: string,
  { assets }: RootState,
): void {
  const copy = findPosition(assets, PositionId);
  if (!copy || copy.State === state || copy.ConnectivityState === state) return;
  outdatedId.set(PositionId);
  answeredPositionId.set(undefined);
  loadAgain();
}

/** The asset and the position that the address names. The `PlaceKeeper` loads them. */
export function useCurrentVirtualAsset(): CurrentVirtualAsset {
  const { AssetId, PositionId } = readNamedPlace(useLocation());
  const isOutdated = outdatedId.useValue() === PositionId;
  const position = useAppSelector(({ assets }) =>
    isOutdated ? undefined : findPosition(assets, PositionId),
  );
  const assetId = AssetId ?? position?.AssetId;
  const asset = useAppSelector(({ assets }) =>
    findRecord(assetId, assets.currentAsset, assets.currentAssetList),
  );
  const isAssetLoading = answeredAssetId.useValue() !== assetId && assetId !== undefined;
  const isPositionLoading = answeredPositionId.useValue() !== PositionId && PositionId !== undefined;
  return { asset, position, isAssetLoading, isPositionLoading };
}

function findPosition(assets: RootState['assets'], positionId: string | undefined) {
  return findRecord(positionId, assets.currentPosition, assets.positionLists[assetIdOf(positionId)]);
}

function assetIdOf(positionId: string | undefined): string {
  const paths = parseAssetId(positionId);
  return paths ? toAssetId({ ...paths, AssetPath: parentPath(paths.AssetPath) }) : '';
}

function findRecord<Entry extends { Id: string }>(
  id: string | undefined,
  current: Entry | undefined,
  list: readonly Entry[] | undefined,
): Entry | undefined {
  if (id === undefined) return undefined;
  return current?.Id === id ? current : list?.find(({ Id }) => Id === id);
}
