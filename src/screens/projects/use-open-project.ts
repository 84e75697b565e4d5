import { useState } from 'react';
import { useAppContext } from '#src/context/app-context';
import type { UserConfig } from '#src/model/project-identity';
import { isPhoneShell } from '#src/platform/phone-shell';
import { getHistory } from '#src/routing/hash-history';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useHashModal } from '#src/widgets/dialogs/use-hash-modal';
import type { ListedProject } from './saved-projects';

/** Ends the session and begins the sign-in to another project, all within this page. */
export type SwitchProject = (userConfig: UserConfig) => Promise<void>;

/** Leads into a project; into another one than the current only after the user has heard what that means. */
export function useOpenProject(switchProject: SwitchProject) {
  const { hideProjectInfo } = useAppContext().preferences;
  const [target, setTarget] = useState<ListedProject>();
  const [isSwitching, setSwitching] = useState(false);

  function enter({ address, UserConfig }: ListedProject) {
    if (!isPhoneShell()) return window.location.assign(address);
    // In poor reception the end of the old session takes its time, and a second tap would switch twice.
    setSwitching(true);
    switchProject(UserConfig).finally(() => setSwitching(false));
  }

  const { showModal, modal } = useHashModal({
    modalDefinition: modalDefinitions.projectNavigationInfo,
    props: { setSwitchProjectConfirmed: (isConfirmed) => isConfirmed && target && enter(target) },
  });

  const openProject = useEventCallback((project: ListedProject) => {
    if (project.address === '/') return getHistory().push('/');
    if (hideProjectInfo) return enter(project);
    setTarget(project);
    showModal();
  });
  return { openProject, isSwitching, infoModal: target && modal };
}
