/*
 * Takes a location id and does up to two things with it: it adds a history entry when an asset or
 * gateway page is open, then makes the id current in the store and drops the current asset list.
 * On other pages the path stays as it is.
 */
import { getHistory } from '../../../routing/hash-history';
import { isAssetNavigationPath, routes } from '../../../routing/routes';
import { dropCurrentAssetList } from '../../../store/slices/assets';
import { setCurrentLocationId } from '../../../store/slices/locations';
import { useAppDispatch, useAppSelector } from '../../../store/store';

/** The one way to another location: a page that shows what one location holds moves along. */
export function useSelectLocation() {
  const dispatch = useAppDispatch();
  const { locationsById, currentLocationId } = useAppSelector(({ locations }) => locations);

  function selectLocation(locationId: string | undefined) {
    if (!locationId || locationId === currentLocationId) return;
    const history = getHistory();
    const { pathname } = history.location;
    if (isAssetNavigationPath(pathname)) history.push(routes.assetList.url({ LocationId: locationId }));
    else if (routes.gatewayList.match(pathname)) {
      history.push(routes.gatewayList.url({ LocationId: locationId }));
    }
    // The path has already moved here: an id that the store doesn't hold changes no more than
    // that.
    if (!locationsById[locationId]) return;
    dispatch(setCurrentLocationId({ locationId }));
    dispatch(dropCurrentAssetList());
  }
  return { selectLocation };
}
