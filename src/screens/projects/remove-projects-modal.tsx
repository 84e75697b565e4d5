/*
 * Asks for a typed word before it takes projects off the device's list. The field reports whether
 * the word matches, which alone enables the confirm button; confirming dispatches one removal per
 * project, clears the hash, closes the dialog and reports success. One project is called by its
 * name, several by a common phrase.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { TranslatedText } from '#src/i18n/translated-text';
import type { SavedProject } from '#src/model/project-identity';
import { isPhoneShell } from '#src/platform/phone-shell';
import { showSuccess } from '#src/store/flash-messages';
import { removeProject } from '#src/store/slices/projects';
import { useAppDispatch } from '#src/store/store';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { dropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { ConfirmationWordField } from '#src/widgets/fields/confirmation-word-field';
import { Alert, SpaceBetween } from '#src/widgets/kit-facade';
import styles from './projects.module.css';

/** Only this device forgets them. */
export function RemoveProjectsModal({
  projects,
  onDismiss,
}: {
  projects: SavedProject[];
  onDismiss: () => void;
}) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  // Follows the field below, capitals included: where the word is "remove", typing "Remove" leaves
  // this false.
  const [isConfirmed, setConfirmed] = useState(false);
  // Set only for exactly one project. An entry saved without a name falls back to its
  // configuration: a Name of '' with the projectName "forge" gives "forge".
  const [only] = projects.length === 1 ? projects : [];
  const Project = only ? only.Name || only.UserConfig.projectName : t('projects.multiple');
  const title = isPhoneShell()
    ? 'projects.remove_project.project_remove_title_mobile'
    : 'projects.remove_project.project_remove_title';

  // The message can still name the project after it has left the store, because Project was worked
  // out during the render.
  function remove() {
    for (const project of projects) dispatch(removeProject(project));
    dropFragment();
    onDismiss();
    void showSuccess('projects.remove_project.success', { Project });
  }

  return (
    <AppModal
      header={t(title, { Project })}
      cancelText={t('common.cancel')}
      confirmText={t('common.remove')}
      confirmDisabled={!isConfirmed}
      onConfirm={remove}
      onDismiss={onDismiss}
    >
      <SpaceBetween size="xs">
        <div>{t('projects.remove_project.project_remove_description', { Project })}</div>
        <Alert type="info">{t('projects.remove_project.project_remove_note')}</Alert>
      </SpaceBetween>
      <hr className={styles.divider} />
      <ConfirmationWordField
        word={t('projects.remove_project.placeholder')}
        comparison="exactCase"
        label={
          <TranslatedText
            i18nKey="projects.remove_project.project_remove_confirm"
            components={{ b: <b /> }}
          />
        }
        data-cy="project-remove-confirmation-input"
        onMatchChange={setConfirmed}
      />
    </AppModal>
  );
}
