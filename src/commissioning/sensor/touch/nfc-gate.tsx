/*
 * Decides by the phone's NFC status whether a screen appears at all. The status hook begins
 * without a value, so nothing is shown until the first answer; after that the children, or one of
 * two dialogs, follow from each new answer. Both dialogs leave through the same function, which
 * calls dropFragment before it tells the caller.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { dropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { getNfcStatus, type NfcStatus, openNfcSettings } from '../../nfc/nfc-status';

interface DismissProps {
  onDismiss: () => void;
}

/** Shows its screen where NFC can be used, and otherwise says why it can't. */
export function NfcGate({ onDismiss, children }: DismissProps & { children: ReactNode }) {
  const nfcStatus = useNfcStatus();
  const close = () => {
    dropFragment();
    onDismiss();
  };
  if (nfcStatus === 'NFC_DISABLED') return <EnableNfcModal onDismiss={close} />;
  if (nfcStatus === 'NO_NFC') return <NoNfcModal onDismiss={close} />;
  // An undefined status is returned as it is, and React renders nothing for it, so the children
  // don't mount before NFC is known to be usable.
  return nfcStatus && children;
}

/** Whether NFC can be used. It is asked again when the user comes back, maybe from the settings. */
function useNfcStatus() {
  const [nfcStatus, setNfcStatus] = useState<NfcStatus>();
  useEffect(() => {
    const read = () => void getNfcStatus().then(setNfcStatus);
    read();
    // The cleanup has to pass this same function object, or the listener would outlive the
    // component.
    document.addEventListener('resume', read);
    return () => document.removeEventListener('resume', read);
  }, []);
  return nfcStatus;
}

function EnableNfcModal({ onDismiss }: DismissProps) {
  const { t } = useTranslation();
  return (
    <AppModal
      header={t('sensor.nfc_instructions.enable_nfc')}
      cancelText={t('common.back')}
      confirmText={t('common.to_settings')}
      onConfirm={openNfcSettings}
      onDismiss={onDismiss}
    >
      {t('sensor.nfc_instructions.nfc_disabled_message')}
    </AppModal>
  );
}

function NoNfcModal({ onDismiss }: DismissProps) {
  const { t } = useTranslation();
  return (
    <AppModal header={t('sensor.nfc_instructions.no_nfc_header')} noFooter onDismiss={onDismiss}>
      {t('sensor.nfc_instructions.nfc_unavailable_message')}
    </AppModal>
  );
}
