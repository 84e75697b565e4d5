import { createSlice, type Draft, original, type PayloadAction } from '@reduxjs/toolkit';
import type { AssetState } from '#src/model/asset-state';
import { isSound } from '#src/model/asset-urgency';
import { isWithinConsistencyWindow } from '#src/model/consistency-window';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { appendPage } from './append-page';
import { aggregatePositions } from './asset-aggregate';
import { assetSortKey, insertSortedAsset, replaceSortedAsset } from './asset-order';

export interface AssetsState {
  /** The assets of the current location, ordered by health. */
  currentAssetList: AssetRecord[];
  /** The positions of the assets that were opened, by `AssetId`. */
  positionLists: Record<string, PositionRecord[]>;
  /** The asset and the position on screen. */
  currentAsset?: AssetRecord;
  currentPosition?: PositionRecord;
  /** Only assets whose name holds this text are listed. */
  assetFilter?: string;
  /** More pages of the list follow. */
  expectNewPages: boolean;
  /** When assets were last changed here rather than by the service, and positions created or deleted, by `Id`. */
  ownChanges: Record<string, { time: number; isCreation?: boolean }>;
}

const initialState: AssetsState = {
  currentAssetList: [],
  positionLists: {},
  expectNewPages: false,
  ownChanges: {},
};

interface AssetPage {
  AssetList: AssetRecord[];
  hasNextToken: boolean;
}

interface LoadedPositions {
  AssetId: string;
  PositionList: PositionRecord[];
  /** The asset as it was listed when the service was asked for them. */
  listed?: AssetRecord;
}

export const assetsSlice = createSlice({
  name: 'assets',
  initialState,
  reducers: {
    setAssetFilter: onPlainState((assets, { assetFilter }: { assetFilter?: string }) => ({
      ...assets,
      assetFilter,
    })),

    setCurrentAsset: onPlainState((assets, { asset }: { asset?: AssetRecord }) => {
      if (!asset || !isJustChanged(assets, asset.Id)) return { ...assets, currentAsset: asset };
      // The copy may not know of the change. Yet its page needs it: the row goes with the next search.
      const known = assets.currentAsset?.Id === asset.Id ? assets.currentAsset : findAsset(assets, asset.Id);
      const { State, ConnectivityState, PositionCount } = { ...asset, ...known };
      return { ...assets, currentAsset: { ...asset, State, ConnectivityState, PositionCount } };
    }),

    setCurrentPosition: onPlainState((assets, { asset }: { asset?: PositionRecord }) => ({
      ...assets,
      currentPosition: asset,
    })),

    createAsset: onPlainState((assets, { asset }: { asset: AssetRecord }) => {
      const extended = insertAsset(assets, asset);
      // One that is hidden or belongs to a later page would pass for deleted.
      const isListed = findAsset(extended, asset.Id);
      return isListed ? { ...extended, ...changedNow(assets, asset.Id, true) } : extended;
    }),

    updateAsset: onPlainState(
      (assets, { asset, isEventualConsistent }: { asset: AssetRecord; isEventualConsistent?: boolean }) => {
        if (isEventualConsistent && isJustChanged(assets, asset.Id)) return assets;
        const entry = findAsset(assets, asset.Id);
        const currentAsset = inPlaceOf(assets.currentAsset, asset);
        if (!entry) return { ...assets, currentAsset };
        const isMoved = assetSortKey(entry) !== assetSortKey(asset);
        return {
          ...replaceAsset(assets, asset),
          ...(isMoved && !isEventualConsistent && changedNow(assets, asset.Id)),
          currentAsset,
        };
      },
    ),

    moveAsset: onPlainState(takeAway),

    deleteAsset: onPlainState(takeAway),

    setCurrentAssetList: onPlainState(
      (assets, { AssetList, hasNextToken, isAutoRefresh }: AssetPage & { isAutoRefresh?: boolean }) => {
        const listed = { ...assets, currentAssetList: AssetList, expectNewPages: hasNextToken };
        return isAutoRefresh ? keepOwnChanges(assets, listed) : listed;
      },
    ),

    /**
     * Takes the first assets of a long list, as far as they were read again. All others stand behind them. Only where
     * everything `shown` was read again, any of it that is missing and wasn't sound has left the loaded pages.
     */
    renewWorstAssets: onPlainState(
      (assets, { AssetList, shown }: { AssetList: AssetRecord[]; shown: readonly AssetRecord[] }) => {
        const isEndSound = isSound(AssetList.at(-1) ?? {});
        const left = new Set(shown.filter((asset) => !(isEndSound && isSound(asset))).map(({ Id }) => Id));
        const behind = assets.currentAssetList.filter(({ Id }) => !left.has(Id));
        const currentAssetList = appendPage(AssetList, behind, ({ Id }) => Id);
        return keepOwnChanges(assets, { ...assets, currentAssetList });
      },
    ),

    addToCurrentAssetList: onPlainState((assets, { AssetList, hasNextToken }: AssetPage) => ({
      ...assets,
      currentAssetList: appendPage(assets.currentAssetList, AssetList, ({ Id }) => Id),
      expectNewPages: hasNextToken,
    })),

    dropCurrentAssetList: (assets) => ({ ...assets, currentAssetList: [], expectNewPages: false }),

    /** Takes all positions of an asset. They tell its state too, unless that has been settled since they were asked for. */
    setPositions: onPlainState((assets, { AssetId, PositionList, listed }: LoadedPositions) => {
      const changed = withPositions(assets, AssetId, keepOwnPositions(assets, AssetId, PositionList));
      const isOvertaken = listed && listed !== findAsset(assets, AssetId);
      return isOvertaken || isJustChanged(assets, AssetId) ? changed : followPositions(changed, AssetId);
    }),

    createPosition: onPlainState((before, { position }: { position: PositionRecord }) => {
      const assets = { ...before, ...changedNow(before, position.Id) };
      const positions = assets.positionLists[position.AssetId];
      // Without the asset's other positions nothing can be said about its state.
      if (!positions) return withPositions(assets, position.AssetId, [position]);
      const extended = appendPage(positions, [position], ({ Id }) => Id);
      return refreshAssetAggregate(withPositions(assets, position.AssetId, extended), position.AssetId);
    }),

    /** A refreshed copy, which was read alone, tells nothing about the asset: another position may be worse by now. */
    updatePosition: onPlainState(
      (
        assets,
        { position, isEventualConsistent }: { position: PositionRecord; isEventualConsistent?: boolean },
      ) => (isEventualConsistent ? replacePosition : changePosition)(assets, position),
    ),

    /** For a position that may have left the screen since its new state was asked for. */
    setPositionState: onPlainState(
      (assets, { position, State }: { position: PositionKey; State: AssetState }) => {
        const stored = findPosition(assets, position);
        return stored ? changePosition(assets, { ...stored, State }) : assets;
      },
    ),

    deletePosition: onPlainState((before, { position }: { position: PositionKey }) => {
      const assets = { ...before, ...changedNow(before, position.Id) };
      const positions = assets.positionLists[position.AssetId];
      if (!positions) return assets;
      const remaining = positions.filter(({ Id }) => Id !== position.Id);
      return refreshAssetAggregate(withPositions(assets, position.AssetId, remaining), position.AssetId);
    }),

    /** Takes back what only the sensor could know, after it was removed from the position. */
    updatePositionDeleteSensor: onPlainState((assets, { position }: { position: PositionKey }) => {
      const stored = findPosition(assets, position);
      if (!stored) return assets;
      return changePosition(assets, { ...stored, State: 'UNKNOWN', ConnectivityState: 'ONLINE' });
    }),

    updateAssetDeletePositions: onPlainState((assets, { asset }: { asset: Pick<AssetRecord, 'Id'> }) =>
      refreshAssetAggregate(withPositions(assets, asset.Id, []), asset.Id),
    ),
  },
});

