/*
 * Shows the gateway guide in a large dialog without a footer, below an introduction whose
 * translation key comes from the brand configuration. It holds no state of its own: closing is
 * left to the caller through `onDismiss`.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import type { HashModalProps } from '#src/widgets/dialogs/dialog-offers';
import { Spacer } from '#src/widgets/panels/spacer';
import { GatewayGuide } from './gateway-guide';

export function GatewayGuideModal({ onDismiss }: HashModalProps) {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  return (
    <AppModal header={t('gateway.gateway_guide.header')} size="large" noFooter onDismiss={onDismiss}>
      {t(brandConfig.gatewayGuideDescriptionTrl)}
      <Spacer height={2} />
      <GatewayGuide />
    </AppModal>
  );
}
