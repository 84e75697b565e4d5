/*
 * Explains, before a scan, how to find a gateway by its code or its MAC address. It fills the
 * shared instruction dialog with two rows and names the preference that the scan button reads to
 * decide whether to show it.
 */
import { useTranslation } from 'react-i18next';
import { type ScanInstructionExits, ScanInstructionModal } from '#src/widgets/dialogs/scan-instruction-modal';
import { Icon } from '#src/widgets/kit-facade';
import scanPicture from '#src/widgets/pictures/scan-code.svg';

/**
 * The given exits are spread first, so the props set here win over any of the same name.
 */
export function ScanGatewayInstructionModal(exits: ScanInstructionExits) {
  const { t } = useTranslation();
  return (
    <ScanInstructionModal
      {...exits}
      data-cy="scan-gateway-instruction-modal"
      header={t('gateway.scan.detail_modal_title')}
      preference="showGatewayScanInstruction"
      rows={[
        {
          picture: scanPicture,
          title: t('gateway.scan.scan_details_title'),
          text: t('gateway.scan.scan_details_text'),
        },
        {
          picture: <Icon name="search" size="medium" />,
          title: t('gateway.scan.mac_address_title'),
          text: t('gateway.scan.mac_address_text'),
        },
      ]}
    />
  );
}
