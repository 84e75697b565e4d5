/*
 * Supplies tests with a store, the providers and a signed-in project to render components in. The
 * store is created once per module load and shared by the components and the sign-in function, so
 * what a test dispatches stays until something resets it. Call the sign-in function before
 * rendering if the component needs a project or a location.
 */
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { buildSettings } from '#src/model/build-settings';
import type { UserConfig } from '#src/model/project-identity';
import type { LocationRecord } from '#src/model/records';
import { updateAuthIdentity } from '#src/store/slices/identity';
import { resetLocations, setCurrentLocationId } from '#src/store/slices/locations';
import { updateUserConfig } from '#src/store/slices/user-config';
import { getStore } from '#src/store/store';
import { AppContextProvider } from './app-context';
import { PlaceKeeper } from './place/place-keeper';

const store = await getStore();

export const fixtureProject: UserConfig = {
  kelvraAccountId: '000000000000',
  projectName: 'mill',
  projectId: 'p-1',
  region: buildSettings.demonstrationRegion,
  stage: 'mock',
};

const level = { HierarchyLevel: 4, DisplayName: 'Hall' } as const;
export const fixtureRoot: LocationRecord = {
  Id: '//r',
  ParentId: '',
  HierarchyLevel: 0,
  DisplayName: 'Mill',
};
/**
 * Its ParentId must equal the Id of the root, or the two would not form a tree.
 */
export const fixtureHall: LocationRecord = { Id: '/r//hall', ParentId: '//r', ...level };

/** What a component of the signed-in program finds around it. */
export function FixtureProgram({ children }: { children: ReactNode }) {
  // PlaceKeeper needs to be inside the providers and stands beside the children, so it runs
  // whatever a test renders.
  return (
    <FixtureProviders>
      <PlaceKeeper />
      {children}
    </FixtureProviders>
  );
}

/** What the signed-in frame itself finds around it. */
export function FixtureProviders({ children }: { children: ReactNode }) {
  return (
    <Provider store={store}>
      <AppContextProvider>{children}</AppContextProvider>
    </Provider>
  );
}

/** Starts a test anew: signed in to a project of two locations, in the lower one. */
export function signInToFixture() {
  store.dispatch(updateUserConfig(fixtureProject));
  store.dispatch(updateAuthIdentity({ sessionToken: 'token' }));
  // The list is set before one of its members is made the current location.
  store.dispatch(resetLocations({ locations: [fixtureRoot, fixtureHall] }));
  store.dispatch(setCurrentLocationId({ locationId: fixtureHall.Id }));
  return store;
}
