import { useStore } from 'react-redux';
import { getHistory } from '../../routing/hash-history';
import { isAssetNavigationPath, routes } from '../../routing/routes';
import { useEventCallback } from '../../shared/use-event-callback';
import type { RootState } from '../../store/root-reducer';
import { setCurrentLocationId } from '../../store/slices/locations';
import { findListOfLocation } from './named-place';

/** The one way to another location: a page that shows what one location holds moves along. */
export function useSelectLocation() {
  const store = useStore<RootState>();
  const selectLocation = useEventCallback((locationId: string | undefined) => {
    if (!locationId || locationId === store.getState().locations.currentLocationId) return;
    const { pathname } = getHistory().location;
    const list = isAssetNavigationPath(pathname) ? routes.assetList : findListOfLocation(pathname);
    // Where the address names the location, the store follows it.
    if (list) getHistory().push(list.url({ LocationId: locationId }));
    else store.dispatch(setCurrentLocationId({ locationId }));
  });
  return { selectLocation };
}
