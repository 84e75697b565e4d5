import type { consoleNames } from './settings';

/** Whose session of the console the page runs in. */
export interface ConsoleSessionData {
  accountId?: string;
  /** The resource name of the user or role. */
  sessionQRID?: string;
  sessionId?: string;
  /** Tells the sessions of one browser apart, where it may hold several. */
  sessionDifferentiator?: string;
  /** Proves the session to the console's services. */
  identityToken?: string;
  accountAlias?: string;
  displayName?: string;
  infrastructureRegion?: string;
  vpc?: { vpcId?: string; vpceId?: string };
  [consoleNames.multiSessionFlag]?: boolean;
}

const requiredMembers = [
  'sessionQRID',
  'identityToken',
  'accountId',
  'infrastructureRegion',
  'sessionDifferentiator',
] as const;

export function isValidSessionData(data: ConsoleSessionData): boolean {
  return findMissingMembers(data).length === 0;
}

/** Throws with the names of the members that a complete record would have. */
export function validateSessionData(data: ConsoleSessionData): true {
  const missingFieldsInSessionData = findMissingMembers(data);
  if (missingFieldsInSessionData.length === 0) return true;
  throw new Error(JSON.stringify({ missingFieldsInSessionData }));
}

function findMissingMembers(data: ConsoleSessionData) {
  return requiredMembers.filter((name) => !data[name]);
}
