import { useCurrentLocation } from '#src/access/use-locations';
import { isAssetNavigationPath } from '#src/routing/routes';
import { useLocation } from '#src/routing/use-location';
import { desktopCode } from '#src/screens/assets/desktop-code';
import { useOnDemand } from '#src/shared/use-on-demand';
import { useIsMobile } from '#src/store/use-is-mobile';

/** At a desk the pages of assets and positions have the tree beside them and a header above. */
export function AssetAreaSlot() {
  const isMobile = useIsMobile();
  const hasLocation = Boolean(useCurrentLocation());
  const { pathname } = useLocation();
  const isShown = !isMobile && hasLocation && isAssetNavigationPath(pathname);
  // The assets' pages tell when this download has failed.
  const { value: desk } = useOnDemand(isShown ? desktopCode : undefined);
  return desk && <desk.AssetArea />;
}
