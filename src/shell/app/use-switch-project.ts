import { useConfigureProject } from '#src/context/use-configure-project';
import type { UserConfig } from '#src/model/project-identity';
import { getHistory } from '#src/routing/hash-history';
import { revokeSession } from '../sign-in/revoke-session';
import { signInContext } from '../sign-in/sign-in-context';

/** How the phone app, which can't load another address, gets into another project. */
export function useSwitchProject() {
  const configureProject = useConfigureProject();
  return async (userConfig: UserConfig, reason: 'link' | 'project_switch' = 'project_switch') => {
    await revokeSession();
    signInContext.reason = reason;
    configureProject(userConfig);
    getHistory().push('/');
  };
}
