import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useWriteDisabled } from '#src/access/use-access-right';
import type { AccessRoleName } from '#src/model/enumerations';
import { toQuesselPolicyWithPath, userPolicyAtLocation } from '#src/model/roles-and-policies';
import type { User } from '#src/model/wire-records';
import { useRequest } from '#src/service/hooks/use-request';
import type { RequestHandle } from '#src/service/request-handle';
import {
  listAssociationsRequest,
  updateAssociationRequest,
  updatePolicyRequest,
} from '#src/service/requests/users';
import { hasRoleAtLocation } from '#src/store/role-rules';
import { useAppSelector } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';
import { ResponsiveModal } from '#src/widgets/dialogs/responsive-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { ResponsiveAutosuggest } from '#src/widgets/fields/responsive-autosuggest';
import { ResponsiveFormField } from '#src/widgets/fields/responsive-form-field';
import { ColumnLayout } from '#src/widgets/kit-facade';
import { RoleSelect } from '../roles/role-select';
import { useRoles } from '../roles/use-roles';
import styles from '../users.module.css';
import type { PropsOf, RoleDialogProps } from './role-modal-props';

export function EditUserRoleModal({ QuesselPolicy: policy, ...props }: PropsOf<'editUsers'>) {
  const policies = useAppSelector((state) => state.policies[state.locations.currentLocationId ?? '']);
  if (!policy) return null;
  return (
    <EditRoleDialog
      {...props}
      user={policy.User ?? {}}
      currentRole={policy.QuesselRoleName}
      isRoleDisabled={(role) =>
        role !== policy.QuesselRoleName &&
        hasRoleAtLocation(policies ?? [], role, policy.LocationId, policy.User)
      }
      toRequest={(QuesselRoleName) =>
        updatePolicyRequest({ QuesselPolicy: toQuesselPolicyWithPath(policy), QuesselRoleName })
      }
    />
  );
}

export function EditUserV2Modal({ UserAndPolicies, LocationId, ...props }: PropsOf<'editUserV2'>) {
  const association = userPolicyAtLocation(LocationId, UserAndPolicies);
  // The user's record shows one role at a location; only the service knows of others behind it.
  const { status, data } = useRequest(
    listAssociationsRequest,
    association && { UserName: association.UserName, SitePath: association.SitePath },
  );
  if (!association) return null;
  const isLookingUp = status === 'INITIALIZING' || status === 'LOADING';
  const heldRoles = data?.AccessAssociationList.map(({ AccessRoleName }) => AccessRoleName) ?? [];
  return (
    <EditRoleDialog
      {...props}
      user={association.User}
      currentRole={association.AccessRoleName}
      isRoleDisabled={(role, chosen) => isLookingUp || heldRoles.includes(role) || role === chosen}
      toRequest={(NewAccessRoleName) =>
        updateAssociationRequest({ AccessAssociation: association, NewAccessRoleName })
      }
    />
  );
}

interface EditRoleDialogProps extends RoleDialogProps {
  user: User;
  currentRole: AccessRoleName;
  isRoleDisabled: (role: AccessRoleName, chosen: AccessRoleName) => boolean;
  toRequest: (role: AccessRoleName) => RequestHandle;
}

function EditRoleDialog({
  user,
  currentRole,
  isRoleDisabled,
  toRequest,
  onDismiss,
  onFailure,
}: EditRoleDialogProps) {
  const { t } = useTranslation();
  const { labelOf } = useRoles();
  const isMobile = useIsMobile();
  const isWriteDisabled = useWriteDisabled('QUESSEL_POLICY');
  const [chosen, setChosen] = useState(currentRole);
  const { loading, onConfirm } = useConfirmRequest({
    request: toRequest(chosen),
    successPhrase: 'user.edit_success',
    successArgs: { userName: user.DisplayName, roleName: labelOf(chosen) },
    onError: onFailure,
    onDismiss,
  });

  const select = (
    <RoleSelect
      data-cy="user-edit-modal-select"
      ariaLabel={t('user.add.label.role')}
      role={chosen}
      isRoleDisabled={(role) => isRoleDisabled(role, chosen)}
      onChange={setChosen}
    />
  );
  return (
    <ResponsiveModal
      header={t('user.edit')}
      cancelText={t('common.cancel')}
      confirmText={t('common.save')}
      confirmLoading={loading}
      confirmDisabled={isWriteDisabled || chosen === currentRole}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      {isMobile ? (
        <ColumnLayout columns={2}>
          <ResponsiveFormField stretch label={t('user.add.label.name')}>
            <ResponsiveAutosuggest
              className={styles.name}
              disabled
              value=""
              shownOption={{ label: user.DisplayName, description: user.Email }}
            />
          </ResponsiveFormField>
          <ResponsiveFormField stretch label={t('user.add.label.role')}>
            {select}
          </ResponsiveFormField>
        </ColumnLayout>
      ) : (
        <div className={styles['role-row']}>
          <span className={styles.name}>
            {user.DisplayName} <span className={styles.muted}>({user.Name})</span>
          </span>
          <div>{select}</div>
        </div>
      )}
    </ResponsiveModal>
  );
}
