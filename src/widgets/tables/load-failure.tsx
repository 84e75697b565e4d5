import { useTranslation } from 'react-i18next';
import { AppButton } from '../buttons/app-button';
import { EmptyTableState } from './empty-table-state';

/** Stands where a list would say that it is empty, which nobody knows yet. */
export function LoadFailure({ title, onRetry }: { title: string; onRetry: () => void }) {
  const { t } = useTranslation();
  return (
    <EmptyTableState title={title}>
      <AppButton onClick={() => onRetry()}>{t('common.tryAgain')}</AppButton>
    </EmptyTableState>
  );
}
