import { fixtureProject, fixtureRoot } from '../../../context/fixture-program';
import type { FeatureFlag } from '../../../context/use-local-feature-flags';
import { toLocationRecord } from '../../../model/record-converters';
import type { AccessLevel, Site } from '../../../model/wire-records';
import { getHistory } from '../../../routing/hash-history';
import { setAccessRights } from '../../../store/slices/access-rights';
import { setFlags } from '../../../store/slices/feature-flags';
import { resetLocations, setCurrentLocationId } from '../../../store/slices/locations';
import { openFixturePlant } from '../../fixture-plant';

export const hallAddress = { Address: 'Quay 1', Geolocation: { Point: [1, 2] }, CompanyName: 'Millers' };

export const fixtureSites: Site[] = [
  { Path: '/r', DisplayName: 'Mill' },
  { Path: '/r/hall', DisplayName: 'Hall', ...hallAddress },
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
  for (const { Id } of locations) {
    store.dispatch(setAccessRights({ currentLocationId: Id, accessRights: { SITE: right } }));
  }
  getHistory().push(address);
  return { store, flashes };
}
