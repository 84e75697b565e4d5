import { useEffect, useLayoutEffect } from 'react';
import { ApiErrorType } from '#src/model/api-error';
import type { AssetState } from '#src/model/asset-state';
import { parseAssetId } from '#src/model/identifiers';
import { toAssetRecord, toPositionRecord } from '#src/model/record-converters';
import type { Asset } from '#src/model/wire-records';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { getAssetRequest, listAssetsRequest } from '#src/service/requests/assets';
import { getErrorType } from '#src/service/service-errors';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useIsMounted } from '#src/shared/use-is-mounted';
import {
  setCurrentAsset,
  setCurrentPosition,
  setPositions,
  updateAsset,
  updatePosition,
} from '#src/store/slices/assets';
import { useAppDispatch, useAppSelector } from '#src/store/store';
import {
  answeredAssetId,
  answeredPositionId,
  type CurrentVirtualAsset,
  loadAttempts,
  unreachedId,
} from './use-current-virtual-asset';

const currentAssetRefreshInterval = 10_000;

/** What the service answers when a record is gone, or isn't for this user. */
const refusals: unknown[] = [
  ApiErrorType.INVALID_REQUEST,
  ApiErrorType.VALIDATION_EXCEPTION,
  ApiErrorType.AP_RESOURCE_NOT_FOUND,
  ApiErrorType.ACCESS_DENIED,
];

/** Keeps the asset or the position that the address names loaded; a position comes with its asset and its siblings. */
export function useNamedRecordLoading(
  { AssetId, PositionId }: { AssetId?: string; PositionId?: string },
  { asset, position }: CurrentVirtualAsset,
) {
  const dispatch = useAppDispatch();
  useLoadedRecord(PositionId, {
    shown: position,
    autoRefresh: true,
    setAnsweredId: answeredPositionId.set,
    clear: () => dispatch(setCurrentPosition({})),
    store: (reply) => dispatch(updatePosition({ position: toPositionRecord(reply) })),
  });
  useLoadedRecord(AssetId ?? position?.AssetId, {
    shown: asset,
    autoRefresh: false,
    setAnsweredId: answeredAssetId.set,
    clear: () => dispatch(setCurrentAsset({})),
    store(reply) {
      const loaded = toAssetRecord(reply);
      dispatch(updateAsset({ asset: loaded, isEventualConsistent: true }));
      dispatch(setCurrentAsset({ asset: loaded }));
    },
  });

  const parentAssetId = position?.AssetId;
  const isListLoaded = useAppSelector(({ assets }) => Boolean(assets.positionLists[parentAssetId ?? '']));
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
}

interface LoadedRecordOptions {
  shown: { State?: AssetState } | undefined;
  /** Loads it again and again instead of once. */
  autoRefresh: boolean;
  setAnsweredId: (id: string | undefined) => void;
  clear: () => void;
  store: (reply: Asset) => void;
}

/** Loads one asset or position. */
function useLoadedRecord(
  id: string | undefined,
  { shown, autoRefresh, setAnsweredId, clear, store }: LoadedRecordOptions,
) {
  const isSignedIn = useAppSelector(({ identity }) => Boolean(identity.sessionToken));
  const isMounted = useIsMounted();
  const isFound = Boolean(shown);
  const attempt = loadAttempts.useValue();
  useLayoutEffect(() => () => setAnsweredId(undefined), [setAnsweredId]);

  const forget = useEventCallback(() => {
    if (isFound) return;
    clear();
    setAnsweredId(undefined);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: they say when the last answer may no longer hold
  useLayoutEffect(forget, [id, isFound, attempt]);

  // Who has moved on or signed out meanwhile must not be taken back by a late answer.
  const finish = useEventCallback(
    (
      answeredFor: string,
      stateBefore: AssetState | undefined,
      reply: Asset | undefined,
      isUnreached: boolean,
    ) => {
      if (answeredFor !== id || !isSignedIn || !isMounted.current) return;
      // Nor may an answer that was under way undo the state that the user has just set.
      const isOvertaken =
        autoRefresh && stateBefore !== undefined && shown !== undefined && shown.State !== stateBefore;
      if (reply && !isOvertaken) store(reply);
      if (isUnreached || unreachedId.get() === id) unreachedId.set(isUnreached ? id : undefined);
      setAnsweredId(id);
    },
  );
  useAutoRefresh(
    async () => {
      if (!id || !isSignedIn) return;
      const paths = parseAssetId(id);
      let reply: Asset | undefined;
      let isUnreached = false;
      try {
        if (paths) reply = (await getAssetRequest(paths).doRequest()).data.Asset;
      } catch (error) {
        isUnreached = !refusals.includes(getErrorType(error));
        throw error;
      } finally {
        finish(id, shown?.State, reply, isUnreached);
      }
    },
    { interval: currentAssetRefreshInterval, autoRefresh, restartOn: [id, isSignedIn, attempt] },
  );
}
