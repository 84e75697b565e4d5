import type { UserConfig } from '#src/model/project-identity';
import type { ServiceReply } from '#src/model/wire-operations';
import { readStoredRecord } from '#src/shared/web-storage';
import type { ProjectConfig } from '#src/store/slices/project-config';

/** "Redirecting": the user is at the portal. "Initial": nothing is under way, or somebody is signed in. */
export type FederationState = 'Initial' | 'Redirecting' | 'Error';

/** What the end of a sign-in needs of its start. */
export interface FederationData {
  userConfig: UserConfig;
  data: ServiceReply<'StartSSOFederation'>;
}

// A browser leaves the program for the portal: what the tab keeps here lets the sign-in go on at the return.

export function readFederationState(): FederationState {
  return sessionStorage.getItem('federationState') === 'Redirecting' ? 'Redirecting' : 'Initial';
}

export function writeFederationState(state: FederationState) {
  sessionStorage.setItem('federationState', state);
}

export function readFederationData(): Partial<FederationData> {
  return readStoredRecord('sessionStorage', 'federationData');
}

export function writeFederationData(data: FederationData) {
  sessionStorage.setItem('federationData', JSON.stringify(data));
}

export function readStoredProjectConfig(): ProjectConfig | null {
  const stored = readStoredRecord('sessionStorage', 'projectConfig');
  return Object.keys(stored).length > 0 ? stored : null;
}

export function writeStoredProjectConfig(projectConfig: ProjectConfig | null) {
  sessionStorage.setItem('projectConfig', JSON.stringify(projectConfig));
}

/** Milliseconds since the epoch; not a number when this tab has started no sign-in. */
export function readSignInStarted(): number {
  return Number.parseInt(sessionStorage.getItem('signInStarted') ?? '', 10);
}

export function writeSignInStarted() {
  sessionStorage.setItem('signInStarted', String(Date.now()));
}
