import { useCurrentVirtualAsset } from '#src/context/place/use-current-virtual-asset';
import { assetHeaderBandHeight } from '#src/context/use-layout-heights';
import { getPageKind } from '#src/routing/routes';
import { useLocation } from '#src/routing/use-location';
import { AssetNavigationPanel } from '../navigation/asset-navigation-panel';
import styles from './area.module.css';
import { AssetHeaderDesktop } from './asset-header-desktop';
import { PositionHeaderDesktop } from './position-header-desktop';

/** What stands around the pages of assets and positions at a desk. Its parts are cells of the layout's grid. */
export function AssetArea() {
  const { isAssetHeaderPage, isPositionDetailsPage } = getPageKind(useLocation().pathname);
  const { asset, position } = useCurrentVirtualAsset();
  return (
    <>
      {/* The band is there before its record, so that the page doesn't jump. */}
      {(isAssetHeaderPage || isPositionDetailsPage) && (
        <div className={styles.band} style={{ minBlockSize: assetHeaderBandHeight }}>
          {isAssetHeaderPage && asset && <AssetHeaderDesktop asset={asset} />}
          {position && <PositionHeaderDesktop asset={asset} position={position} />}
        </div>
      )}
      {/* After the band, so that Tab reaches the header's actions without passing the whole list. */}
      <AssetNavigationPanel />
    </>
  );
}
