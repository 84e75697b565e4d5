/*
 * Runs actions through the root reducer to check what outlives a session, how the session number
 * moves and which created assets reach the list on screen. The tests share two states that are
 * built when the module loads: a filled one, and a fresh one to compare with. Expected states are
 * put together from parts of both, so a slice that isn't named as kept must be back at its initial
 * value.
 */
import { describe, expect, it } from 'vitest';
import type { UserConfig } from '#src/model/project-identity';
import { type RootState, rootReducer } from './root-reducer';
import { currentSession, watchSession } from './session';
import { createAsset } from './slices/assets';
import { addFlags } from './slices/feature-flags';
import { signOut, updateAuthIdentity } from './slices/identity';
import { setLoading } from './slices/loading';
import { insertOrUpdateLocation, resetLocations, setCurrentLocationId } from './slices/locations';
import { addProject } from './slices/projects';
import { updateUserConfig } from './slices/user-config';
import { setBulkUserSettings, setGettingStartedState } from './slices/user-settings';
import { setOrientation } from './slices/view';

const mill: UserConfig = {
  kelvraAccountId: '1',
  projectName: 'm',
  projectId: 'p',
  region: 'r',
  stage: 'mock',
};
const quarry = { ...mill, projectId: 'q' };

/**
 * Applies the actions in turn. The state is handed over even when it is undefined, since without a
 * start value the first action would be taken for the state. With neither state nor actions, an
 * action that no slice knows brings out the initial values.
 */
function reduce(state: RootState | undefined, ...actions: Parameters<typeof rootReducer>[1][]) {
  return actions.reduce<RootState | undefined>(rootReducer, state) ?? rootReducer(undefined, { type: '' });
}

const root = { Id: '//r', ParentId: '', HierarchyLevel: 0, DisplayName: 'Mill' } as const;
/**
 * The config comes first because setting it ends a session: further down, it would take away the
 * identity, the locations and the loading count again.
 */
const signedIn = reduce(
  undefined,
  updateUserConfig(mill),
  updateAuthIdentity({ sessionToken: 'secret' }),
  addProject({ Name: 'Mill', UserConfig: mill }),
  addFlags({ accountId: '1', featureFlags: ['assetSearch'] }),
  setOrientation('portrait-primary'),
  resetLocations({ locations: [root] }),
  insertOrUpdateLocation({ location: { ...root, Id: '/r//s', ParentId: '//r' } }),
  setBulkUserSettings({ language: 'de', gettingStartedState: 'EXECUTE_STEP1' }),
  setLoading(true),
);
const fresh = reduce(undefined);

describe('the end of a session', () => {
  const kept = { projects: signedIn.projects, featureFlags: signedIn.featureFlags, view: signedIn.view };

  // Only a sign-out keeps the language. The guide's step, EXECUTE_STEP1, is lost in each case.
  // Without a payload the config stays as it was, yet the session ends all the same.
  it.each([
    ['a sign-out', signOut(), mill, { language: 'de' }],
    ['a switch of project', updateUserConfig(quarry), quarry, {}],
    ['a switch to the same project', updateUserConfig(), mill, {}],
  ])('by %s keeps what belongs to the device', (_, action, userConfig, settings) => {
    const userSettings = { ...fresh.userSettings, ...settings };
    expect(reduce(signedIn, action)).toEqual({ ...fresh, ...kept, userConfig, userSettings });
  });

  it.each([signOut(), updateUserConfig(quarry)])('leaves a dismissed guide dismissed: $type', (action) => {
    const { userSettings } = reduce(signedIn, setGettingStartedState('DISMISSED'), action);
    expect(userSettings.gettingStartedState).toBe('DISMISSED');
  });

  // Drives the middleware by hand. The session number lives in its module and outlasts a test, so
  // it is compared with its former value and not with a fixed one.
  it('can be told by what was started before it', () => {
    const dispatch = watchSession({ dispatch: (action) => action, getState: () => signedIn })(() => {});
    const session = currentSession();
    dispatch(updateAuthIdentity({ sessionToken: 'renewed' }));
    expect(currentSession()).toBe(session);
    for (const action of [signOut(), updateUserConfig(quarry)]) {
      const before = currentSession();
      dispatch(action);
      expect(currentSession()).not.toBe(before);
    }
  });
});

// The locations form a chain, //r above /r//s above /r//t, and the middle one is current. An asset
// in it or below it is listed; one directly in //r is not.
it.each([
  { ParentId: '//r', listed: 0 },
  { ParentId: '/r//s', listed: 1 },
  { ParentId: '/r//t', listed: 1 },
])(
  'an asset that was added to $ParentId joins $listed lists of a location above it',
  ({ ParentId, listed }) => {
    const asset = { Id: 'a', ParentId, HierarchyLevel: 1 } as const;
    const state = reduce(
      signedIn,
      insertOrUpdateLocation({ location: { ...root, Id: '/r//t', ParentId: '/r//s' } }),
      setCurrentLocationId({ locationId: '/r//s' }),
      createAsset({ asset }),
    );
    expect(state.assets.currentAssetList).toHaveLength(listed);
  },
);
