/*
 * Holds the roles in sorted order, so that readers needn't sort them.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { compareRoles } from '#src/model/roles-and-policies';
import type { AccessRole } from '#src/model/wire-records';

/** The project's roles, the most privileged first. */
const initialState: AccessRole[] = [];

export const rolesSlice = createSlice({
  name: 'roles',
  initialState,
  reducers: {
    // `sort` works in place, so a copy is sorted and the action's payload stays as it was.
    setRoles: (_, { payload }: PayloadAction<AccessRole[]>) => [...payload].sort(compareRoles),
  },
});

export const { setRoles } = rolesSlice.actions;
