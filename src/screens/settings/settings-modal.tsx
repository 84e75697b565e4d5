/*
 * Shows the settings form in a dialog with its own save button. Form, button and exit prompt share
 * one draft, and every way of closing passes through close, which asks first if changes are
 * pending.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { useCloseOnBack } from '#src/widgets/dialogs/use-close-on-back';
import { SettingsExitPrompt } from './settings-exit-prompt';
import { SettingsForm } from './settings-form';
import { useSettingsDraft } from './use-settings-draft';

/** The settings of a phone, above whatever page is open. */
export function SettingsModal({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useTranslation();
  const draft = useSettingsDraft();
  const [showPrompt, setShowPrompt] = useState(false);
  // With changes pending this only raises the prompt. The dialog is dismissed once the prompt
  // reports a decision, so closing the prompt without an answer leaves the form open.
  const close = () => (draft.isPending ? setShowPrompt(true) : onDismiss());
  useCloseOnBack(close);
  return (
    <>
      <ResponsiveModal
        header={t('settings.title')}
        cancelText={t('common.back')}
        confirmText={t('common.save')}
        confirmDisabled={!draft.isPending}
        confirmLoading={draft.isSaving}
        onConfirm={draft.save}
        onDismiss={close}
      >
        <SettingsForm draft={draft} closeModal={close} />
      </ResponsiveModal>
      <SettingsExitPrompt
        draft={draft}
        showPrompt={showPrompt}
        setShowPrompt={setShowPrompt}
        allowNavigation
        onDecided={onDismiss}
      />
    </>
  );
}
