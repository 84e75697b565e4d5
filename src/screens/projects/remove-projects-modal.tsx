import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { TranslatedText } from '../../i18n/translated-text';
import type { SavedProject } from '../../model/project-identity';
import { isPhoneShell } from '../../platform/phone-shell';
import { showSuccess } from '../../store/flash-messages';
import { removeProject } from '../../store/slices/projects';
import { useAppDispatch } from '../../store/store';
import { AppModal } from '../../widgets/dialogs/app-modal';
import { ConfirmationWordField } from '../../widgets/fields/confirmation-word-field';
import { Alert, SpaceBetween } from '../../widgets/kit-facade';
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
  const [isConfirmed, setConfirmed] = useState(false);
  const [only] = projects.length === 1 ? projects : [];
  const Project = only ? only.Name || only.UserConfig.projectName : t('projects.multiple');
  const title = isPhoneShell()
    ? 'projects.remove_project.project_remove_title_mobile'
    : 'projects.remove_project.project_remove_title';

  function remove() {
    for (const project of projects) dispatch(removeProject(project));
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
