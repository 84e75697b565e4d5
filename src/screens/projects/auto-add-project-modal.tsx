/*
 * Announces a project that is being added and saves it when the dialog closes. Confirming,
 * dismissing and going back all run the same save function, so there is no way to decline here.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { useAllowInAppUpdate } from '#src/context/use-allow-in-app-update';
import type { SavedProject } from '#src/model/project-identity';
import { showSuccess } from '#src/store/flash-messages';
import { addProject } from '#src/store/slices/projects';
import { useAppDispatch } from '#src/store/store';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useCloseOnBack } from '#src/widgets/dialogs/use-close-on-back';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { SpaceBetween } from '#src/widgets/kit-facade';

/**
 * Dialog can be used above its declaration because function declarations are hoisted.
 */
export const AutoAddProjectModal = withSubject('project', Dialog);

/** Tells, it doesn't ask: however it is closed, the project is saved. */
function Dialog({ project, onDismiss }: { project: SavedProject; onDismiss: () => void }) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const brandName = t(useAppContext().brandConfig.brandNameTrl);
  useAllowInAppUpdate(false);
  // Stores the project first, then closes, then shows the message. The message isn't awaited, so
  // closing doesn't depend on it. A new way of closing the dialog must call this too, or the
  // project would be lost.
  const save = () => {
    dispatch(addProject(project));
    onDismiss();
    void showSuccess('projects.add_project.success_with_name', { Project: project.Name });
  };
  useCloseOnBack(save, true);
  return (
    <AppModal
      data-cy="auto-add-project-modal"
      header={t('projects.add_project.added', { Project: project.Name })}
      confirmText={t('projects.add_project.added_button')}
      onConfirm={save}
      onDismiss={save}
    >
      <SpaceBetween size="s">
        <div>{t('projects.add_project.auto_added_description', { brandName })}</div>
        <div>{t('projects.add_project.auto_added_note', { brandName })}</div>
      </SpaceBetween>
    </AppModal>
  );
}
