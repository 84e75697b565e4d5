import { useAllowInAppUpdate } from '../../../context/use-allow-in-app-update';
import { useAssetListLoader } from '../../../context/use-asset-list-loader';
import { useLayoutHeights } from '../../../context/use-layout-heights';
import { useOnDemand } from '../../../shared/use-on-demand';
import { selectIsBusy } from '../../../store/selectors';
import { useAppSelector } from '../../../store/store';
import { useIsMobile } from '../../../store/use-is-mobile';
import { usePageView } from '../../../telemetry/use-page-view';
import { DownloadFailure } from '../../../widgets/states/download';
import { deskCode } from '../desk-code';
import { Waiting } from '../waiting';
import { AssetListScreen } from './asset-list-screen';
import { NoAssetsPlaceholder } from './no-assets-placeholder';

export function AssetListPage() {
  usePageView('assets');
  useAllowInAppUpdate();
  return useIsMobile() ? <AssetListScreen /> : <PageBesideTree />;
}

/** At a desk the list is the tree, which opens its first asset as soon as there is one. */
function PageBesideTree() {
  const { appLayoutContentHeight } = useLayoutHeights();
  const isBusy = useAppSelector(selectIsBusy);
  const { isLoading: isListing = true, hasFailed } = useAssetListLoader() ?? {};
  const isEmpty = useAppSelector(({ assets }) => assets.currentAssetList.length === 0);
  if (useOnDemand(deskCode).hasFailed) return <DownloadFailure />;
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
