import { useTranslation } from 'react-i18next';
import { useWriteDisabled } from '#src/access/use-access-right';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import type { PolicyRecord } from '#src/model/records';
import { toQuesselPolicyWithPath, userPolicyAtLocation } from '#src/model/roles-and-policies';
import type { User } from '#src/model/wire-records';
import { type RequestHandle, runRequestsInSequence } from '#src/service/request-handle';
import { deleteAssociationRequest, deletePolicyRequest } from '#src/service/requests/users';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import styles from '../users.module.css';
import type { PropsOf, RoleDialogProps } from './role-modal-props';

export function RemoveUserModal({ QuesselPolicy, User, ...props }: PropsOf<'deleteUser'>) {
  const policies = QuesselPolicy ? [QuesselPolicy] : [];
  return <RemoveUserDialog {...props} user={User} roles={policies} toRequest={removePolicyRequest} />;
}

export function RemoveUsersModal({ policies, ...props }: PropsOf<'deleteUsers'>) {
  return <RemoveUserDialog {...props} roles={policies} toRequest={removePolicyRequest} />;
}

export function DeleteUserV2Modal({ UserAndPolicies: user, LocationId, ...props }: PropsOf<'deleteUserV2'>) {
  const association = userPolicyAtLocation(LocationId, user);
  const associations = association ? [association] : [];
  return (
    <RemoveUserDialog {...props} user={user} roles={associations} toRequest={deleteAssociationRequest} />
  );
}

export function DeleteUsersV2Modal({
  UserAndPolicies: users,
  LocationId,
  ...props
}: PropsOf<'deleteUsersV2'>) {
  const associations = users.flatMap((user) => userPolicyAtLocation(LocationId, user) ?? []);
  return <RemoveUserDialog {...props} roles={associations} toRequest={deleteAssociationRequest} />;
}

function removePolicyRequest(policy: PolicyRecord) {
  return deletePolicyRequest({ QuesselPolicy: toQuesselPolicyWithPath(policy) });
}

const wordings = {
  named: {
    header: 'user.remove_modal_header',
    body: 'user.remove_modal_body',
    bodyWithLocations: 'user.remove_modal_body_new',
    success: 'user.removed',
  },
  counted: {
    header: 'user.remove_multiple_modal_header',
    body: 'user.remove_multiple_modal_body',
    bodyWithLocations: 'user.remove_multiple_modal_body_new',
    success: 'policy.removed',
  },
};

interface RemoveUserDialogProps<Role> extends RoleDialogProps {
  /** Without one to name, the dialog counts. */
  user?: User;
  roles: Role[];
  toRequest: (role: Role) => RequestHandle;
}

function RemoveUserDialog<Role>({
  user,
  roles,
  toRequest,
  onDismiss,
  onFailure,
}: RemoveUserDialogProps<Role>) {
  const { t } = useTranslation();
  const hasLocations = useFeatureFlags().isFeatureFlagEnabled('assetManagement5');
  const isWriteDisabled = useWriteDisabled('QUESSEL_POLICY');
  const { header, body, bodyWithLocations, success } = user ? wordings.named : wordings.counted;
  const values = user ? { name: user.DisplayName } : { count: roles.length };
  const { loading, onConfirm } = useConfirmRequest({
    request: { doRequest: () => runRequestsInSequence(toRequest, roles) },
    successPhrase: success,
    successArgs: values,
    onError: onFailure,
    onDismiss,
  });
  if (roles.length === 0) return null;

  return (
    <AppModal
      header={<span className={styles.name}>{t(header, values)}</span>}
      cancelText={t('common.cancel')}
      confirmText={t('common.remove')}
      confirmLoading={loading}
      confirmDisabled={isWriteDisabled}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      {t(hasLocations ? bodyWithLocations : body)}
    </AppModal>
  );
}
