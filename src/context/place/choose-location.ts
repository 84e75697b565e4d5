import { ancestorLocationIds, firstOpenLocationId } from '#src/model/location-tree';
import type { LocationsState } from '#src/store/slices/locations';

/**
 * The location to work in: the one that the address names, else the current one, else the first that is open
 * to the user. An asset on screen leads to its own location, unless that one holds it already.
 */
export function chooseLocation(
  { locationsById, currentLocationId }: LocationsState,
  namedId: string | undefined,
  assetLocationId: string | undefined,
): string | undefined {
  const isOpen = (id: string | undefined): id is string =>
    id !== undefined && Object.hasOwn(locationsById, id) && !locationsById[id]?.Restricted;
  const chosen = [namedId, currentLocationId].find(isOpen) ?? firstOpenLocationId(locationsById);
  if (!chosen || !isOpen(assetLocationId)) return chosen;
  return ancestorLocationIds(assetLocationId, locationsById).has(chosen) ? chosen : assetLocationId;
}
