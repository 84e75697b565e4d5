import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { AccessRoleName } from '#src/model/enumerations';
import { toSitePath } from '#src/model/identifiers';
import { toAccessAssociationRecord, toPolicyRecord } from '#src/model/record-converters';
import type { QuesselPolicy } from '#src/model/roles-and-policies';
import type { AccessAssociation } from '#src/model/wire-records';
import { isCancel } from '#src/service/request-error';
import { beginSequence, type SendNext } from '#src/service/request-handle';
import { createPolicyRequest, listAssociationsRequest } from '#src/service/requests/users';
import { getErrorMessage, getErrorType } from '#src/service/service-errors';
import { useIsMounted } from '#src/shared/use-is-mounted';
import { showError, showSuccess } from '#src/store/flash-messages';
import { updatePolicy } from '#src/store/slices/policies';
import { addUsers, deleteTempUser } from '#src/store/slices/users';
import { useAppDispatch, useAppSelector } from '#src/store/store';
import { showEmailNotice } from './show-email-notice';

// The service tells these failures apart by their wording alone.
const userNotFoundMessages = ['User does not exist', 'Failed to create association, user may not exist'];
const associationConflictMessage = 'Failed to create association, association may already exist';

const failureTexts = {
  not_found: 'user.add.group_based.error.not_found',
  association_conflict: 'user.add.group_based.error.association_conflict',
  all: 'user.add.group_based.error.all',
};

type Failure = keyof typeof failureTexts;

interface GroupBasedAdd {
  userName: string;
  QuesselRoleName: AccessRoleName | undefined;
  locationId: string;
  /** Called after a success only: a mistyped name can be mended. */
  onDismiss?: () => void;
  onFailure?: () => void;
}

/** Gives a role to a typed name. A placeholder stands in the lists until the service has said who that is. */
export function useAddGroupBasedUser({
  userName,
  QuesselRoleName,
  locationId,
  onDismiss,
  onFailure,
}: GroupBasedAdd) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const isMounted = useIsMounted();
  const roles = useAppSelector((state) => state.roles);
  const [loading, setLoading] = useState(false);
  /** The newest first. */
  const [failures, setFailures] = useState<Failure[]>([]);

  async function add(policy: QuesselPolicy, tempUser: { Id: string }) {
    const sendNext = beginSequence();
    // All placeholders have the same id: one that is left over would take this role for its own.
    dispatch(deleteTempUser({ tempUser }));
    await sendNext(createPolicyRequest({ QuesselPolicy: policy }));

    const associations = await lookUp(userName, policy.SitePath, sendNext);
    const User = associations[0]?.User;
    if (User) {
      dispatch(
        updatePolicy({
          policy: toPolicyRecord({ ...policy, User }),
          QuesselRoleName: policy.QuesselRoleName,
        }),
      );
      dispatch(deleteTempUser({ tempUser }));
      dispatch(addUsers({ accessAssociations: associations.map(toAccessAssociationRecord) }));
    }
    const roleName = roles.find(({ Name }) => Name === QuesselRoleName)?.DisplayName ?? QuesselRoleName;
    void showSuccess('user.add.success', { userName, roleName });
    showEmailNotice(User?.Email);
  }

  async function onConfirm() {
    if (!QuesselRoleName || loading) return;
    const User = { Id: 'not_used', Name: userName, DisplayName: userName };
    setLoading(true);
    try {
      await add({ User, QuesselRoleName, SitePath: toSitePath(locationId), IsInherited: false }, User);
      if (isMounted.current) onDismiss?.();
    } catch (error) {
      // Another session has nothing to do with it.
      if (isCancel(error)) return;
      const failure = classify(getErrorMessage(error));
      if (isMounted.current) setFailures((before) => [failure, ...before]);
      // A refusal is left to the dialog to tell; whoever has closed that meanwhile must still learn of it.
      else if (getErrorType(error)) void showError(failureTexts[failure]);
      onFailure?.();
    } finally {
      setLoading(false);
    }
  }

  return {
    loading,
    onConfirm,
    errorMessage: failures[0] && t(failureTexts[failures[0]]),
    userInvalid: failures.includes('not_found'),
    roleInvalid: failures.includes('association_conflict'),
  };
}

/** Finds out who has the typed name. A failure changes nothing: the role has been given. */
async function lookUp(UserName: string, SitePath: string, sendNext: SendNext): Promise<AccessAssociation[]> {
  try {
    return (await sendNext(listAssociationsRequest({ UserName, SitePath }))).data.AccessAssociationList;
  } catch (error) {
    if (isCancel(error)) throw error;
    console.error('Failed to look up the added user', String(error));
    return [];
  }
}

function classify(message: string): Failure {
  if (userNotFoundMessages.includes(message)) return 'not_found';
  return message === associationConflictMessage ? 'association_conflict' : 'all';
}
