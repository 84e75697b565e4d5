import { useCurrentLocation } from '../../access/use-locations';
import { isAssetNavigationPath } from '../../routing/routes';
import { useLocation } from '../../routing/use-location';
import { deskCode } from '../../screens/assets/desk-code';
import { useOnDemand } from '../../shared/use-on-demand';
import { useIsMobile } from '../../store/use-is-mobile';

/** At a desk the pages of assets and positions have the tree beside them and a header above. */
export function AssetAreaSlot() {
  const isMobile = useIsMobile();
  const hasLocation = Boolean(useCurrentLocation());
  const { pathname } = useLocation();
  const isShown = !isMobile && hasLocation && isAssetNavigationPath(pathname);
  // The assets' pages tell when this download has failed.
  const { value: desk } = useOnDemand(isShown ? deskCode : undefined);
  return desk && <desk.AssetArea />;
}
