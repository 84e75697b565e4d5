import { enabledLevelsBelow, HierarchyLevel } from '#src/model/hierarchy-levels';
import { toLocationId } from '#src/model/identifiers';
import type { LocationRecord } from '#src/model/records';
import { selectCurrentLocation } from '#src/store/selectors';
import { useAppSelector } from '#src/store/store';

/** The location that the screens work in. */
export function useCurrentLocation(): LocationRecord | undefined {
  return useAppSelector(selectCurrentLocation);
}

/** The location that holds all others of the project. */
export function useRootLocation(): LocationRecord | undefined {
  return useAppSelector(({ project, locations: { locationsById } }) => {
    if (!project) return undefined;
    return project.RootSitePath
      ? locationsById[toLocationId(project.RootSitePath)]
      : Object.values(locationsById).find(
          (location) => location.HierarchyLevel === HierarchyLevel.PROJECT_ROOT,
        );
  });
}

/** Whether a location may hold others: the project uses a level below its own. */
export function useHasDeeperEnabledLevel(location: LocationRecord | undefined): boolean {
  const configuration = useAppSelector(({ project }) => project?.LocationHierarchyConfiguration);
  return location !== undefined && enabledLevelsBelow(location.HierarchyLevel, configuration).length > 0;
}
