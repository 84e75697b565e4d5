import { isValidMockProjectCode } from '#src/model/demonstration-code';
import type { UserConfig } from '#src/model/project-identity';
import type { ProjectConfig } from '#src/store/slices/project-config';
import deployment from '../../deployments/local';

export interface PlantOptions {
  projectName: string;
  displayName: string;
  /** Just set up: nothing but its root and its users. */
  isNew?: boolean;
  /** Thousands of assets instead of dozens. */
  isLarge?: boolean;
  /** Its users come from groups of a directory. */
  isGroupBased?: boolean;
  /** Its account hasn't been given the hierarchy of locations: it manages a list of sites. */
  hasSitesOnly?: boolean;
}

export interface SampleProject extends Omit<PlantOptions, 'projectName'> {
  userConfig: UserConfig;
  /** A text is sent as it is. */
  projectConfig?: ProjectConfig | string;
  /** The project's key refuses everyone. */
  isLocked?: boolean;
  /** Encrypts the project's images. */
  customerKeyId?: string;
}

const projectConfig = {
  projectStyle: { id: deployment.partnerProjectStyleId },
  switchToSystemBrowser: false,
};

const projects: [id: string, project: Omit<SampleProject, 'userConfig'>][] = [
  ['norholm-works', { displayName: 'Norholm works', projectConfig }],
  [
    'group-works',
    {
      displayName: 'Works with users from groups',
      projectConfig,
      isGroupBased: true,
      customerKeyId: 'key-of-group-works',
    },
  ],
  ['new-works', { displayName: 'New works', projectConfig, isNew: true }],
  ['site-works', { displayName: 'Works with sites only', projectConfig, hasSitesOnly: true }],
  ['large-works', { displayName: 'Large works', projectConfig, isLarge: true }],
  [
    'system-browser',
    {
      displayName: 'Signs in through the system browser',
      projectConfig: { ...projectConfig, switchToSystemBrowser: true },
    },
  ],
  [
    'other-style',
    {
      displayName: 'Project of another partner',
      projectConfig: { projectStyle: { id: 'another-partner' } },
    },
  ],
  ['no-configuration', { displayName: 'Project without configuration' }],
  [
    'broken-configuration',
    { displayName: 'Project with a broken configuration', projectConfig: '{"project' },
  ],
  ['locked-key', { displayName: 'Project with a locked key', projectConfig, isLocked: true }],
];

/** The projects that sign in through the portal. */
export const sampleProjects: SampleProject[] = projects.map(([id, project]) => ({
  ...project,
  userConfig: {
    // A device keeps the flags by account, and never forgets one.
    kelvraAccountId: project.hasSitesOnly ? '000000000043' : '000000000042',
    projectName: id,
    projectId: id,
    region: deployment.demonstrationRegion,
    stage: 'beta',
  },
}));

/** Every valid code opens a demonstration of its own. */
export function findProject(stage: string, projectId: string, accountId: string): SampleProject | undefined {
  if (stage === 'mock') {
    const isDemonstration = accountId === demonstrationAccountId && isValidMockProjectCode(projectId);
    return isDemonstration ? toDemonstration(projectId) : undefined;
  }
  return sampleProjects.find(
    ({ userConfig }) => userConfig.projectId === projectId && userConfig.kelvraAccountId === accountId,
  );
}

const demonstrationAccountId = '000000000000';

/** Signs in without the portal. */
export function toDemonstration(code = 'SHWPLNT22V'): SampleProject {
  return {
    displayName: 'Demonstration plant',
    projectConfig,
    userConfig: {
      kelvraAccountId: demonstrationAccountId,
      projectName: '00000000000',
      projectId: code,
      region: deployment.demonstrationRegion,
      stage: 'mock',
    },
  };
}
