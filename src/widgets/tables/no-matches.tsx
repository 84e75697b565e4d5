import { useTranslation } from 'react-i18next';
import { EmptyTableState } from './empty-table-state';

/** Stands in a table or a list whose filter lets nothing through. */
export function NoMatches() {
  const { t } = useTranslation();
  return (
    <EmptyTableState title={t('common.no_match_title')} description={t('common.no_match_description')} />
  );
}