type PositionKey = Pick<PositionRecord, 'Id' | 'AssetId'>;

export const {
  addToCurrentAssetList,
  createAsset,
  createPosition,
  deleteAsset,
  deletePosition,
  dropCurrentAssetList,
  moveAsset,
  renewWorstAssets,
  setAssetFilter,
  setCurrentAsset,
  setCurrentAssetList,
  setCurrentPosition,
  setPositions,
  setPositionState,
  updateAsset,
  updateAssetDeletePositions,
  updatePosition,
  updatePositionDeleteSensor,
} = assetsSlice.actions;

/**
 * Hands a reducer the state itself instead of the proxy that records changes: searching thousands of assets
 * through proxies takes longer than everything else that an action does.
 */
function onPlainState<Payload>(change: (assets: AssetsState, payload: Payload) => AssetsState) {
  return (draft: Draft<AssetsState>, { payload }: PayloadAction<Payload>) =>
    change(original(draft) ?? draft, payload);
}

/** Whether an asset was created, deleted or changed here, or a position created or deleted, a moment ago. */
function hasOwnChange({ ownChanges }: AssetsState, id: string): boolean {
  return isWithinConsistencyWindow(ownChanges[id]?.time);
}

/** Whether an asset was changed here a moment ago. What one is like that is merely new, the service tells at once. */
function isJustChanged(assets: AssetsState, assetId: string): boolean {
  return hasOwnChange(assets, assetId) && !assets.ownChanges[assetId]?.isCreation;
}

function changedNow(
  { ownChanges }: AssetsState,
  id: string,
  isCreation?: boolean,
): Pick<AssetsState, 'ownChanges'> {
  return { ownChanges: { ...ownChanges, [id]: { time: Date.now(), isCreation } } };
}

function isHidden({ assetFilter }: AssetsState, { DisplayName }: AssetRecord): boolean {
  return Boolean(assetFilter) && !DisplayName?.includes(assetFilter ?? '');
}

function findAsset({ currentAssetList }: AssetsState, assetId: string): AssetRecord | undefined {
  return currentAssetList.find(({ Id }) => Id === assetId);
}

