/*
 * Shows the support panels in a dialog instead of on a page of their own. The back hook and the
 * modal get the same `onDismiss`, so either way of leaving ends in the same call.
 */
import { useTranslation } from 'react-i18next';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { useCloseOnBack } from '#src/widgets/dialogs/use-close-on-back';
import { SupportPanels } from './support-page';

export function SupportModal({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useTranslation();
  useCloseOnBack(onDismiss);
  return (
    <ResponsiveModal
      header={t('support.title')}
      cancelText={t('common.back')}
      noFooter
      noBackground
      noContentGutter
      onDismiss={onDismiss}
    >
      <SupportPanels />
    </ResponsiveModal>
  );
}
