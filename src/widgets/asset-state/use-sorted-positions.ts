import { useMemo } from 'react';
import { assetComparator } from '#src/model/asset-urgency';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { useAppSelector } from '#src/store/store';
import { useSteadyRows } from '../use-steady-rows';

/** The positions of an asset as far as they are loaded, what needs attention first. */
export function useSortedPositions(asset: Pick<AssetRecord, 'Id'> | undefined): PositionRecord[] {
  const positions = useSteadyRows(useAppSelector(({ assets }) => asset && assets.positionLists[asset.Id]));
  return useMemo(() => [...(positions ?? [])].sort(assetComparator), [positions]);
}
