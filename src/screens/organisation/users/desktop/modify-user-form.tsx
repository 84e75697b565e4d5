/*
 * Joins the choice of a user with the editor for that user's roles. The user comes from the props
 * or from the search field, and the store is asked for a record by Id. Where it has none, a record
 * with empty roles is made up, so the editor gets the same shape either way.
 */
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { User } from '#src/model/wire-records';
import { useRequest } from '#src/service/hooks/use-request';
import { listAccessRolesRequest } from '#src/service/requests/users';
import { useAppSelector } from '#src/store/store';
import { FormField } from '#src/widgets/kit-facade';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { UserNameSearch } from '../invitation/user-name-search';
import styles from '../users.module.css';
import { UserPermissionsEditor } from './permissions-editor';

interface ModifyUserFormProps {
  chosenUser: User | undefined;
  setIsSubmitting: (isSubmitting: boolean) => void;
}

export function ModifyUserForm({ chosenUser, setIsSubmitting }: ModifyUserFormProps) {
  const { t } = useTranslation();
  useRequest(listAccessRolesRequest, {});
  const [pickedUser, setPickedUser] = useState<User>();
  // The search field is drawn only without a chosen user, so the two sources don't compete.
  const user = chosenUser ?? pickedUser;
  // The record built from this is memoized because the editor's columns depend on its identity.
  const stored = useAppSelector(({ users }) => users[user?.Id ?? '']);
  // The store holds nobody who has no role.
  const record = useMemo(
    () => stored ?? (user?.Id && { ...user, Id: user.Id, QuesselRoleNames: [], PoliciesByLocationId: {} }),
    [stored, user],
  );

  // The key mounts the editor anew for another user, so no state of the previous one carries over.
  // Without an Id there is no record and no editor.
  return (
    <>
      <ContentPanel title={t('users_and_permissions.user_information')} noMargin>
        <div>
          <FormField
            className={styles['user-field']}
            stretch
            controlId="user_name"
            label={t('user.add.label.name')}
          >
            {chosenUser ? (
              <span className={styles.name} data-cy="username">
                {chosenUser.Name}
              </span>
            ) : (
              <UserNameSearch controlId="user_name" onChangeUser={setPickedUser} />
            )}
          </FormField>
        </div>
      </ContentPanel>
      {record && (
        <UserPermissionsEditor
          key={record.Id}
          userAndPolicies={record}
          isNewUser={!stored}
          setIsSubmitting={setIsSubmitting}
        />
      )}
    </>
  );
}
