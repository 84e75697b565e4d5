/*
 * Checks how the location tree is built from a flat list, how single changes alter it, and which
 * location becomes the current one. Each test puts its list in with `resetLocations`, applies
 * further actions to the result, and reads either the tree as a string or the current id.
 */
import { describe, expect, it } from 'vitest';
import type { LocationRecord } from '#src/model/records';
import {
  insertOrUpdateLocation,
  type LocationsState,
  locationsSlice,
  removeLocation,
  resetLocations,
  setCurrentLocationId,
} from './locations';

/**
 * By default a location is open, has no parent and is named by its id, so a test states only what
 * matters to it.
 */
function location(Id: string, ParentId = '', Restricted = false, DisplayName = Id): LocationRecord {
  return { Id, ParentId, Restricted, DisplayName, HierarchyLevel: 4 };
}

type Action = Parameters<typeof locationsSlice.reducer>[1];

/**
 * The reset goes first, so the later actions meet a tree whose flags are already settled.
 */
function reduce(locations: LocationRecord[], ...actions: Action[]): LocationsState {
  return [resetLocations({ locations }), ...actions].reduce(
    locationsSlice.reducer,
    locationsSlice.getInitialState(),
  );
}

/** Every parent with its children; a "!" marks what is restricted. */
function treeOf({ locationsById, locationChildren }: LocationsState): string {
  const mark = ({ Id, Restricted }: LocationRecord) => (Restricted ? `${Id}!` : Id);
  // `toBe` asks for the very same object: an equal copy in one of the maps would pass a comparison
  // by content and could go stale later.
  for (const child of Object.values(locationChildren).flat()) expect(child).toBe(locationsById[child.Id]);
  return Object.entries(locationChildren)
    .map(([id, children]) => {
      const parent = locationsById[id];
      return `${parent ? mark(parent) : id}: ${children.map(mark).join(' ')}`;
    })
    .join(', ');
}

/**
 * Closed at every level. The second row puts an open hall in the middle, and the line below must
 * open with it.
 */
const plant = [location('root', '', true), location('hall', 'root', true), location('line', 'hall', true)];
const twoHalls = [
  location('root'),
  location('hall', 'root'),
  location('line', 'hall'),
  location('yard', 'root'),
];

describe('the location tree', () => {
  it.each([
    ['stays closed where all above is closed', plant, 'root!: hall!, hall!: line!'],
    [
      'opens everything below an open location',
      [...plant.slice(0, 1), location('hall', 'root'), ...plant.slice(2)],
      'root!: hall, hall: line',
    ],
    [
      'holds a location once that came with two pages',
      [...twoHalls, location('hall', 'root', false, 'Hall')],
      'root: hall yard, hall: line',
    ],
  ])('%s', (_, locations, expected) => {
    expect(treeOf(reduce(locations))).toBe(expected);
  });

  it.each([
    ['adds one below a known parent', location('shed', 'root', true), 'root: hall yard shed, hall: line'],
    ['ignores one below an unknown parent', location('shed', 'moon'), 'root: hall yard, hall: line'],
    ['keeps the flag of a known one', location('line', 'hall', true), 'root: hall yard, hall: line'],
    ['moves one to another parent', location('line', 'yard'), 'root: hall yard, hall: , yard: line'],
    ['leaves one in its place without a parent', location('line'), 'root: hall yard, hall: line'],
  ])('%s', (_, changed, expected) => {
    // The new name is sent in every row, so it shows whether the record arrived even where the
    // tree stays the same.
    const state = reduce(twoHalls, insertOrUpdateLocation({ location: { ...changed, DisplayName: 'New' } }));
    expect(treeOf(state)).toBe(expected);
    // Only the shed below the unknown `moon` is absent from the expected tree, and there the
    // lookup must find no record.
    expect(state.locationsById[changed.Id]?.DisplayName).toBe(
      expected.includes(changed.Id) ? 'New' : undefined,
    );
  });

  it('removes a location, and the list that it leaves empty', () => {
    expect(treeOf(reduce(twoHalls, removeLocation({ id: 'line' })))).toBe('root: hall yard');
  });

  it('works only in a location that is known and open', () => {
    const locations = [location('root', '', true), location('hall', 'root')];
    const visit = (...visited: string[]) =>
      reduce(locations, ...visited.map((locationId) => setCurrentLocationId({ locationId })))
        .currentLocationId;
    // `root` is restricted and `moon` unknown, so both later visits leave the first one in force.
    expect(visit('hall', 'root', 'moon')).toBe('hall');
  });

  it.each([
    ['deleted here', removeLocation({ id: 'line' }), 'hall'],
    ['gone from the list', resetLocations({ locations: twoHalls.slice(0, 2) }), 'root'],
  ])('leads at once to the first open location from one that is %s', (_, action, expected) => {
    // The root is closed here, so after the deletion `hall` is the first open location. The other
    // row brings an open root with its new list, and that one comes first.
    const locations = [location('root', '', true), ...twoHalls.slice(1)];
    const state = reduce(locations, setCurrentLocationId({ locationId: 'line' }), action);
    expect(state.currentLocationId).toBe(expected);
  });
});
