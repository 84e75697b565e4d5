/*
 * Keeps the location tree as one map from id to record and one from parent to children, together
 * with the current location. A reset builds both maps from a flat list and settles the restriction
 * flags from the root down; later actions change single locations and must keep the two maps in
 * step. Whatever can take the current location away ends with `nextLocationId`, which looks the id
 * up in the finished map.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { HierarchyLevel } from '#src/model/hierarchy-levels';
import { firstOpenLocationId } from '#src/model/location-tree';
import type { LocationRecord } from '#src/model/records';
import { groupBy } from './group-by';

/** The project's location tree. Both maps are keyed by `LocationId` and hold the same records. */
export interface LocationsState {
  locationsById: Record<string, LocationRecord>;
  locationChildren: Record<string, LocationRecord[]>;
  /** The location that the screens work in. */
  currentLocationId?: string;
}

type Place = 'ParentId' | 'HierarchyLevel';
type ChangedLocation = Omit<LocationRecord, Place> & Partial<Pick<LocationRecord, Place>>;

export const initialLocationsState: LocationsState = { locationsById: {}, locationChildren: {} };

export const locationsSlice = createSlice({
  name: 'locations',
  initialState: initialLocationsState,
  reducers: {
    resetLocations({ currentLocationId }, { payload }: PayloadAction<{ locations: LocationRecord[] }>) {
      const tree = buildTree(payload.locations);
      return { ...tree, currentLocationId: nextLocationId({ ...tree, currentLocationId }) };
    },

    /** Without its parent or level a known location keeps them. */
    insertOrUpdateLocation(state, { payload }: PayloadAction<{ location: ChangedLocation }>) {
      const { locationsById, locationChildren } = state;
      const known = locationsById[payload.location.Id];
      // `||` rather than `??`, so that an empty parent id also falls back to the known one.
      const ParentId = payload.location.ParentId || known?.ParentId || '';
      const parent = locationsById[ParentId];
      // A new location needs a parent in the tree; below an unknown one it would hang loose, so it
      // is ignored.
      if (!known && !parent) return;

      // A known location keeps its flag whatever the payload says. A new one is closed only if its
      // parent is too: a restricted shed below an open root comes in open.
      const Restricted = known
        ? known.Restricted
        : Boolean(payload.location.Restricted && parent?.Restricted);
      const Level = payload.location.HierarchyLevel ?? known?.HierarchyLevel ?? HierarchyLevel.SITE;
      const location = { ...payload.location, ParentId, HierarchyLevel: Level, Restricted };
      // The same object goes into both maps. The record is replaced as a whole, since a change to
      // a field through one map's draft wouldn't reach the other map.
      locationsById[location.Id] = location;
      if (!ParentId) return;

      const siblings = locationChildren[ParentId] ?? [];
      const index = siblings.findIndex(({ Id }) => Id === location.Id);
      // Replaces the location in its place, or appends it: with two siblings and no match this is
      // `splice(2, 1, location)`, which removes nothing.
      siblings.splice(index < 0 ? siblings.length : index, 1, location);
      locationChildren[ParentId] = siblings;
      // After a move the old parent must let go, or the location would stand below both.
      if (known?.ParentId && known.ParentId !== ParentId) leaveParent(state, known);
    },

    removeLocation(state, { payload: { id } }: PayloadAction<{ id: string }>) {
      const location = state.locationsById[id];
      if (!location) return;
      delete state.locationsById[id];
      delete state.locationChildren[id];
      leaveParent(state, location);
      // Runs after `leaveParent`, so a parent that lost its last child loses its list as well.
      if (!state.locationChildren[location.ParentId]?.length)
        delete state.locationChildren[location.ParentId];
      state.currentLocationId = nextLocationId(state);
    },

    setCurrentLocationId(state, { payload: { locationId } }: PayloadAction<{ locationId?: string }>) {
      const location = locationId ? state.locationsById[locationId] : undefined;
      if (location && !location.Restricted) state.currentLocationId = location.Id;
    },
  },
});

export const { insertOrUpdateLocation, removeLocation, resetLocations, setCurrentLocationId } =
  locationsSlice.actions;

/** The step that takes the current location away also chooses the next: without one the page would go, forms and all. */
function nextLocationId({ locationsById, currentLocationId }: LocationsState): string | undefined {
  // No current location at all doesn't count as gone, so none is chosen then.
  const isGone = currentLocationId && !locationsById[currentLocationId];
  // When no open location is found, the old id stays.
  return (isGone && firstOpenLocationId(locationsById)) || currentLocationId;
}

function leaveParent({ locationChildren }: LocationsState, { Id, ParentId }: LocationRecord): void {
  const siblings = locationChildren[ParentId];
  if (siblings) locationChildren[ParentId] = siblings.filter((sibling) => sibling.Id !== Id);
}

function buildTree(locations: LocationRecord[]): Omit<LocationsState, 'currentLocationId'> {
  // A location that moved between the pages of the service's list comes twice.
  const locationsById = Object.fromEntries(locations.map((location) => [location.Id, { ...location }]));
  // Groups the map's values, not the list, so that duplicates are out and both maps share their
  // records.
  const { '': roots, ...locationChildren } = groupBy(
    Object.values(locationsById),
    ({ ParentId }) => ParentId,
  );
  const root = roots?.at(-1);
  if (root) openBelowUnrestricted(root, locationChildren);
  return { locationsById, locationChildren };
}

/** Who may work in a location may work in everything below it, whatever the flags there say. */
function openBelowUnrestricted(
  root: LocationRecord,
  locationChildren: LocationsState['locationChildren'],
): void {
  // Nothing stands above the root, so `true` lets its own flag decide.
  const pending = [{ location: root, isParentRestricted: true }];
  for (let next = pending.pop(); next; next = pending.pop()) {
    const { location, isParentRestricted } = next;
    // Closed only if everything above is closed too: below a closed root, an open hall makes its
    // restricted line open.
    location.Restricted = isParentRestricted && Boolean(location.Restricted);
    for (const child of locationChildren[location.Id] ?? []) {
      pending.push({ location: child, isParentRestricted: location.Restricted });
    }
  }
}
