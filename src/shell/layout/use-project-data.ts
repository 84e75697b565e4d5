import { useEffect } from 'react';
import { loadRights } from '../../access/load-rights';
import { useRootLocation } from '../../access/use-locations';
import { useSiteRights } from '../../access/use-site-rights';
import { routes } from '../../routing/routes';
import { useLocation } from '../../routing/use-location';
import { useAutoRefresh } from '../../service/hooks/use-auto-refresh';
import { listSitesRequest } from '../../service/requests/locations';
import { getProjectRequest } from '../../service/requests/project';
import { setCurrentLocationId } from '../../store/slices/locations';
import { useAppDispatch, useAppSelector } from '../../store/store';

const locationsRefreshInterval = 60_000;
const projectRefreshInterval = 3_600_000;

/**
 * Keeps fresh what every page needs to know of the project and of the user's rights in it. Tells whether the
 * list of locations is on its way.
 */
export function useProjectData(): boolean {
  const isProjectKnown = useAppSelector(({ project }) => Boolean(project));
  const isListingLocations = useAutoRefresh(() => listSitesRequest({ Recursive: true }).doRequest(), {
    interval: locationsRefreshInterval,
  });
  useAutoRefresh(() => getProjectRequest().doRequest(), {
    // Nobody can change location without it: after a failed start it can't wait for an hour.
    interval: () => (isProjectKnown ? projectRefreshInterval : locationsRefreshInterval),
  });
  useOpenLocation();
  // Behind it, to have the last word at the start.
  useLocationInAddress();
  useRightsOfUser();
  return isListingLocations;
}

/** Finds a place for the user who has none yet, or may no longer work in the one they are in. */
function useOpenLocation() {
  const dispatch = useAppDispatch();
  const { locationsById, currentLocationId } = useAppSelector(({ locations }) => locations);
  useEffect(() => {
    const current = locationsById[currentLocationId ?? ''];
    if (current && !current.Restricted) return;
    const open = Object.values(locationsById).find(({ Restricted }) => !Restricted);
    dispatch(setCurrentLocationId({ locationId: open?.Id }));
  }, [locationsById, currentLocationId, dispatch]);
}

/** Where an address names a location, a link or the Back button leads there. */
function useLocationInAddress() {
  const dispatch = useAppDispatch();
  const { pathname, search } = useLocation();
  // Other lists keep their address when the user chooses another location.
  const list = [routes.assetList, routes.gatewayList].find((route) => route.match(pathname));
  const locationId = list?.parsePath(search).LocationId ?? '';
  const isKnown = useAppSelector(({ locations }) => Object.hasOwn(locations.locationsById, locationId));
  useEffect(() => {
    if (isKnown) dispatch(setCurrentLocationId({ locationId }));
  }, [isKnown, locationId, dispatch]);
}

function useRightsOfUser() {
  const dispatch = useAppDispatch();
  const currentLocationId = useAppSelector(({ locations }) => locations.currentLocationId);
  const { canAccessRootSite } = useSiteRights();
  const rootLocation = useRootLocation();
  const rootLocationId = canAccessRootSite ? rootLocation?.Id : undefined;

  useEffect(() => {
    if (currentLocationId) return loadRights(dispatch, currentLocationId, true);
  }, [currentLocationId, dispatch]);
  useEffect(() => {
    // Whether the user may manage the project's locations is asked of its root.
    if (!currentLocationId || !rootLocationId || currentLocationId === rootLocationId) return;
    return loadRights(dispatch, rootLocationId, false);
  }, [currentLocationId, rootLocationId, dispatch]);
}
