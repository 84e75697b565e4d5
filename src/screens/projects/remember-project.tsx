/*
 * Ties the session to the device's list of projects. Name, account and configuration are gathered
 * from the store into one entry, which stays undefined until there is a name and a valid
 * configuration. Each new entry is dispatched as an update, and the dialog for adding it is
 * rendered only while the list lacks the project.
 */
import { useEffect, useMemo } from 'react';
import { isValidUserConfig, type SavedProject } from '#src/model/project-identity';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { selectSavedProject } from '#src/store/selectors';
import { updateProject } from '#src/store/slices/projects';
import { useAppDispatch, useAppSelector } from '#src/store/store';
import { useHashModal } from '#src/widgets/dialogs/use-hash-modal';

/** Keeps the signed-in project's entry in the device's list fresh, or has it added. */
export function RememberProject() {
  const dispatch = useAppDispatch();
  const Name = useAppSelector(({ project }) => project?.DisplayName);
  const Account = useAppSelector(({ identity }) => identity.user?.Name);
  const UserConfig = useAppSelector(({ userConfig }) => userConfig);
  const isSaved = useAppSelector((state) => Boolean(selectSavedProject(state)));

  // The memo also fixes the time of access. Without it every render would make a new entry, and
  // the effect below would dispatch each time.
  const project = useMemo<SavedProject | undefined>(
    () =>
      Name && isValidUserConfig(UserConfig)
        ? { Account, Name, UserConfig, LastAccessed: Date.now() }
        : undefined,
    [Account, Name, UserConfig],
  );
  useEffect(() => {
    if (project) dispatch(updateProject(project));
  }, [project, dispatch]);

  const { modal } = useHashModal({
    modalDefinition: modalDefinitions.autoAddProject,
    props: { project },
    overrideShow: true,
  });
  return project && !isSaved && modal;
}
