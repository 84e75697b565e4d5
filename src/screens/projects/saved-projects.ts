import {
  isValidUserConfig,
  parseUserConfig,
  type SavedProject,
  type UserConfig,
} from '#src/model/project-identity';

/** A saved project with the address that opens it. */
export interface ListedProject extends SavedProject {
  address: string;
}

/** Those that were never opened come last. */
export function sortByLastAccess<Project extends SavedProject>(projects: readonly Project[]): Project[] {
  return [...projects].sort((a, b) => (b.LastAccessed ?? 0) - (a.LastAccessed ?? 0));
}

/** A project tells its name only to who has signed in. */
export function projectLabel({ Name, address }: ListedProject): string {
  return Name || address;
}

export function matchesName({ Name }: SavedProject, searchText: string): boolean {
  return Name.toLowerCase().includes(searchText.toLowerCase());
}

/** The project that an invitation's link names, if it is a link to this brand's program. */
export function readProjectLink(link: string, domain: string): UserConfig | undefined {
  const [base, query, ...rest] = link.trim().split('?');
  if (base !== domain || query === undefined || rest.length > 0) return undefined;
  // A link copied from the browser's address bar ends with the page that was open.
  const userConfig = parseUserConfig(query.replace(/#.*/s, ''));
  return isValidUserConfig(userConfig) ? userConfig : undefined;
}
