/*
 * Asks what to do with unsaved settings, in two situations. Where a form is still there, the
 * question guards its pending draft and either answer settles the draft before the owner is told.
 * Where the form has gone, a plain dialog makes a draft of its own and offers to save what was
 * left behind.
 */
import { useTranslation } from 'react-i18next';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { ExitPrompt } from '#src/widgets/dialogs/exit-prompt';
import { useCloseOnBack } from '#src/widgets/dialogs/use-close-on-back';
import { type SettingsDraft, useSettingsDraft } from './use-settings-draft';

interface SettingsExitPromptProps {
  draft: SettingsDraft;
  showPrompt: boolean;
  /**
   * The owner holds this state, so it can also raise the question itself, as the phone's dialog
   * does when it is closed.
   */
  setShowPrompt: (isShown: boolean) => void;
  /**
   * Set by the phone's dialog, under which the page may change without a question.
   */
  allowNavigation?: boolean;
  /** The changes have been saved or given up. */
  onDecided?: () => void;
}

export function SettingsExitPrompt({ draft, onDecided, ...props }: SettingsExitPromptProps) {
  const { t } = useTranslation();
  // The draft is settled first, because onDecided may take the form away. Both answers return
  // true, so saving and discarding lead on alike.
  const leaveAfter = (settle: () => void) => () => {
    settle();
    onDecided?.();
    return true;
  };
  return (
    <ExitPrompt
      {...props}
      when={draft.isPending}
      data-cy="settings-exit-prompt"
      title={t('settings.exit_prompt.title')}
      description={t('settings.exit_prompt.description')}
      confirmText={t('common.save')}
      cancelText={t('settings.exit_prompt.continue_without_save')}
      reloadText={t('settings.reload_prompt')}
      onConfirm={leaveAfter(draft.save)}
      onCancel={leaveAfter(draft.discard)}
    />
  );
}

/** The same question, where there is no form left to stay in. */
export function AbandonedSettingsPrompt({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useTranslation();
  // A fresh draft is enough here, since the choices are kept in chosenSettings and outlive their
  // form.
  const { save } = useSettingsDraft();
  useCloseOnBack(onDismiss, true);
  return (
    <AppModal
      data-cy="settings-exit-prompt"
      header={t('settings.exit_prompt.title')}
      confirmText={t('common.save')}
      cancelText={t('settings.exit_prompt.continue_without_save')}
      onConfirm={save}
      onCancel={onDismiss}
      // The click that brings the window back to the front is no answer.
      onDismiss={({ detail }) => detail.reason !== 'overlay' && onDismiss()}
    >
      {t('settings.exit_prompt.description')}
    </AppModal>
  );
}
