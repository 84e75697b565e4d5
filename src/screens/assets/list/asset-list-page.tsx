/*
 * Shows the list of assets on a phone, and on a desk what stands beside the tree. There it has no
 * list of its own: it waits while the store is busy or the listing runs, then shows the
 * placeholder if the list is empty, or else an empty area.
 */
import { useAllowInAppUpdate } from '#src/context/use-allow-in-app-update';
import { useAssetListLoader } from '#src/context/use-asset-list-loader';
import { useLayoutHeights } from '#src/context/use-layout-heights';
import { useOnDemand } from '#src/shared/use-on-demand';
import { selectIsBusy } from '#src/store/selectors';
import { useAppSelector } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';
import { DownloadFailure } from '#src/widgets/states/download';
import { desktopCode } from '../desktop-code';
import { Waiting } from '../waiting';
import { AssetListScreen } from './asset-list-screen';
import { NoAssetsPlaceholder } from './no-assets-placeholder';

export function AssetListPage() {
  useAllowInAppUpdate();
  return useIsMobile() ? <AssetListScreen /> : <PageBesideTree />;
}

/** At a desk the list is the tree, which opens its first asset as soon as there is one. */
function PageBesideTree() {
  const { appLayoutContentHeight } = useLayoutHeights();
  const isBusy = useAppSelector(selectIsBusy);
  // Without a loader no listing has begun, which counts as loading. Otherwise the placeholder
  // would claim that there are no assets before anyone has asked. After a failure it stays away
  // too, as an empty list then proves nothing.
  const { isLoading: isListing = true, hasFailed } = useAssetListLoader() ?? {};
  const isEmpty = useAppSelector(({ assets }) => assets.currentAssetList.length === 0);
  if (useOnDemand(desktopCode).hasFailed) return <DownloadFailure />;
  return (
    <div style={{ blockSize: appLayoutContentHeight }}>
      {isBusy || isListing ? (
        <Waiting data-cy="asset-loading-indicator" />
      ) : (
        isEmpty && !hasFailed && <NoAssetsPlaceholder />
      )}
    </div>
  );
}
