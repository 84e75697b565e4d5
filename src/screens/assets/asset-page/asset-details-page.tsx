import { useCurrentVirtualAsset } from '#src/context/place/use-current-virtual-asset';
import { useAllowInAppUpdate } from '#src/context/use-allow-in-app-update';
import type { AssetRecord } from '#src/model/records';
import { useFreshPositions } from '#src/service/hooks/use-fresh-positions';
import { useOnDemand } from '#src/shared/use-on-demand';
import { useAppSelector } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';
import { useSortedPositions } from '#src/widgets/asset-state/use-sorted-positions';
import { DownloadFailure } from '#src/widgets/states/download';
import { MissingRecord } from '#src/widgets/states/missing-record';
import { useScrollToTop } from '#src/widgets/use-scroll-to-top';
import { useSteadyRows } from '#src/widgets/use-steady-rows';
import { desktopCode } from '../desktop-code';
import { AssetDetailsMobile } from './asset-details-mobile';

const assetPositionsRefreshInterval = 10_000;

export function AssetDetailsPage() {
  useAllowInAppUpdate();
  const { asset, isAssetLoading } = useCurrentVirtualAsset();
  // With the key no selection, filter or poll is carried over to the next asset.
  if (asset) return <AssetDetails key={asset.Id} asset={asset} />;
  return !isAssetLoading && <MissingRecord />;
}

function AssetDetails({ asset }: { asset: AssetRecord }) {
  const isMobile = useIsMobile();
  const { value: desk, hasFailed } = useOnDemand(isMobile ? undefined : desktopCode);
  const Details = isMobile ? AssetDetailsMobile : desk?.AssetPositionsDesktop;
  const positions = useSortedPositions(asset);
  // The asset's own count is only as new as the visit, so the list has the last word, once its positions are shown.
  const isListed = useSteadyRows(useAppSelector(({ assets }) => asset.Id in assets.positionLists));
  const isWaiting = !isListed && Boolean(asset.PositionCount);
  useFreshPositions(asset.Id, { interval: assetPositionsRefreshInterval });
  useScrollToTop([asset.Id]);
  if (hasFailed) return <DownloadFailure />;
  return Details && <Details asset={asset} positions={isWaiting ? undefined : positions} />;
}
