import { useTranslation } from 'react-i18next';
import type { PositionRecord } from '#src/model/records';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useDropFragmentAtEnd } from '#src/widgets/dialogs/use-drop-fragment';
import { Alert } from '#src/widgets/kit-facade';

/** Stands in for the dialog that changes the class while the position has an unresolved alert. */
export function EditPositionIsoClassUnhealthyModal({
  position,
  onDismiss,
}: {
  position?: PositionRecord;
  onDismiss: () => void;
}) {
  const { t } = useTranslation();
  // When a colleague resolves the alert, the dialog for the class takes its place.
  useDropFragmentAtEnd();
  return (
    <AppModal
      header={t('position.edit_iso_class_unhealthy_modal_header', { name: position?.DisplayName ?? '' })}
      cancelText={t('common.cancel')}
      confirmText={t('common.done')}
      confirmDisabled
      onDismiss={onDismiss}
    >
      <Alert type="warning">{t('position.edit_iso_class_unhealthy_modal_body')}</Alert>
    </AppModal>
  );
}
