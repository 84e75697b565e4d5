import { useTranslation } from 'react-i18next';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { SupportPage } from './support-page';

export function SupportModal({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useTranslation();
  return (
    <ResponsiveModal
      header={t('support.title')}
      cancelText={t('common.back')}
      noFooter
      noBackground
      noContentGutter
      onDismiss={onDismiss}
    >
      <SupportPage />
    </ResponsiveModal>
  );
}
