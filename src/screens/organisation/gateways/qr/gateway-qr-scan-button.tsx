/*
 * Offers scanning a gateway's code where the phone shell has a scanner. Depending on the user's
 * preference a click opens the instruction first, whose confirmation leads on to the scan, or the
 * scan at once.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { getPhoneShell } from '#src/platform/phone-shell';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { NfcSearchIconButton } from '#src/widgets/buttons/nfc-search-icon-button';
import { useHashModal } from '#src/widgets/dialogs/use-hash-modal';

export function GatewayQrScanButton() {
  const { t } = useTranslation();
  const { preferences } = useAppContext();
  const scan = useHashModal({ modalDefinition: modalDefinitions.scanGatewayQRCode, props: {} });
  const instruction = useHashModal({
    modalDefinition: modalDefinitions.scanGatewayInstruction,
    props: { onConfirm: scan.showModal },
  });
  // Stands below the hooks, which must run in the same order in each render.
  if (!getPhoneShell()?.qrScanner) return null;
  return (
    <>
      <NfcSearchIconButton
        label={t('gateway.scan.label')}
        onClick={preferences.showGatewayScanInstruction ? instruction.showModal : scan.showModal}
      />
      {instruction.modal}
      {scan.modal}
    </>
  );
}
