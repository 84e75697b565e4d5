import { isSameUserConfig, type SavedProject } from '#src/model/project-identity';
import type { LocationRecord, SensorRecord } from '#src/model/records';
import type { RootState } from './root-reducer';

// What more than one screen derives from the store, so that all give the same answer.

/** The location that the screens work in. */
export function selectCurrentLocation({ locations }: RootState): LocationRecord | undefined {
  return locations.locationsById[locations.currentLocationId ?? ''];
}

/** Names the signed-in user and the project, once the service has told who it is. */
export function selectPerson({ identity, userConfig }: Partial<RootState>): string | undefined {
  if (!identity?.sessionToken || !identity.user?.Name) return undefined;
  return JSON.stringify([identity.user.Name, userConfig]);
}

/** Whether the user waits for a request. */
export function selectIsBusy({ loading }: RootState): boolean {
  return loading > 0;
}

/** Always the same list, so that a view without sensors renders only once. */
const noSensors: SensorRecord[] = [];

export function selectPositionSensors({ sensors }: RootState, positionId: string): SensorRecord[] {
  return sensors[positionId] ?? noSensors;
}

/** The device's entry for a project, by default for the one that it is set up for. */
export function selectSavedProject(
  state: RootState,
  userConfig = state.userConfig,
): SavedProject | undefined {
  return state.projects.find(({ UserConfig }) => isSameUserConfig(UserConfig, userConfig));
}
