/*
 * Shows that the gateways could not be loaded, with a button that calls the given retry function
 * without handing it the click event.
 */
import { useTranslation } from 'react-i18next';
import { AppButton } from '../../../widgets/buttons/app-button';
import { EmptyTableState } from '../../../widgets/tables/empty-table-state';

/** Stands where "No gateways" would, which nobody knows yet. */
export function LoadFailure({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation();
  return (
    <EmptyTableState title={t('gateway.load_failed')}>
      <AppButton onClick={() => onRetry()}>{t('common.tryAgain')}</AppButton>
    </EmptyTableState>
  );
}
