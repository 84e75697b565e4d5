/*
 * Reads an asset or position id from the address, finds its record in the store and asks the
 * service for a newer copy. The two loads are chained: a position address yields an asset id only
 * once the position is in the store, and that id then starts the asset's load and that of its
 * sibling positions. Answers go into the store rather than back to the caller, so the next render
 * picks them up from there. What the hooks keep themselves is the id last answered, from which the
 * loading flags follow.
 */
import { useEffect, useLayoutEffect, useState } from 'react';
import { parseAssetId } from '../model/identifiers';
import { toAssetRecord, toPositionRecord } from '../model/record-converters';
import type { AssetRecord, PositionRecord } from '../model/records';
import type { Asset } from '../model/wire-records';
import { routes } from '../routing/routes';
import { useLocation } from '../routing/use-location';
import { useAutoRefresh } from '../service/hooks/use-auto-refresh';
import { getAssetRequest, listAssetsRequest } from '../service/requests/assets';
import { useEventCallback } from '../shared/use-event-callback';
import { selectCurrentLocation } from '../store/selectors';
import {
  setCurrentAsset,
  setCurrentPosition,
  setPositions,
  updateAsset,
  updatePosition,
} from '../store/slices/assets';
import { useAppDispatch, useAppSelector } from '../store/store';
import { useRequestedLocation } from './use-requested-location';

/**
 * Only the position is loaded at this interval; the asset's load passes `autoRefresh: false`.
 */
const currentAssetRefreshInterval = 10_000;

export interface CurrentVirtualAsset {
  /** The asset that the address names, or the one that holds the position that it names. */
  asset?: AssetRecord;
  position?: PositionRecord;
  /**
   * Can be true while `asset` is already there from the store. On a position address it stays
   * false until the position is found, since no asset id is known before that.
   */
  isAssetLoading: boolean;
  isPositionLoading: boolean;
}

/** Keeps the asset and the position that the address names loaded, and the current location in step with them. */
export function useCurrentVirtualAsset(): CurrentVirtualAsset {
  const { pathname } = useLocation();
  const positionId = routes.positionDetails.match(pathname)
    ? routes.positionDetails.parsePath(pathname).PositionId
    : undefined;
  const routeAssetId = routes.assetDetails.match(pathname)
    ? routes.assetDetails.parsePath(pathname).AssetId
    : undefined;

  const dispatch = useAppDispatch();
  const { setRequestedLocationId } = useRequestedLocation();
  const { currentAsset, currentPosition, currentAssetList, positionLists } = useAppSelector(
    ({ assets }) => assets,
  );
  const hasLocation = useAppSelector((state) => Boolean(selectCurrentLocation(state)));

  // The list searched is that of the current asset, so a sibling is found at once while its asset
  // stays current.
  const position = findRecord(positionId, currentPosition, positionLists[currentAsset?.Id ?? '']);
  const isPositionLoading = useLoadedRecord(positionId, {
    isFound: Boolean(position),
    autoRefresh: true,
    clear: () => dispatch(setCurrentPosition({})),
    store(reply) {
      const loaded = toPositionRecord(reply);
      if (hasLocation) dispatch(updatePosition({ position: loaded }));
      dispatch(setCurrentPosition({ asset: loaded }));
    },
  });

  const assetId = routeAssetId ?? position?.AssetId;
  // Without a current location the stored list is passed over, and only the current asset can
  // match.
  const asset = findRecord(assetId, currentAsset, hasLocation ? currentAssetList : []);
  const isAssetLoading = useLoadedRecord(assetId, {
    isFound: Boolean(asset),
    autoRefresh: false,
    clear: () => dispatch(setCurrentAsset({})),
    store(reply) {
      const loaded = toAssetRecord(reply);
      if (hasLocation) dispatch(updateAsset({ asset: loaded, isEventualConsistent: true }));
      dispatch(setCurrentAsset({ asset: loaded }));
      setRequestedLocationId(loaded.ParentId);
    },
  });

  const parentAssetId = position?.AssetId;
  // An empty list counts as loaded too, so an asset without positions isn't asked for again.
  const isListLoaded = Boolean(parentAssetId && positionLists[parentAssetId]);
  useEffect(() => {
    const paths = parseAssetId(parentAssetId);
    if (!parentAssetId || !paths || isListLoaded) return;
    const request = listAssetsRequest({ ...paths, Recursive: true });
    request
      .doRequest()
      .then(({ data }) => {
        const PositionList = data.AssetList.map(toPositionRecord);
        dispatch(setPositions({ AssetId: parentAssetId, PositionList }));
      })
      // The user has been told already.
      .catch(() => {});
    return request.cancel;
  }, [parentAssetId, isListLoaded, dispatch]);

  return { asset, position, isAssetLoading, isPositionLoading };
}

function findRecord<Entry extends { Id: string }>(
  id: string | undefined,
  current: Entry | undefined,
  list: readonly Entry[] | undefined,
): Entry | undefined {
  return current?.Id === id ? current : list?.find(({ Id }) => Id === id);
}

interface LoadedRecordOptions {
  isFound: boolean;
  /** Loads it again and again instead of once. */
  autoRefresh: boolean;
  clear: () => void;
  store: (reply: Asset) => void;
}

/** Loads one asset or position and returns whether its first answer is still to come. */
function useLoadedRecord(
  id: string | undefined,
  { isFound, autoRefresh, clear, store }: LoadedRecordOptions,
): boolean {
  const isSignedIn = useAppSelector(({ identity }) => Boolean(identity.sessionToken));
  // Holds an id rather than a flag: when `id` goes from A to B, A no longer matches and B counts
  // as loading in that same render.
  const [answeredId, setAnsweredId] = useState<string>();

  const forget = useEventCallback(() => {
    // A copy already in the store stays on screen while the newer one loads.
    if (isFound) return;
    clear();
    setAnsweredId(undefined);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: both say when the one on screen may have gone
  useLayoutEffect(forget, [id, isFound]);

  // Who has moved on or signed out meanwhile must not be taken back by a late answer.
  const finish = useEventCallback((answeredFor: string, reply: Asset | undefined) => {
    if (answeredFor !== id || !isSignedIn) return;
    if (reply) store(reply);
    // Set without a reply as well, so a failed load ends the loading and leaves the record
    // undefined.
    setAnsweredId(id);
  });
  useAutoRefresh(
    async () => {
      if (!id || !isSignedIn) return;
      const paths = parseAssetId(id);
      let reply: Asset | undefined;
      try {
        if (paths) reply = (await getAssetRequest(paths).doRequest()).data.Asset;
      } finally {
        // Runs after a failure or for an id that can't be parsed, with `reply` undefined; an error
        // still goes on to `useAutoRefresh`.
        finish(id, reply);
      }
    },
    { interval: currentAssetRefreshInterval, autoRefresh, restartOn: [id, isSignedIn] },
  );

  return id !== undefined && answeredId !== id;
}
