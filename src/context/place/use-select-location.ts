import { useStore } from 'react-redux';
import { getHistory } from '#src/routing/hash-history';
import { isAssetNavigationPath, routes } from '#src/routing/routes';
import { useEventCallback } from '#src/shared/use-event-callback';
import type { RootState } from '#src/store/root-reducer';
import { setCurrentLocationId } from '#src/store/slices/locations';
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
