import { useAppSelector } from '#src/store/store';
import { useAccessRight } from './use-access-right';
import { useRootLocation } from './use-locations';

/** What the user may do with the project's locations as a whole. */
export function useSiteRights() {
  const locationsById = useAppSelector(({ locations }) => locations.locationsById);
  return {
    canAccessRootSite: !useRootLocation()?.Restricted,
    canManageSite: useAccessRight('WRITE', 'SITE', { atRootLocation: true, isStrict: true }),
    canAccessMultipleSites: Object.values(locationsById).filter(({ Restricted }) => !Restricted).length > 1,
  };
}
