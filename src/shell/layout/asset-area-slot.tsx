import { useCurrentLocation } from '../../access/use-locations';
import { isAssetNavigationPath } from '../../routing/routes';
import { useLocation } from '../../routing/use-location';
import { onDemand } from '../../shared/on-demand';
import { useOnDemand } from '../../shared/use-on-demand';
import { useIsMobile } from '../../store/use-is-mobile';

const assetArea = onDemand(async () => (await import('../../screens/assets/asset-screens')).AssetArea);

/** At a desk the pages of assets and positions have the tree beside them and a header above. */
export function AssetAreaSlot() {
  const isMobile = useIsMobile();
  const hasLocation = Boolean(useCurrentLocation());
  const { pathname } = useLocation();
  const isShown = !isMobile && hasLocation && isAssetNavigationPath(pathname);
  // It comes with the code of the assets' pages, which tell when that has failed.
  const { value: AssetArea } = useOnDemand(isShown ? assetArea : undefined);
  return AssetArea && <AssetArea />;
}
