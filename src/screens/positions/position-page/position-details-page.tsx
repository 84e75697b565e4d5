import { useCurrentVirtualAsset } from '#src/context/place/use-current-virtual-asset';
import { useAllowInAppUpdate } from '#src/context/use-allow-in-app-update';
import { MissingRecord } from '#src/widgets/states/missing-record';
import { PositionPageBody } from './position-page-body';

/** The page of one position: its state, what its sensor measured, and its details. */
export function PositionDetailsPage() {
  useAllowInAppUpdate();
  const { position, asset, isPositionLoading } = useCurrentVirtualAsset();
  if (position) return <PositionPageBody position={position} asset={asset} />;
  return !isPositionLoading && <MissingRecord />;
}
