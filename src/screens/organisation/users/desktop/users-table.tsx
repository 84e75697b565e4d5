/*
 * Shows the users of a location in a table and lets the selected ones be edited, removed or
 * written to. The selection is kept as Ids and matched against the current users at each render,
 * so the buttons and dialogs work on fresh records. Editing at the root is handed to the page
 * through onModify; elsewhere it happens in a dialog. Dialogs get their own copy of the selection
 * when they open, and closing one clears both.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useAppContext } from '#src/context/app-context';
import { tableTitlePluralCount } from '#src/model/app-config';
import type { LocationRecord, UserRecord } from '#src/model/records';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { listCount } from '#src/service/hooks/list-count';
import { mayHideRole, roleAt } from '#src/store/role-rules';
import { AppButton } from '#src/widgets/buttons/app-button';
import { useDropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { useHashModal } from '#src/widgets/dialogs/use-hash-modal';
import { AppTable } from '#src/widgets/tables/app-table';
import { TableTitle } from '#src/widgets/tables/table-title';
import { AddUserButton } from '../add-user-button';
import { EmailInstructionsButton } from '../invitation/email-instructions-button';
import { useIsGroupBased } from '../invitation/use-is-group-based';
import { NoUsers } from '../no-users';
import { useIsSelfAdminLocked } from '../roles/use-own-role-guards';
import { userRoleLabels, useUserColumns } from './use-user-columns';
import { useUserList } from './use-user-list';

interface UsersTableProps {
  location: LocationRecord;
  /** Asks for the editor of a user's roles at all locations; without a user, for a new one. */
  onModify: (user?: UserRecord) => void;
}

export function UsersTableV2({ location, onModify }: UsersTableProps) {
  const { t } = useTranslation();
  const { online } = useAppContext();
  const mayWrite = useAccessRight('WRITE', 'QUESSEL_POLICY');
  const isGroupBased = useIsGroupBased();
  const isSelfAdminLocked = useIsSelfAdminLocked();
  const { users, listLoader, hasFailed, reload } = useUserList(location);
  const columns = useUserColumns(location, onModify);
  const isAtRoot = !location.ParentId;
  // Needs a role given at this very location: one that is merely inherited can't be changed from
  // here. One's own locked administrator role is ruled out too.
  const isChangeable = (user: UserRecord) =>
    Boolean(roleAt(user, location.Id)) && !isSelfAdminLocked(user, location);

  const [selectedIds, setSelectedIds] = useState<string[]>([]);
  // A user who disappears from the list drops out of the selection without any cleaning up, and a
  // replaced record stays selected.
  const selected = users.filter(({ Id }) => selectedIds.includes(Id));
  // Users without an address are skipped, and an address that two users share is kept once.
  const emails = [...new Set(selected.flatMap(({ Email }) => Email || []))];
  const dialogs = useSelectionDialogs(location.Id, selected, reload, () => setSelectedIds([]));
  const add = useHashModal({
    modalDefinition: modalDefinitions.addUserV2,
    props: { locationId: location.Id, onFailure: reload },
  });
  // The arrow function keeps the click event from reaching onModify, which would take it for a
  // user.
  const onAdd = isAtRoot && !isGroupBased ? () => onModify() : add.showModal;

  const header = (
    <TableTitle
      title={t('user.name', { count: tableTitlePluralCount })}
      count={users.length > 0 ? listCount(users.length, listLoader) : undefined}
    >
      {mayWrite && (
        <>
          <AppButton
            data-cy="edit-user-button"
            disabled={selected.length !== 1 || !online}
            onClick={isAtRoot ? () => onModify(selected[0]) : dialogs.edit}
          >
            {t('common.edit')}
          </AppButton>
          <AppButton
            data-cy="policy-delete"
            disabled={selected.length === 0 || !online || !selected.every(isChangeable)}
            onClick={dialogs.remove}
          >
            {t('common.remove')}
          </AppButton>
        </>
      )}
      <EmailInstructionsButton emails={emails} />
      <AddUserButton variant="primary" onClick={onAdd} />
    </TableTitle>
  );

  // Rows that can't be changed are disabled below the root only. At the root they stay selectable,
  // since a user without a role there may still hold others to edit. The loading state shows just
  // while there are no rows, so further pages don't hide those already listed.
  return (
    <>
      <AppTable
        header={header}
        items={users}
        listLoader={listLoader}
        columnDefinitions={columns}
        trackBy="Id"
        selectionType="multi"
        hasSelection
        selectedItems={selected}
        setSelectedItems={(items) => setSelectedIds(items.map(({ Id }) => Id))}
        isItemDisabled={(user) => !isAtRoot && !isChangeable(user)}
        hasPagination
        loading={listLoader.isLoading && users.length === 0}
        loadingText={t('user.loading')}
        tableFiltering={{
          filteringFunction: ({ Name = '' }, text) => Name.toLowerCase().includes(text.toLowerCase()),
          filteringCountTextFunction: (count) => t('user.filtering.match_text', { count }),
          filteringPlaceholder: t('user.filtering.placeholder'),
        }}
        ariaLabels={{
          tableLabel: t('user.details.headerWithoutCount'),
          // Gives for example "ann Admin,Viewer", which tells the checkboxes of the rows apart.
          itemSelectionLabel: (_, user) => `${user.Name} ${userRoleLabels(user, t).join()}`,
        }}
        empty={<NoUsers hasFailed={hasFailed} onRetry={reload} onAdd={onAdd} />}
      />
      {add.modal}
      {dialogs.modal}
    </>
  );
}

/**
 * Runs the dialogs for editing, removing one and removing several users, which share one list of
 * opened users and one way of closing.
 */
function useSelectionDialogs(
  LocationId: string,
  selected: UserRecord[],
  reload: () => void,
  onClose: () => void,
) {
  // A dialog keeps the users that it was opened for, while those that it removes leave the selection.
  const [opened, setOpened] = useState<UserRecord[]>([]);
  // Looks at the opened users instead of the selection, which may have lost the removed ones by
  // now. The check has to come before the list is emptied.
  function onVisibilityChange(isOpen: boolean) {
    if (isOpen) return;
    if (opened.some(mayHideRole)) reload();
    setOpened([]);
    onClose();
  }
  const props = { UserAndPolicies: opened[0], LocationId, onFailure: reload };
  const edit = useHashModal({ modalDefinition: modalDefinitions.editUserV2, props, onVisibilityChange });
  const removeOne = useHashModal({
    modalDefinition: modalDefinitions.deleteUserV2,
    props,
    onVisibilityChange,
  });
  // Overrides the single user from the shared props with the whole list.
  const removeMany = useHashModal({
    modalDefinition: modalDefinitions.deleteUsersV2,
    props: { ...props, UserAndPolicies: opened },
    onVisibilityChange,
  });
  const modal = edit.modal || removeOne.modal || removeMany.modal;
  // A dialog without users has nothing to work on. That can happen after the page is loaded anew,
  // when the opened users start out empty again.
  useDropFragment(Boolean(modal) && opened.length === 0);
  function open(dialog: typeof edit) {
    setOpened(selected);
    dialog.showModal();
  }
  return {
    edit: () => open(edit),
    // One selected user gets the dialog for one, two or more the dialog for several. With none
    // selected the button is disabled.
    remove: () => open(selected.length > 1 ? removeMany : removeOne),
    modal,
  };
}
