/*
 * Combines the slices into one state and adds the steps that concern several of them. An action
 * that ends or replaces the session first cuts the state down, then the slices reduce what is left
 * and fill the gaps with their initial values. Last, the polled slices that changed are compared
 * with their former content. The cut has to come before the slices, since a slice sees only its
 * own part and couldn't tell what to drop elsewhere.
 */
import { combineReducers, type UnknownAction } from '@reduxjs/toolkit';
import { ancestorLocationIds } from '#src/model/location-tree';
import { isRecord } from '#src/shared/is-record';
import { keepEqual } from '#src/shared/keep-equal';
import { adoptSession } from './session';
import { accessRightsSlice } from './slices/access-rights';
import { alertsReducer } from './slices/alerts';
import { apiErrorsSlice } from './slices/api-errors';
import { assetClassAssociationsSlice } from './slices/asset-class-associations';
import { assetClassesSlice } from './slices/asset-classes';
import { assetsSlice, createAsset } from './slices/assets';
import { featureFlagsSlice } from './slices/feature-flags';
import { gatewaysSlice } from './slices/gateways';
import { identitySlice, signOut } from './slices/identity';
import { loadingSlice } from './slices/loading';
import { locationsSlice } from './slices/locations';
import { notificationsSlice } from './slices/notifications';
import { policiesSlice } from './slices/policies';
import { projectSlice } from './slices/project';
import { projectConfigSlice } from './slices/project-config';
import { projectsSlice } from './slices/projects';
import { rolesSlice } from './slices/roles';
import { sensorsSlice } from './slices/sensors';
import { updateUserConfig, userConfigSlice } from './slices/user-config';
import { defaultUserSettings, type UserSettings, userSettingsSlice } from './slices/user-settings';
import { usersSlice } from './slices/users';
import { viewSlice } from './slices/view';

/**
 * These keys name the parts of the state. The type checker finds a stale name in polledSlices, but
 * savedShapes accepts any string as a key, so a rename has to be carried over there by hand.
 */
const reduceSlices = combineReducers({
  accessRights: accessRightsSlice.reducer,
  alerts: alertsReducer,
  apiErrors: apiErrorsSlice.reducer,
  assetClassAssociations: assetClassAssociationsSlice.reducer,
  assetClasses: assetClassesSlice.reducer,
  assets: assetsSlice.reducer,
  featureFlags: featureFlagsSlice.reducer,
  gateways: gatewaysSlice.reducer,
  identity: identitySlice.reducer,
  loading: loadingSlice.reducer,
  locations: locationsSlice.reducer,
  notifications: notificationsSlice.reducer,
  policies: policiesSlice.reducer,
  project: projectSlice.reducer,
  projectConfig: projectConfigSlice.reducer,
  projects: projectsSlice.reducer,
  roles: rolesSlice.reducer,
  sensors: sensorsSlice.reducer,
  userConfig: userConfigSlice.reducer,
  userSettings: userSettingsSlice.reducer,
  users: usersSlice.reducer,
  view: viewSlice.reducer,
});

export type RootState = ReturnType<typeof reduceSlices>;

/**
 * Without a state, the slices supply their initial values and there is nothing to compare with.
 */
export function rootReducer(state: Partial<RootState> | undefined, action: UnknownAction): RootState {
  const former = state && resetOnSessionChange(state, action);
  // The action is replaced for all slices, not just for the assets, so none of them reacts to an
  // asset that was created elsewhere.
  const next = reduceSlices(former, isCreatedElsewhere(former, action) ? { type: 'ignored' } : action);
  // Compares with the state after the cut: a slice that has just been dropped is undefined there,
  // so its old content can't come back.
  return former ? keepEqualRecords(former, next) : next;
}

/** The list holds what is in the current location. Who has gone to another one may still get an answer here. */
function isCreatedElsewhere(state: Partial<RootState> | undefined, action: UnknownAction): boolean {
  // After the end of a session the locations are missing from the state, hence the fallbacks.
  const { currentLocationId, locationsById = {} } = state?.locations ?? {};
  // Without a current location there is nothing to measure against, and the asset goes through.
  if (!createAsset.match(action) || !currentLocationId) return false;
  const { ParentId } = action.payload.asset;
  return (
    ParentId !== currentLocationId && !ancestorLocationIds(ParentId, locationsById).has(currentLocationId)
  );
}

/**
 * Slices that aren't named here go out just as their reducers return them, without the cost of a
 * comparison.
 */
const polledSlices = [
  'accessRights',
  'assetClassAssociations',
  'assetClasses',
  'assets',
  'featureFlags',
  'gateways',
  'identity',
  'locations',
  'notifications',
  'policies',
  'project',
  'roles',
  'sensors',
  'users',
] as const satisfies (keyof RootState)[];

/** A poll that brings nothing new renders nothing and saves nothing; one that does, only what shows the news. */
function keepEqualRecords(former: Partial<RootState>, next: RootState): RootState {
  // A slice that its reducer left alone is still the same object, so the costlier comparison is
  // spent only on those that were replaced.
  const changed = polledSlices.filter((name) => next[name] !== former[name]);
  if (changed.length === 0) return next;
  return {
    ...next,
    ...Object.fromEntries(changed.map((name) => [name, keepEqual(former[name], next[name], idOf)])),
  };
}

/**
 * The key by which entries of the old and the new content are matched. The order counts: an entry
 * that carries several of these ids goes by the first that is neither null nor undefined. Whatever
 * isn't a record has no id.
 */
function idOf(entry: unknown): unknown {
  return isRecord(entry)
    ? (entry.Id ?? entry.PhysicalId ?? entry.AssetClassId ?? entry.PositionId)
    : undefined;
}

/** What belongs to a session or a project ends with it, before any slice sees the action that ends it. */
function resetOnSessionChange(state: Partial<RootState>, action: UnknownAction): Partial<RootState> {
  // The view comes after the payload, so this tab keeps its own even if the other tab sent one.
  if (adoptSession.match(action)) return { ...action.payload, view: state.view };
  const isProjectSwitch = updateUserConfig.match(action);
  if (!isProjectSwitch && !signOut.match(action)) return state;
  // The config stays even on a switch: its slice handles the same action next, and keeps the
  // former value when the action brings none.
  const { userConfig, projectConfig, view, projects, featureFlags } = state;
  const userSettings = trimUserSettings(state.userSettings, isProjectSwitch);
  return { userConfig, projectConfig, view, projects, featureFlags, userSettings };
}

/** A getting-started guide that is under way ends too; one that was dismissed stays away. */
function trimUserSettings(settings = defaultUserSettings, isProjectSwitch: boolean): UserSettings {
  const { gettingStartedState, ...others } = settings;
  // A switch returns to the default settings, while a sign-out keeps the rest, such as the
  // language.
  const kept = isProjectSwitch ? defaultUserSettings : others;
  return gettingStartedState === 'DISMISSED' ? { ...kept, gettingStartedState } : kept;
}
