import { maxAncestorDepth } from './hierarchy-levels';
import type { LocationRecord } from './records';

type LocationsById = Partial<Record<string, Pick<LocationRecord, 'ParentId' | 'DisplayName'>>>;

/** Where the user works who has not chosen a location, or has lost it. */
export function firstOpenLocationId(
  locationsById: Record<string, Pick<LocationRecord, 'Restricted'>>,
): string | undefined {
  return Object.keys(locationsById).find((id) => !locationsById[id]?.Restricted);
}

/** The locations above a location, the nearest first, as far as they are known. */
export function ancestorLocationIds(locationId: string, locationsById: LocationsById): Set<string> {
  const ids = new Set<string>();
  let parentId = locationsById[locationId]?.ParentId;
  while (parentId && locationsById[parentId] && !ids.has(parentId) && ids.size < maxAncestorDepth) {
    ids.add(parentId);
    parentId = locationsById[parentId]?.ParentId;
  }
  return ids;
}

/** The names from the top of the hierarchy down to a location. */
export function locationDisplayPath(locationsById: LocationsById, locationId: string): string[] {
  return [locationId, ...ancestorLocationIds(locationId, locationsById)]
    .flatMap((id) => locationsById[id]?.DisplayName ?? [])
    .reverse();
}
