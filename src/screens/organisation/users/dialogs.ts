/*
 * Pairs modal definitions with the components that show them. Each definition is given an async
 * function, so the module with its component is imported only when that function is called.
 */
import { modalDefinitions } from '#src/routing/modal-definitions';
import { offerDialog } from '#src/widgets/dialogs/dialog-offers';

/**
 * The three loaders are shared by several offers: import() of a module that is already loaded
 * gives the same module again, so addUser and addUserV2 cost one load.
 */
const add = () => import('./role-dialogs/add-user-modal');
const edit = () => import('./role-dialogs/edit-user-role-modal');
const remove = () => import('./role-dialogs/remove-users-modal');

offerDialog(modalDefinitions.addUser, async () => (await add()).AddUserModal);
offerDialog(modalDefinitions.addUserV2, async () => (await add()).AddUserV2Modal);
offerDialog(modalDefinitions.editUsers, async () => (await edit()).EditUserRoleModal);
offerDialog(modalDefinitions.editUserV2, async () => (await edit()).EditUserV2Modal);
offerDialog(modalDefinitions.deleteUser, async () => (await remove()).RemoveUserModal);
offerDialog(modalDefinitions.deleteUserV2, async () => (await remove()).DeleteUserV2Modal);
offerDialog(modalDefinitions.deleteUsers, async () => (await remove()).RemoveUsersModal);
offerDialog(modalDefinitions.deleteUsersV2, async () => (await remove()).DeleteUsersV2Modal);
