/*
 * Explains what happens on switching projects and asks whether to go on. Only confirming stores
 * the checkbox as a preference and reports the confirmation; cancelling does neither.
 */
import { useState } from 'react';
import { flushSync } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { Checkbox, SpaceBetween } from '#src/widgets/kit-facade';

interface ProjectNavigationInfoModalProps {
  setSwitchProjectConfirmed: (isConfirmed: boolean) => void;
  onDismiss: () => void;
}

export function ProjectNavigationInfoModal({
  setSwitchProjectConfirmed,
  onDismiss,
}: ProjectNavigationInfoModalProps) {
  const { t } = useTranslation();
  const { savePreference } = useAppContext();
  // Starts unticked, so confirming without touching the box stores false.
  const [hideProjectInfo, setHideProjectInfo] = useState(false);

  function confirm() {
    // Stored before a browser leaves the page.
    flushSync(() => savePreference({ hideProjectInfo }));
    // The dialog is closed before the confirmation is reported, since the switch that follows may
    // leave the page and nothing after it can be relied on to run.
    onDismiss();
    setSwitchProjectConfirmed(true);
  }

  return (
    <AppModal
      header={t('projects.info.title')}
      cancelText={t('common.cancel')}
      confirmText={t('projects.info.confirm')}
      onConfirm={confirm}
      onDismiss={onDismiss}
    >
      <SpaceBetween size="s">
        <div>{t('projects.info.description')}</div>
        <div>{t('projects.info.description_detailed')}</div>
        <Checkbox checked={hideProjectInfo} onChange={({ detail }) => setHideProjectInfo(detail.checked)}>
          {t('projects.info.dont_show')}
        </Checkbox>
      </SpaceBetween>
    </AppModal>
  );
}
