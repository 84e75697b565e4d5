/*
 * Holds the three update dialogs: one for a recommended version, one for a mandatory version and
 * one that confirms an update. What the user declines or confirms is saved as a preference and so
 * outlasts the component, whereas putting off a mandatory update is mere component state. A shared
 * timer hook brings the mandatory prompt back and delays the confirmation.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { useIsInAppUpdateAllowed } from '#src/context/use-allow-in-app-update';
import { isPhoneShell } from '#src/platform/phone-shell';
import { getShortAppVersion } from '#src/platform/platform-info';
import { compareVersions } from '#src/shared/versions';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useCloseOnBack } from '#src/widgets/dialogs/use-close-on-back';
import { MobileMandatoryUpdateScreen } from './mobile-mandatory-update-screen';
import { useStartUpdate } from './use-start-update';

/**
 * Milliseconds, as is the delay below: one hour and half a second.
 */
const mandatoryUpdateSnooze = 3_600_000;
const updateSuccessDelay = 500;

const recommendation = {
  mobile: {
    header: 'in_app_update.mobile.header',
    body: 'in_app_update.mobile.body',
    action: 'in_app_update.mobile.action_button',
  },
  webapp: {
    header: 'in_app_update.webapp.header',
    body: 'in_app_update.webapp.body',
    action: 'in_app_update.webapp.action_button',
  },
};

/** Declined once, it keeps quiet until a newer version is recommended. */
export function RecommendedUpdatePrompt({ version }: { version: string }) {
  const { t } = useTranslation();
  const { preferences, savePreference } = useAppContext();
  const isAllowed = useIsInAppUpdateAllowed();
  const startUpdate = useStartUpdate(version);
  const skipped = preferences.inAppUpdateSkippedVersion;
  // With 1.1.0 declined, an offer of 1.1.0 compares as 0 and stays hidden, while 1.2.0 compares as
  // greater and is shown. With nothing declined, only the permission counts.
  const isShown = isAllowed && !(skipped && compareVersions(version, skipped) <= 0);
  const skip = () => savePreference({ inAppUpdateSkippedVersion: version });
  // Called before the early return, because React needs the same hooks in each render; the flag
  // tells it whether there is a dialog to close.
  useCloseOnBack(skip, isShown);
  if (!isShown) return null;

  const form = isPhoneShell() ? 'mobile' : 'webapp';
  const texts = recommendation[form];
  return (
    <AppModal
      data-cy={`${form}-recommended-update-modal`}
      header={t(texts.header, { version })}
      cancelText={t('common.cancel')}
      confirmText={t(texts.action)}
      onConfirm={startUpdate}
      onDismiss={skip}
    >
      {t(texts.body)}
    </AppModal>
  );
}

/** Closing it puts it off for an hour. */
export function MandatoryUpdatePrompt({ version }: { version: string }) {
  const { t } = useTranslation();
  const isAllowed = useIsInAppUpdateAllowed();
  const startUpdate = useStartUpdate(version);
  // Starts as due, so the prompt appears at once and the hour runs only after it has been put off.
  // A fresh mount forgets the delay and asks again.
  const [isDue, setDue] = useDueAfter(mandatoryUpdateSnooze, true);
  const isShown = isAllowed && isDue;
  const putOff = () => setDue(false);
  // A browser's dialog heeds its close button only.
  useCloseOnBack(() => isPhoneShell() && putOff(), isShown);
  if (!isShown) return null;

  if (isPhoneShell())
    return <MobileMandatoryUpdateScreen version={version} onUpdate={startUpdate} onClose={putOff} />;
  return (
    <AppModal
      data-cy="webapp-mandatory-update-modal"
      header={t('in_app_update.webapp.header', { version })}
      confirmText={t('in_app_update.webapp.action_button')}
      onConfirm={startUpdate}
      onDismiss={({ detail }) => detail.reason === 'closeButton' && putOff()}
    >
      {t('in_app_update.webapp.body')}
    </AppModal>
  );
}

export function UpdateSuccessModal() {
  const { t } = useTranslation();
  const { savePreference } = useAppContext();
  // Starts as not due, so the dialog appears half a second after mounting; nothing here sets the
  // flag back.
  const [isDue] = useDueAfter(updateSuccessDelay, false);
  // Without a target version InAppUpdatePrompts no longer counts the update as fresh, so it drops
  // this dialog and may show an offer instead.
  const close = () => savePreference({ inAppUpdateTargetVersion: undefined });
  useCloseOnBack(close, isDue);
  return (
    isDue && (
      <AppModal
        data-cy="update-success-modal"
        header={t('in_app_update.success.header', { version: getShortAppVersion() })}
        confirmText={t('in_app_update.success.action_button')}
        onConfirm={close}
        onDismiss={close}
      >
        {t('in_app_update.success.body')}
      </AppModal>
    )
  );
}

/** A flag that turns true by itself once it has been false for a while. */
function useDueAfter(delay: number, isDueAtFirst: boolean) {
  const [isDue, setDue] = useState(isDueAtFirst);
  // Setting the flag to false starts the timer through the dependency on isDue. The cleanup stops
  // it on unmounting, or when the delay changes.
  useEffect(() => {
    if (isDue) return;
    const timer = setTimeout(() => setDue(true), delay);
    return () => clearTimeout(timer);
  }, [isDue, delay]);
  return [isDue, setDue] as const;
}
