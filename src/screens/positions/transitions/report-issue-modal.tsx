/*
 * Asks for confirmation before an issue is reported; the caller does the work and closes the
 * dialog.
 */
import { useTranslation } from 'react-i18next';
import { AppModal } from '#src/widgets/dialogs/app-modal';

interface ReportIssueModalProps {
  loading: boolean;
  onConfirm: () => Promise<void>;
  onDismiss: () => void;
}

/**
 * onConfirm is called without arguments, because the handler passed by useStateTransitions would
 * take a first argument as a closure code.
 */
export function ReportIssueModal({ loading, onConfirm, onDismiss }: ReportIssueModalProps) {
  const { t } = useTranslation();
  return (
    <AppModal
      header={t('asset.state.report_issue_modal.title')}
      confirmText={t('asset.state.report_issue_modal.confirm')}
      cancelText={t('common.cancel')}
      confirmLoading={loading}
      onConfirm={() => onConfirm()}
      onDismiss={onDismiss}
    >
      {t('asset.state.report_issue_modal.description')}
    </AppModal>
  );
}
