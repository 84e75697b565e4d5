/*
 * Fills the place of a user list without rows, either with a failure that can be retried or with a
 * hint and a button for adding somebody.
 */
import { useTranslation } from 'react-i18next';
import { useHasLocationHierarchy } from '#src/access/use-has-location-hierarchy';
import { EmptyTableState } from '#src/widgets/tables/empty-table-state';
import { LoadFailure } from '#src/widgets/tables/load-failure';
import { AddUserButton } from './add-user-button';

interface NoUsersProps {
  hasFailed: boolean;
  onRetry: () => void;
  onAdd: () => void;
}

export function NoUsers({ hasFailed, onRetry, onAdd }: NoUsersProps) {
  const { t } = useTranslation();
  // Called before the early return, since hooks must run in the same order at each render.
  const hasLocations = useHasLocationHierarchy();
  // Comes first: after a failed load, no rows doesn't mean no users.
  if (hasFailed) return <LoadFailure title={t('user.load_failed')} onRetry={onRetry} />;
  return (
    <EmptyTableState
      title={t(hasLocations ? 'user.empty-title-new' : 'user.empty-title')}
      description={t('user.empty-description')}
    >
      <AddUserButton variant="normal" onClick={onAdd} />
    </EmptyTableState>
  );
}
