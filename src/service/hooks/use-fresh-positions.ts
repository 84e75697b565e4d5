import { pathsOfId } from '#src/model/record-converters';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { aggregatePositions } from '#src/store/slices/asset-aggregate';
import { useAppSelector } from '#src/store/store';
import { isCancel } from '../request-error';
import { listPositionsRequest } from '../requests/assets';
import { useAutoRefresh } from './use-auto-refresh';
import { useRequest } from './use-request';

const positionsRefreshInterval = 30_000;

interface FreshPositionsOptions {
  /** Milliseconds. */
  interval?: number;
  /** Called when a failure leaves the asset without any positions to show. */
  onFailure?: () => void;
}

/**
 * For whoever shows the positions of an asset: keeps them loaded and fresh. They are read at once when the asset's
 * state, which the list may have brought since, isn't theirs.
 */
export function useFreshPositions(
  assetId: string | undefined,
  { interval = positionsRefreshInterval, onFailure }: FreshPositionsOptions = {},
): void {
  const { doRequest, status } = useRequest(listPositionsRequest);
  const positions = useAppSelector(({ assets }) => assets.positionLists[assetId ?? '']);
  const listed = useAppSelector(({ assets }) => assets.currentAssetList.find(({ Id }) => Id === assetId));
  const isContradicted = Boolean(positions && listed && !isInStep(listed, positions));
  useAutoRefresh(
    async (isImmediate) => {
      // Several pages may take longer than the interval: begun anew each time, they would never be read to the end.
      if (!assetId || (status === 'LOADING' && !isImmediate)) return;
      try {
        // Once there are positions to show, the list tells of the trouble: each unfolded asset would repeat it.
        await doRequest({ ...pathsOfId(assetId), Recursive: true, listed, isAlertOnError: !positions });
      } catch (error) {
        if (!positions && !isCancel(error)) onFailure?.();
        throw error;
      }
    },
    { interval, restartOn: [assetId, isContradicted] },
  );
}

function isInStep(asset: AssetRecord, positions: readonly PositionRecord[]): boolean {
  const { State, ConnectivityState, PositionCount } = aggregatePositions(positions);
  // The service may leave out any of them.
  return (
    (asset.State ?? State) === State &&
    (asset.ConnectivityState ?? ConnectivityState) === ConnectivityState &&
    (asset.PositionCount ?? PositionCount) === PositionCount
  );
}
