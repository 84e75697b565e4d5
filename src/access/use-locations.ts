import { toLocationId } from '../model/identifiers';
import type { LocationRecord } from '../model/records';
import { selectCurrentLocation } from '../store/selectors';
import { useAppSelector } from '../store/store';

/** The location that the screens work in. */
export function useCurrentLocation(): LocationRecord | undefined {
  return useAppSelector(selectCurrentLocation);
}

/** The location that holds all others of the project. */
export function useRootLocation(): LocationRecord | undefined {
  return useAppSelector(
    ({ project, locations }) => locations.locationsById[toLocationId(project?.RootSitePath)],
  );
}

/** Whether a location may hold others: the project uses a level below its own. */
export function useHasDeeperEnabledLevel(location: LocationRecord | undefined): boolean {
  return useAppSelector(({ project }) => {
    if (!location || !project) return false;
    const levels = Object.entries(project.LocationHierarchyConfiguration);
    return levels.some(
      ([key, { Enabled }]) => Enabled && Number(key.replace('Level', '')) > location.HierarchyLevel,
    );
  });
}
