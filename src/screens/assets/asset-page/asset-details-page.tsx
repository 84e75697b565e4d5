import { useCurrentVirtualAsset } from '../../../context/place/use-current-virtual-asset';
import { useAllowInAppUpdate } from '../../../context/use-allow-in-app-update';
import type { AssetRecord } from '../../../model/records';
import { useAutoRefresh } from '../../../service/hooks/use-auto-refresh';
import { useOnDemand } from '../../../shared/use-on-demand';
import { useAppSelector } from '../../../store/store';
import { useIsMobile } from '../../../store/use-is-mobile';
import { usePageView } from '../../../telemetry/use-page-view';
import { useSortedPositions } from '../../../widgets/asset-state/use-sorted-positions';
import { DownloadFailure } from '../../../widgets/states/download';
import { MissingRecord } from '../../../widgets/states/missing-record';
import { useScrollToTop } from '../../../widgets/use-scroll-to-top';
import { deskCode } from '../desk-code';
import { loadPositions } from '../load-positions';
import { AssetDetailsMobile } from './asset-details-mobile';

const assetPositionsRefreshInterval = 10_000;

export function AssetDetailsPage() {
  usePageView('assetDetails');
  useAllowInAppUpdate();
  const { asset, isAssetLoading } = useCurrentVirtualAsset();
  // With the key no selection, filter or poll is carried over to the next asset.
  if (asset) return <AssetDetails key={asset.Id} asset={asset} />;
  return !isAssetLoading && <MissingRecord />;
}

function AssetDetails({ asset }: { asset: AssetRecord }) {
  const isMobile = useIsMobile();
  const { value: desk, hasFailed } = useOnDemand(isMobile ? undefined : deskCode);
  const Details = isMobile ? AssetDetailsMobile : desk?.AssetPositionsDesktop;
  const positions = useSortedPositions(asset);
  // The asset's own count is only as new as the visit, so the list has the last word.
  const isListed = useAppSelector(({ assets }) => asset.Id in assets.positionLists);
  const isWaiting = !isListed && Boolean(asset.PositionCount);
  useAutoRefresh(() => loadPositions(asset.Id), { interval: assetPositionsRefreshInterval });
  useScrollToTop([asset.Id]);
  if (hasFailed) return <DownloadFailure />;
  return Details && <Details asset={asset} positions={isWaiting ? undefined : positions} />;
}
