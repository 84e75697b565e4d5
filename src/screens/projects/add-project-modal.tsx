/*
 * Lets the user save a project by pasting its link. The typed text is the only local state: the
 * parsed configuration, the check against saved projects and the error message are derived from it
 * on each render. Saving is possible only for a readable link whose project isn't saved yet.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { showSuccess } from '#src/store/flash-messages';
import { selectSavedProject } from '#src/store/selectors';
import { addProject } from '#src/store/slices/projects';
import { useAppDispatch, useAppSelector } from '#src/store/store';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { ResponsiveFormField } from '#src/widgets/fields/responsive-form-field';
import { ResponsiveInput } from '#src/widgets/fields/responsive-input';
import { readProjectLink } from './saved-projects';

/**
 * Shown after the domain in the placeholder, as an example of a link's form; it is never parsed.
 */
const sampleQuery =
  'kelvraAccountId=123456789012&projectId=abcdefg&projectName=abcdefg&region=region-1&stage=prod';

export function AddProjectModal({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { domain } = useAppContext().brandConfig;
  const [link, setLink] = useState('');
  const UserConfig = readProjectLink(link, domain);
  const isSaved = useAppSelector((state) => Boolean(UserConfig && selectSavedProject(state, UserConfig)));

  // A readable link gives an error only if its project is saved already. An unreadable one gives
  // the invalid-link text, except that an empty field shows no error, so the dialog doesn't open
  // with one.
  const error = UserConfig
    ? isSaved && t('projects.add_project.already_exists')
    : link && t('projects.add_project.invalid_link');

  function save() {
    if (!UserConfig) return;
    // The link supplies only the configuration, so the name starts out empty.
    dispatch(addProject({ Name: '', UserConfig }));
    onDismiss();
    void showSuccess('projects.add_project.success');
  }

  return (
    <ResponsiveModal
      header={t('projects.add_project.add')}
      noBackground
      cancelText={t('common.cancel')}
      confirmText={t('common.save')}
      confirmDisabled={!UserConfig || isSaved}
      onConfirm={save}
      onDismiss={onDismiss}
    >
      <ResponsiveFormField
        stretch
        label={t('projects.add_project.project_link')}
        description={t('projects.add_project.project_link_description')}
        errorText={error && <span data-cy="project-url-error">{error}</span>}
      >
        <ResponsiveInput
          autoFocus
          inputMode="url"
          disableBrowserAutocorrect
          placeholder={`${domain}?${sampleQuery}`}
          value={link}
          data-cy="project-url-input"
          onChange={({ detail }) => setLink(detail.value)}
        />
      </ResponsiveFormField>
    </ResponsiveModal>
  );
}
