import { useLayoutEffect, useRef, useState } from 'react';
import { ApiErrorType } from '#src/model/api-error';
import type { AssetState } from '#src/model/asset-state';
import { parseAssetId } from '#src/model/identifiers';
import { toAssetRecord, toPositionRecord } from '#src/model/record-converters';
import type { Asset } from '#src/model/wire-records';
import { getHistory } from '#src/routing/hash-history';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { useFreshPositions } from '#src/service/hooks/use-fresh-positions';
import { getAssetRequest } from '#src/service/requests/assets';
import { getErrorType, isAssetMissing } from '#src/service/service-errors';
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
  outdatedId,
  unreachedId,
} from './use-current-virtual-asset';

const currentAssetRefreshInterval = 10_000;
/** Milliseconds for which the service may not find what was just created. */
const discoveryTime = 8_000;

/**
 * Keeps the asset or the position that the address names loaded; a position comes with its asset and its siblings.
 *
 * `useCurrentVirtualAsset` tells the screens how far this is, from what is kept here: `answeredAssetId` and
 * `answeredPositionId` (until the service has answered for the named id, it is loading) and `unreachedId` (it
 * couldn't be asked). A change of `loadAttempts`, as by a press on "Try again", starts anew.
 */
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
    remove() {
      if (position) dispatch(deletePosition({ position }));
      dispatch(setCurrentPosition({}));
    },
    store(reply) {
      const loaded = toPositionRecord(reply);
      dispatch(updatePosition({ position: loaded, isEventualConsistent: true }));
      dispatch(setCurrentPosition({ asset: loaded }));
    },
  });
  useLoadedRecord(AssetId ?? position?.AssetId, {
    shown: asset,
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
  useFreshPositions(position?.AssetId);
}

interface LoadedRecordOptions {
  shown: { State?: AssetState } | undefined;
  /** Loads it again and again instead of once. */
  autoRefresh: boolean;
  setAnsweredId: (id: string | undefined) => void;
  clear: () => void;
  /** Takes out the copies of what the service no longer has. */
  remove: () => void;
  store: (reply: Asset) => void;
}

interface Answer {
  reply?: Asset;
  error?: unknown;
  /** The state on screen when the service was asked. */
  stateBefore?: AssetState;
}

/** Loads one asset or position. */
function useLoadedRecord(
  id: string | undefined,
  { shown, autoRefresh, setAnsweredId, clear, remove, store }: LoadedRecordOptions,
) {
  const isSignedIn = useAppSelector(({ identity }) => Boolean(identity.sessionToken));
  const isMounted = useIsMounted();
  const attempt = loadAttempts.useValue();
  const isDialogOpen = useAppSelector(({ view }) => Boolean(view.openDialogs));
  /** The service doesn't find it, though it may be on screen: as new, or for a form. */
  const [isMissing, setMissing] = useState(false);
  useLayoutEffect(() => () => setAnsweredId(undefined), [setAnsweredId]);

  const forget = useEventCallback(() => {
    if (shown) return;
    clear();
    setAnsweredId(undefined);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: they say when the last answer may no longer hold
  useLayoutEffect(forget, [id, attempt]);

  /** From when on the record counts as gone if the service doesn't find it. */
  const expected = useRef<{ id: string; from: number }>(undefined);
  // Who has moved on or signed out meanwhile must not be taken back by a late answer.
  const finish = useEventCallback((answeredFor: string, { reply, error, stateBefore }: Answer) => {
    if (answeredFor !== id || !isSignedIn || !isMounted.current) return;
    // Nor may the state that the user has just set be undone: the service needs a moment to tell it.
    const isOvertaken = autoRefresh && stateBefore && shown && shown.State !== stateBefore;
    const isNotFound = isAssetMissing(error);
    const isUnreached = Boolean(error) && getErrorType(error) !== ApiErrorType.ACCESS_DENIED && !isNotFound;
    if (reply && !isOvertaken) store(reply);
    if (reply && outdatedId.get() === id) outdatedId.set(undefined);
    const now = performance.now();
    const isGone = isNotFound && expected.current?.id === id && now >= expected.current.from;
    if (reply) expected.current = { id, from: now };
    else if (expected.current?.id !== id) expected.current = { id, from: now + discoveryTime };
    // Unlike a deletion a form outlasts its record, and tells that it is gone: what was typed would go with the page.
    const isFormOpen = isDialogOpen && !getHistory().location.hash.startsWith('#delete');
    if (isGone && !isFormOpen) remove();
    setMissing(isNotFound);
    if (isUnreached || unreachedId.get() === id) unreachedId.set(isUnreached ? id : undefined);
    setAnsweredId(id);
  });
  useAutoRefresh(
    async () => {
      if (!id || !isSignedIn) return;
      const paths = parseAssetId(id);
      const stateBefore = shown?.State;
      try {
        const reply = paths && (await getAssetRequest(paths).doRequest()).data.Asset;
        finish(id, { reply, stateBefore });
      } catch (error) {
        finish(id, { error });
        throw error;
      }
    },
    {
      interval: currentAssetRefreshInterval,
      autoRefresh: autoRefresh || isMissing,
      // What was kept for a form goes with it.
      restartOn: [id, isSignedIn, attempt, isMissing && isDialogOpen],
    },
  );
}
