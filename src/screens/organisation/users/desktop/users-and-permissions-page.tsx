import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { LocationRecord } from '#src/model/records';
import type { User } from '#src/model/wire-records';
import { AppButton } from '#src/widgets/buttons/app-button';
import { useSteadyLayout } from '#src/widgets/dialogs/use-steady-layout';
import { Header } from '#src/widgets/kit-facade';
import { useFocusReturn } from '#src/widgets/use-focus-return';
import { useScrollToTop } from '#src/widgets/use-scroll-to-top';
import styles from '../users.module.css';
import { ModifyUserForm } from './modify-user-form';
import { UsersTableV2 } from './users-table';

/** The users of a location; at the project's root also one user's roles at all locations. */
export function UsersAndPermissionsPage({ location }: { location: LocationRecord }) {
  const { t } = useTranslation();
  // Without a user the form begins with the search for one.
  const [modified, setModified] = useState<{ user?: User }>();
  const [isSubmitting, setIsSubmitting] = useState(false);
  // List and form replace each other, and with them goes the button that had the focus.
  const heading = useRef<HTMLDivElement>(null);
  useFocusReturn(!modified, heading);
  useFocusReturn(Boolean(modified), heading);
  useSteadyLayout(Boolean(modified));
  useScrollToTop([modified]);

  const [title, subtitle] = modified
    ? ['users_and_permissions.modify.title', 'users_and_permissions.modify.subtitle']
    : ['users_and_permissions.title', 'users_and_permissions.subtitle'];

  const done = (
    <AppButton
      variant="primary"
      data-cy="done"
      disabled={isSubmitting}
      onClick={() => setModified(undefined)}
    >
      {t('common.done')}
    </AppButton>
  );
  return (
    <div className={styles.page}>
      <div ref={heading} className={styles.heading} tabIndex={-1}>
        <Header variant="h1" description={t(subtitle)} actions={modified && done}>
          {t(title)}
        </Header>
      </div>
      {modified ? (
        <ModifyUserForm chosenUser={modified.user} setIsSubmitting={setIsSubmitting} />
      ) : (
        <UsersTableV2 location={location} onModify={(user) => setModified({ user })} />
      )}
    </div>
  );
}
