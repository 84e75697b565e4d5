/*
 * Works out the page above the current one and pushes it as a new history entry, so the browser's
 * own Back still returns to the page just left.
 */
import { useTranslation } from 'react-i18next';
import { useCurrentLocation } from '#src/access/use-locations';
import { useCurrentVirtualAsset } from '#src/context/place/use-current-virtual-asset';
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';
import { useLocation } from '#src/routing/use-location';
import { HeaderButton } from '#src/widgets/header/header-button';

/** Leads up the hierarchy, not back in time: from a position to its asset, from anywhere else to the assets. */
export function MobileBackButton() {
  const { t } = useTranslation();
  const { pathname } = useLocation();
  const LocationId = useCurrentLocation()?.Id;
  const { position } = useCurrentVirtualAsset();
  // Both conditions count: on a position's page whose position isn't known yet there is no asset
  // to name, so the button leads to the list.
  const target =
    position && routes.positionDetails.match(pathname)
      ? routes.assetDetails.url({ AssetId: position.AssetId })
      : routes.assetList.url({ LocationId });
  return (
    <HeaderButton
      variant="icon"
      iconName="angle-left"
      ariaLabel={t('common.back')}
      data-cy="back"
      onClick={() => getHistory().push(target)}
    />
  );
}
