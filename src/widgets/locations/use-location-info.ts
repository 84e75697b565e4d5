import { useCurrentLocation, useRootLocation } from '#src/access/use-locations';
import { useAppSelector } from '#src/store/store';

/** What a row needs to decide whether to name the location of its item. */
export function useLocationInfo(locationId = '') {
  return {
    isRootLocation: locationId === useRootLocation()?.Id,
    isDifferentSite: locationId !== useCurrentLocation()?.Id,
    siteDisplayName: useAppSelector(
      ({ locations }) => locations.locationsById[locationId]?.DisplayName ?? '',
    ),
  };
}
