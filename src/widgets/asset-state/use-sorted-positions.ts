import { useMemo } from 'react';
import { assetComparator } from '#src/model/asset-urgency';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { useAppSelector } from '#src/store/store';

/** The positions of an asset as far as they are loaded, what needs attention first. */
export function useSortedPositions(asset: Pick<AssetRecord, 'Id'> | undefined): PositionRecord[] {
  const positions = useAppSelector(({ assets }) => asset && assets.positionLists[asset.Id]);
  return useMemo(() => [...(positions ?? [])].sort(assetComparator), [positions]);
}
