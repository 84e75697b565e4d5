import { useLayoutEffect } from 'react';
import { ApiErrorType } from '#src/model/api-error';
import { parseAssetId } from '#src/model/identifiers';
import { toAssetRecord, toPositionRecord } from '#src/model/record-converters';
import type { Asset } from '#src/model/wire-records';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { useRequest } from '#src/service/hooks/use-request';
import { getAssetRequest, listPositionsRequest } from '#src/service/requests/assets';
import { getErrorType } from '#src/service/service-errors';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useIsMounted } from '#src/shared/use-is-mounted';
import {
  deleteAsset,
  deletePosition,
  setCurrentAsset,
  setCurrentPosition,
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

/** What the service answers when a record is gone. */
const missing: unknown[] = [
  ApiErrorType.INVALID_REQUEST,
  ApiErrorType.VALIDATION_EXCEPTION,
  ApiErrorType.AP_RESOURCE_NOT_FOUND,
];

/** Keeps the asset or the position that the address names loaded; a position comes with its asset and its siblings. */
export function useNamedRecordLoading(
  { AssetId, PositionId }: { AssetId?: string; PositionId?: string },
  { asset, position }: CurrentVirtualAsset,
) {
  const dispatch = useAppDispatch();
  useLoadedRecord(PositionId, {
    isFound: Boolean(position),
    autoRefresh: true,
    setAnsweredId: answeredPositionId.set,
    clear: () => dispatch(setCurrentPosition({})),
    remove() {
      if (position) dispatch(deletePosition({ position }));
      dispatch(setCurrentPosition({}));
    },
    store(reply) {
      const loaded = toPositionRecord(reply);
      dispatch(updatePosition({ position: loaded }));
      dispatch(setCurrentPosition({ asset: loaded }));
    },
  });
  useLoadedRecord(AssetId ?? position?.AssetId, {
    isFound: Boolean(asset),
    autoRefresh: false,
    setAnsweredId: answeredAssetId.set,
    clear: () => dispatch(setCurrentAsset({})),
    remove() {
      if (asset) dispatch(deleteAsset({ asset }));
      dispatch(setCurrentAsset({}));
    },
    store(reply) {
      const loaded = toAssetRecord(reply);
      dispatch(updateAsset({ asset: loaded, isEventualConsistent: true }));
      dispatch(setCurrentAsset({ asset: loaded }));
    },
  });

  const parentAssetId = position?.AssetId;
  const isListLoaded = useAppSelector(({ assets }) => Boolean(assets.positionLists[parentAssetId ?? '']));
  const listSiblings = useRequest(listPositionsRequest);
  useAutoRefresh(
    async () => {
      const paths = parseAssetId(parentAssetId);
      if (paths && !isListLoaded) await listSiblings.doRequest({ ...paths, Recursive: true });
    },
    { autoRefresh: false, restartOn: [parentAssetId, isListLoaded] },
  );
}

interface LoadedRecordOptions {
  isFound: boolean;
  /** Loads it again and again instead of once. */
  autoRefresh: boolean;
  setAnsweredId: (id: string | undefined) => void;
  clear: () => void;
  /** Takes out the copies of what the service no longer has. */
  remove: () => void;
  store: (reply: Asset) => void;
}

/** Loads one asset or position. */
function useLoadedRecord(
  id: string | undefined,
  { isFound, autoRefresh, setAnsweredId, clear, remove, store }: LoadedRecordOptions,
) {
  const isSignedIn = useAppSelector(({ identity }) => Boolean(identity.sessionToken));
  const isMounted = useIsMounted();
  const attempt = loadAttempts.useValue();
  useLayoutEffect(() => () => setAnsweredId(undefined), [setAnsweredId]);

  const forget = useEventCallback(() => {
    if (isFound) return;
    clear();
    setAnsweredId(undefined);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: they say when the last answer may no longer hold
  useLayoutEffect(forget, [id, attempt]);

  // Who has moved on or signed out meanwhile must not be taken back by a late answer.
  const finish = useEventCallback((answeredFor: string, reply?: Asset, error?: unknown) => {
    if (answeredFor !== id || !isSignedIn || !isMounted.current) return;
    const refusal = getErrorType(error);
    const isUnreached =
      Boolean(error) && refusal !== ApiErrorType.ACCESS_DENIED && !missing.includes(refusal);
    if (reply) store(reply);
    if (missing.includes(refusal)) remove();
    if (isUnreached || unreachedId.get() === id) unreachedId.set(isUnreached ? id : undefined);
    setAnsweredId(id);
  });
  useAutoRefresh(
    async () => {
      if (!id || !isSignedIn) return;
      const paths = parseAssetId(id);
      try {
        finish(id, paths && (await getAssetRequest(paths).doRequest()).data.Asset);
      } catch (error) {
        finish(id, undefined, error);
        throw error;
      }
    },
    { interval: currentAssetRefreshInterval, autoRefresh, restartOn: [id, isSignedIn, attempt] },
  );
}
