import { buildProjectLink, isSameUserConfig, type SavedProject } from '#src/model/project-identity';
import type { RootState } from './root-reducer';

/**
 * The state to save. Another tab may have changed settings and projects in the storage meanwhile: those stay, but
 * for what has changed here since this tab last wrote.
 */
export function mergeSaved(
  state: RootState,
  written: Partial<RootState>,
  saved: Partial<RootState>,
): Partial<RootState> {
  // An empty identity says that a session has ended, so it only takes the place of another one or of its project.
  const hasIdentity =
    state.identity.sessionToken ||
    saved.identity ||
    (saved.userConfig && !isSameUserConfig(saved.userConfig, state.userConfig));
  const own = { ...state, identity: hasIdentity ? state.identity : undefined };
  if (!written.userSettings || !saved.userSettings || !written.projects || !saved.projects) return own;
  const projects = mergeEntries(byLink(own.projects), byLink(written.projects), byLink(saved.projects));
  return {
    ...own,
    userSettings: mergeEntries(own.userSettings, written.userSettings, saved.userSettings),
    projects: Object.values(projects),
  };
}

function byLink(projects: SavedProject[]): Record<string, SavedProject> {
  return Object.fromEntries(projects.map((project) => [buildProjectLink(project.UserConfig), project]));
}

function mergeEntries<Entries extends object>(own: Entries, written: Entries, saved: Entries): Entries {
  const names = Object.keys({ ...own, ...saved }) as (keyof Entries)[];
  const entries = names.map((name) => [name, (own[name] === written[name] ? saved : own)[name]] as const);
  return Object.fromEntries(entries.filter(([, value]) => value !== undefined)) as Entries;
}
