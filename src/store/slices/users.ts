/*
 * Turns associations of user, location and role into one record per user, with the roles held and
 * the one role shown at each location. Pages are merged through `mergeAssociations`, which the
 * first page, further pages and the reload of one user share. When a role is changed or taken
 * away, the locations are updated first, and only then is it decided whether the user still holds
 * the old role.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { AccessRoleName } from '#src/model/enumerations';
import { toPolicyId } from '#src/model/identifiers';
import type { AccessAssociationRecord, UserRecord } from '#src/model/records';
import { compareRoleNames } from '#src/model/roles-and-policies';
import type { User } from '#src/model/wire-records';
import { isRoleInUse } from '../role-rules';

/** The users with their roles, by the user's `Id`. */
const initialState: Record<string, UserRecord> = {};

export const usersSlice = createSlice({
  name: 'users',
  initialState,
  reducers: {
    /** Takes the first page of a list, with which the list begins anew. */
    setUsers: (_, { payload }: PayloadAction<{ accessAssociations: AccessAssociationRecord[] }>) =>
      toUserRecords(payload.accessAssociations),
    /** Shows the most privileged of the roles that a user holds at one location. */
    addUsers(users, { payload }: PayloadAction<{ accessAssociations: AccessAssociationRecord[] }>) {
      mergeAssociations(users, payload.accessAssociations);
    },
    /** Takes all the roles that a user holds: those that aren't among them go. */
    replaceUser(
      users,
      { payload }: PayloadAction<{ userId: string; accessAssociations: AccessAssociationRecord[] }>,
    ) {
      // Merging only ever adds roles, so the old record must go first. With no associations the
      // user stays away.
      delete users[payload.userId];
      mergeAssociations(users, payload.accessAssociations);
    },
    deleteTempUser(users, { payload: { tempUser } }: PayloadAction<{ tempUser: User }>) {
      if (tempUser.Id) delete users[tempUser.Id];
    },
    resetUsers: () => initialState,
    removeUserFromLocation(
      users,
      { payload }: PayloadAction<{ accessAssociation: AccessAssociationRecord }>,
    ) {
      const { User, LocationId, AccessRoleId } = payload.accessAssociation;
      const userId = User?.Id ?? '';
      const user = users[userId];
      if (!user) return;
      delete user.PoliciesByLocationId[LocationId];
      // A user without locations goes entirely. Otherwise the role stays if another location still
      // shows it: a viewer at `hall` and `yard` who leaves `hall` is still a viewer.
      if (Object.keys(user.PoliciesByLocationId).length === 0) delete users[userId];
      else dropUnusedRole(user, AccessRoleId);
    },
    updateUserRole(
      users,
      { payload }: PayloadAction<{ accessAssociation: AccessAssociationRecord; newRole: AccessRoleName }>,
    ) {
      const { User, LocationId, AccessRoleId } = payload.accessAssociation;
      const user = users[User?.Id ?? ''];
      if (!user) return;
      // Must come before the drop: as long as the location shows the old role, that role counts as
      // in use and would stay. If old and new are the same, it is rightly kept.
      showRole(user, LocationId, payload.newRole);
      dropUnusedRole(user, AccessRoleId);
    },
  },
});

export const {
  addUsers,
  deleteTempUser,
  removeUserFromLocation,
  replaceUser,
  resetUsers,
  setUsers,
  updateUserRole,
} = usersSlice.actions;

/** The users who hold these roles, by the user's `Id`. */
export function toUserRecords(associations: AccessAssociationRecord[]): Record<string, UserRecord> {
  // A fresh object, since the merge writes into what it is given and `initialState` must stay
  // empty.
  const users: typeof initialState = {};
  mergeAssociations(users, associations);
  return users;
}

function mergeAssociations(users: typeof initialState, associations: AccessAssociationRecord[]): void {
  for (const { User, LocationId, AccessRoleId: role } of associations) {
    const Id = User?.Id;
    // Records are keyed by the user's id, so an association without one has nowhere to go.
    if (!Id) continue;
    // `Object.hasOwn` keeps an id such as `constructor` from finding a property that every object
    // inherits.
    const known = Object.hasOwn(users, Id) ? users[Id] : undefined;
    const user: UserRecord = known ?? { ...User, Id, QuesselRoleNames: [], PoliciesByLocationId: {} };
    const shown = user.PoliciesByLocationId[LocationId];
    // Above zero means that the new role is the more privileged: a shown `viewer` gives way to
    // `reliability-manager`, but not the other way round. The role that isn't shown is still held.
    if (!shown || compareRoleNames(shown.QuesselRoleName, role) > 0) showRole(user, LocationId, role);
    else holdRole(user, role);
    users[Id] = user;
  }
}

function showRole(user: UserRecord, locationId: string, role: AccessRoleName): void {
  // Role and policy id are written together, because the id contains the role.
  user.PoliciesByLocationId[locationId] = {
    QuesselRoleName: role,
    PolicyId: toPolicyId(role, user.Name ?? '', locationId),
  };
  holdRole(user, role);
}

function holdRole(user: UserRecord, role: AccessRoleName): void {
  // The same role at a second location, or on a page that comes again, is listed once.
  if (!user.QuesselRoleNames.includes(role)) user.QuesselRoleNames.push(role);
}

function dropUnusedRole(user: UserRecord, role: AccessRoleName): void {
  if (isRoleInUse(role, user.PoliciesByLocationId)) return;
  user.QuesselRoleNames = user.QuesselRoleNames.filter((name) => name !== role);
}
