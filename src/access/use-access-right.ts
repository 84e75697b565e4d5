import { useAppContext } from '#src/context/app-context';
import type { AccessLevel, AccessRights, ResourceType } from '#src/model/wire-records';
import { useAppSelector } from '#src/store/store';
import { useRootLocation } from './use-locations';

interface AccessOptions {
  /** Asks for the project's root instead of the current location. */
  atRootLocation?: boolean;
  /** Asks for this location instead of the current one. */
  atLocationId?: string;
  /** Refuses while the rights aren't known; by default they then count as granted. */
  isStrict?: boolean;
}

const noRights: AccessRights = {};

/** Whether the signed-in user may see or change a kind of resource. */
export function useAccessRight(
  accessLevel: AccessLevel,
  resourceType: ResourceType,
  { atRootLocation = false, atLocationId, isStrict = false }: AccessOptions = {},
): boolean {
  const rootLocation = useRootLocation();
  const currentLocationId = useAppSelector(({ locations }) => locations.currentLocationId);
  const locationId = (atRootLocation && rootLocation?.Id) || atLocationId || currentLocationId;
  const accessRights = useAppSelector((state) =>
    // Nobody is told rights at a location that is closed to them: those known are from before.
    state.locations.locationsById[locationId ?? '']?.Restricted
      ? noRights
      : state.accessRights[locationId ?? ''],
  );
  return hasAccess({ accessRights, accessLevel, resourceType, isStrict });
}

/** What the user can't change now: there is no network, or no right to. */
export function useWriteDisabled(resourceType: ResourceType): boolean {
  const { online } = useAppContext();
  const mayWrite = useAccessRight('WRITE', resourceType);
  return !online || !mayWrite;
}

export function hasAccess({
  accessRights,
  accessLevel,
  resourceType,
  isStrict = false,
}: {
  accessRights: AccessRights | undefined;
  accessLevel: AccessLevel;
  resourceType: ResourceType;
  isStrict?: boolean;
}): boolean {
  if (!accessRights) return !isStrict;
  const granted = accessRights[resourceType];
  return granted === 'WRITE' || (granted === 'READ' && accessLevel === 'READ');
}
