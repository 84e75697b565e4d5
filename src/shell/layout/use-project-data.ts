import { useEffect, useState } from 'react';
import { loadRights } from '#src/access/load-rights';
import { useRootLocation } from '#src/access/use-locations';
import { useSiteRights } from '#src/access/use-site-rights';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { listSitesRequest } from '#src/service/requests/locations';
import { getProjectRequest } from '#src/service/requests/project';
import { useAppDispatch, useAppSelector } from '#src/store/store';

const locationsRefreshInterval = 60_000;
const projectRefreshInterval = 3_600_000;

/**
 * Keeps fresh what every page needs to know of the project and of the user's rights in it. Tells whether the
 * list of locations is on its way, and whether one has come.
 */
export function useProjectData() {
  const [areLocationsListed, setLocationsListed] = useState(false);
  const isProjectKnown = useAppSelector(({ project }) => Boolean(project));
  const isListingLocations = useAutoRefresh(
    async () => {
      await listSitesRequest({ Recursive: true }).doRequest();
      setLocationsListed(true);
    },
    {
      interval: locationsRefreshInterval,
    },
  );
  useAutoRefresh(() => getProjectRequest().doRequest(), {
    // Nobody can change location without the project: after a refused start it can't wait for an hour.
    interval: () => (isProjectKnown ? projectRefreshInterval : locationsRefreshInterval),
  });
  useRightsOfUser();
  return { isListingLocations, areLocationsListed };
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
