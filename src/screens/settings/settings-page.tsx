/*
 * Shows the settings as a page with cancel and save in its header. Buttons, form and exit prompt
 * work on one draft, and both buttons are disabled while nothing is pending. Cancel gives up the
 * choices but stays on the page.
 */
import { clsx } from 'clsx';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useIsMobile } from '#src/store/use-is-mobile';
import { AppButton } from '#src/widgets/buttons/app-button';
import { Header } from '#src/widgets/kit-facade';
import styles from './settings.module.css';
import { SettingsExitPrompt } from './settings-exit-prompt';
import { SettingsForm } from './settings-form';
import { useSettingsDraft } from './use-settings-draft';

/** A phone's menu opens a dialog instead, but a link or a shrinking window leads a phone here too. */
export function SettingsPage() {
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  const draft = useSettingsDraft();
  // Nothing on this page raises the prompt directly; the state is handed to the prompt, which does
  // so when the user tries to leave with changes pending. As allowNavigation is not given, a
  // change of page counts as leaving too.
  const [showPrompt, setShowPrompt] = useState(false);
  return (
    <div className={clsx(styles.stack, isMobile && styles.sheet)}>
      <Header
        variant="h1"
        data-cy="settings-header"
        actions={
          <div className={styles.buttons}>
            <AppButton variant="link" disabled={!draft.isPending} onClick={draft.discard}>
              {t('common.cancel')}
            </AppButton>
            <AppButton
              variant="primary"
              disabled={!draft.isPending}
              loading={draft.isSaving}
              data-cy="save-settings-btn"
              onClick={draft.save}
            >
              {t('common.save')}
            </AppButton>
          </div>
        }
      >
        {t('settings.title')}
      </Header>
      <SettingsForm draft={draft} />
      <SettingsExitPrompt draft={draft} showPrompt={showPrompt} setShowPrompt={setShowPrompt} />
    </div>
  );
}
