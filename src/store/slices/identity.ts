import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { User } from '#src/model/wire-records';

/** Who is signed in. */
export interface Identity {
  sessionToken?: string;
  user?: User;
}

const initialState: Identity = {};

export const identitySlice = createSlice({
  name: 'identity',
  initialState,
  reducers: {
    updateAuthIdentity: (identity, { payload }: PayloadAction<Identity>) => ({ ...identity, ...payload }),
    /** The root reducer also resets what belonged to the session. */
    signOut: () => initialState,
  },
});

export const { signOut, updateAuthIdentity } = identitySlice.actions;
