import { buildSettings, webAppBaseUrl } from './build-settings';
import type { Stage } from './enumerations';

/** Names the project that the program signs in to. */
export interface UserConfig {
  kelvraAccountId: string;
  projectName: string;
  projectId: string;
  region: string;
  stage: Stage;
}

/** What a link or an older version left: not yet known to name a project. */
export type UserConfigCandidate = Partial<Record<keyof UserConfig, string>>;

/** A project that this device remembers. */
export interface SavedProject {
  /** Name of the user who signed in; absent for a project added by hand. */
  Account?: string;
  /** Empty for a project added by hand until its first sign-in. */
  Name: string;
  UserConfig: UserConfig;
  /** Time of the last sign-in. */
  LastAccessed?: number;
}

const userConfigKeys = ['kelvraAccountId', 'projectName', 'projectId', 'region', 'stage'] as const;

export function isSameUserConfig(first: UserConfigCandidate, second: UserConfigCandidate): boolean {
  return userConfigKeys.every((key) => first[key] === second[key]);
}

export function isValidUserConfig(config: UserConfigCandidate): config is UserConfig {
  if (!userConfigKeys.every((key) => config[key] && typeof config[key] === 'string')) return false;
  const stages = Object.entries(buildSettings.stageEndpointTable);
  const endpoints = stages.find(([stage]) => stage === config.stage)?.[1];
  return Object.keys(endpoints?.regions ?? {}).some((region) => region === config.region);
}

/** Reads the query of a page's address or of a link into the app; keys that it lacks are left out. */
export function parseUserConfig(query: string): UserConfigCandidate {
  const parameters = new URLSearchParams(query);
  return Object.fromEntries(
    userConfigKeys.flatMap((key) => {
      const value = parameters.get(key);
      return value === null ? [] : [[key, value]];
    }),
  );
}

/** The link that an invitation carries. */
export function buildProjectLink(config: UserConfig): string {
  const { kelvraAccountId, projectId, projectName, region, stage } = config;
  return `${webAppBaseUrl}?kelvraAccountId=${kelvraAccountId}&projectId=${projectId}&projectName=${projectName}&region=${region}&stage=${stage}`;
}

/** Where a saved project opens: in this page when it is the signed-in one, else by its own link. */
export function projectUrl({
  savedUserConfig,
  projectUserConfig,
  brandConfig,
}: {
  savedUserConfig: UserConfigCandidate;
  projectUserConfig: UserConfig;
  brandConfig: { domain: string };
}): string {
  if (isSameUserConfig(savedUserConfig, projectUserConfig)) return '/';
  const url = new URL(brandConfig.domain);
  for (const key of userConfigKeys) url.searchParams.append(key, projectUserConfig[key]);
  return url.href;
}
