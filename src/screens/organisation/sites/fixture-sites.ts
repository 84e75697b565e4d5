/*
 * Sample sites for tests, and a function that fills the store with them, sets flags and rights,
 * and opens an address. The address is pushed last, so that the store is complete by the time
 * anything reacts to it.
 */
import { fixtureProject, fixtureRoot } from '#src/context/fixture-program';
import type { FeatureFlag } from '#src/context/use-local-feature-flags';
import { toLocationRecord } from '#src/model/record-converters';
import type { AccessLevel, Site } from '#src/model/wire-records';
import { getHistory } from '#src/routing/hash-history';
import { setAccessRights } from '#src/store/slices/access-rights';
import { setFlags } from '#src/store/slices/feature-flags';
import { resetLocations, setCurrentLocationId } from '#src/store/slices/locations';
import { openFixturePlant } from '../../fixture-plant';

/**
 * Paths are written as the service sends them, while tests use the ids of the records: `/r/hall`
 * becomes `/r//hall`. Line lies below Hall and so is no direct child of the root.
 */
export const fixtureSites: Site[] = [
  { Path: '/r', DisplayName: 'Mill' },
  {
    Path: '/r/hall',
    DisplayName: 'Hall',
    Address: 'Quay 1',
    Geolocation: { Point: [1, 2] },
    CompanyName: 'Millers',
  },
  { Path: '/r/line', DisplayName: 'Line', ParentId: '/r//hall', HierarchyLevel: 5 },
  { Path: '/r/yard', DisplayName: 'Yard' },
];

/** Starts a test anew at an address, in a project of these sites. */
export function openFixtureSites(
  address: string,
  {
    flags = [] as FeatureFlag[],
    right = 'WRITE' as AccessLevel,
    width = 1440,
    locationId = fixtureRoot.Id,
  } = {},
) {
  const { store, flashes } = openFixturePlant({ width });
  const locations = fixtureSites.map(toLocationRecord);
  store.dispatch(resetLocations({ locations }));
  store.dispatch(setCurrentLocationId({ locationId }));
  store.dispatch(setFlags({ accountId: fixtureProject.kelvraAccountId ?? '', featureFlags: flags }));
  // All locations get the same right, so it doesn't matter to a test which one is current.
  for (const { Id } of locations) {
    store.dispatch(setAccessRights({ currentLocationId: Id, accessRights: { SITE: right } }));
  }
  getHistory().push(address);
  return { store, flashes };
}
