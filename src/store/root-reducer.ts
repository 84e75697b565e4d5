import { combineReducers, type UnknownAction } from '@reduxjs/toolkit';
import { accessRightsSlice } from './slices/access-rights';
import { alertsReducer } from './slices/alerts';
import { apiErrorsSlice } from './slices/api-errors';
import { assetClassAssociationsSlice } from './slices/asset-class-associations';
import { assetClassesSlice } from './slices/asset-classes';
import { assetsSlice } from './slices/assets';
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

/** What belongs to a session or a project goes with it, before any slice sees the action that ends it. */
export function rootReducer(state: Partial<RootState> | undefined, action: UnknownAction): RootState {
  if (state && signOut.match(action)) {
    return reduceSlices(resetOnSessionChange(state, trimUserSettings(state.userSettings)), action);
  }
  if (state && updateUserConfig.match(action)) {
    return reduceSlices(resetOnSessionChange(state, resetUserSettings(state.userSettings)), action);
  }
  return reduceSlices(state, action);
}

/** Slices that are left out start from their initial values. */
function resetOnSessionChange(state: Partial<RootState>, userSettings: UserSettings): Partial<RootState> {
  const { userConfig, projectConfig, view, projects, featureFlags } = state;
  return { userConfig, projectConfig, view, projects, featureFlags, userSettings };
}

/** A guide that was under way can't go on with the next user; one that was dismissed stays away. */
function trimUserSettings({ gettingStartedState, ...settings } = defaultUserSettings): UserSettings {
  return gettingStartedState === 'DISMISSED' ? { ...settings, gettingStartedState } : settings;
}

function resetUserSettings({ gettingStartedState } = defaultUserSettings): UserSettings {
  return trimUserSettings({ ...defaultUserSettings, gettingStartedState });
}
