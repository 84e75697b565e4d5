/*
 * Keeps the access rights that were last set for each location.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { AccessRights } from '#src/model/wire-records';

/** What the signed-in user may do, by `LocationId`. */
const initialState: Record<string, AccessRights> = {};

export const accessRightsSlice = createSlice({
  name: 'accessRights',
  initialState,
  reducers: {
    setAccessRights(
      rights,
      { payload }: PayloadAction<{ currentLocationId: string; accessRights: AccessRights }>,
    ) {
      // Replaces the rights at this location as a whole and leaves the others alone. Immer turns
      // the assignment into a new state.
      rights[payload.currentLocationId] = payload.accessRights;
    },
  },
});

export const { setAccessRights } = accessRightsSlice.actions;