function findPosition(
  { currentPosition, positionLists }: AssetsState,
  { Id, AssetId }: PositionKey,
): PositionRecord | undefined {
  return currentPosition?.Id === Id
    ? currentPosition
    : positionLists[AssetId]?.find((position) => position.Id === Id);
}

/**
 * What an answer brings must not push aside another record that has come on screen since. Nor may it stay behind as the
 * one on screen where none is: once its page opens, it would hide what the list has learned by then.
 */
function inPlaceOf<Entry extends { Id: string }>(onScreen: Entry | undefined, changed: Entry) {
  return onScreen?.Id === changed.Id ? changed : onScreen;
}

function insertAsset(assets: AssetsState, asset: AssetRecord): AssetsState {
  if (isHidden(assets, asset)) return assets;
  const { currentAssetList, expectNewPages } = assets;
  return { ...assets, currentAssetList: insertSortedAsset(currentAssetList, asset, !expectNewPages) };
}

function replaceAsset(assets: AssetsState, asset: AssetRecord): AssetsState {
  const { currentAssetList, expectNewPages } = assets;
  return { ...assets, currentAssetList: replaceSortedAsset(currentAssetList, asset, !expectNewPages) };
}

/** Leaves the assets that were just changed here as they are, in a list that may not know of the changes. */
function keepOwnChanges(assets: AssetsState, listed: AssetsState): AssetsState {
  const changedIds = Object.keys(assets.ownChanges).filter((id) => hasOwnChange(assets, id));
  return changedIds.reduce((kept, id) => {
    const changed = findAsset(assets, id);
    if (!changed) return removeAsset(kept, id);
    return isJustChanged(assets, id) || !findAsset(kept, id) ? replaceAsset(kept, changed) : kept;
  }, listed);
}

/** Keeps the positions that were just created here, and leaves out the deleted ones, likewise. All else is news. */
function keepOwnPositions(assets: AssetsState, assetId: string, listed: PositionRecord[]): PositionRecord[] {
  const known = assets.positionLists[assetId] ?? [];
  const knownIds = new Set(known.map(({ Id }) => Id));
  const isOwn = ({ Id }: PositionRecord) => hasOwnChange(assets, Id);
  const left = listed.filter((position) => knownIds.has(position.Id) || !isOwn(position));
  return appendPage(left, known.filter(isOwn), ({ Id }) => Id);
}

/** Takes out an asset that has gone from here, and keeps it out of a list that may not know of that. */
function takeAway(assets: AssetsState, { asset }: { asset: Pick<AssetRecord, 'Id'> }): AssetsState {
  return { ...removeAsset(assets, asset.Id), ...changedNow(assets, asset.Id) };
}

function removeAsset(assets: AssetsState, assetId: string): AssetsState {
  return { ...assets, currentAssetList: assets.currentAssetList.filter(({ Id }) => Id !== assetId) };
}

function withPositions(assets: AssetsState, assetId: string, positions: PositionRecord[]): AssetsState {
  return { ...assets, positionLists: { ...assets.positionLists, [assetId]: positions } };
}

function replacePosition(assets: AssetsState, position: PositionRecord): AssetsState {
  const positions = assets.positionLists[position.AssetId];
  const current = { ...assets, currentPosition: inPlaceOf(assets.currentPosition, position) };
  if (!positions) return current;
  const replaced = positions.map((entry) => (entry.Id === position.Id ? position : entry));
  return withPositions(current, position.AssetId, replaced);
}

function changePosition(assets: AssetsState, position: PositionRecord): AssetsState {
  return refreshAssetAggregate(replacePosition(assets, position), position.AssetId);
}

/** Keeps an asset in step with positions that were changed here. */
function refreshAssetAggregate(assets: AssetsState, assetId: string): AssetsState {
  const refreshed = followPositions(assets, assetId);
  const isMoved = findAsset(refreshed, assetId) !== findAsset(assets, assetId);
  return isMoved ? { ...refreshed, ...changedNow(assets, assetId) } : refreshed;
}

/** Gives an asset the state of its positions, both in the list and on screen. */
function followPositions(assets: AssetsState, assetId: string): AssetsState {
  const positions = assets.positionLists[assetId];
  if (!positions) return assets;
  const aggregate = aggregatePositions(positions);
  const isOutdated = (asset: AssetRecord) =>
    asset.State !== aggregate.State ||
    asset.ConnectivityState !== aggregate.ConnectivityState ||
    asset.PositionCount !== aggregate.PositionCount;

  let refreshed = assets;
  const entry = findAsset(assets, assetId);
  if (entry && isOutdated(entry)) refreshed = replaceAsset(assets, { ...entry, ...aggregate });
  const { currentAsset } = assets;
  if (currentAsset?.Id === assetId && isOutdated(currentAsset)) {
    refreshed = { ...refreshed, currentAsset: { ...currentAsset, ...aggregate } };
    if (!findAsset(refreshed, assetId)) refreshed = insertAsset(refreshed, { ...currentAsset, ...aggregate });
  }
  return refreshed;
}
