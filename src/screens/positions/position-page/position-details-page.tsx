import { useCurrentVirtualAsset } from '../../../context/place/use-current-virtual-asset';
import { useAllowInAppUpdate } from '../../../context/use-allow-in-app-update';
import { usePageView } from '../../../telemetry/use-page-view';
import { MissingRecord } from '../../../widgets/states/missing-record';
import { PositionPageBody } from './position-page-body';

/** The page of one position: its state, what its sensor measured, and its details. */
export function PositionDetailsPage() {
  usePageView('positionDetails');
  useAllowInAppUpdate();
  const { position, asset, isPositionLoading } = useCurrentVirtualAsset();
  if (position) return <PositionPageBody position={position} asset={asset} />;
  return !isPositionLoading && <MissingRecord />;
}
