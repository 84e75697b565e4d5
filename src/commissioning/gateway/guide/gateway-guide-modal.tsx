import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../../context/app-context';
import { AppModal } from '../../../widgets/dialogs/app-modal';
import type { HashModalProps } from '../../../widgets/dialogs/dialog-offers';
import { Spacer } from '../../../widgets/panels/spacer';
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
