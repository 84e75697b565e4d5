import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

/** `flagMap` holds the names of the features that the service has switched on, by `kelvraAccountId`. */
const initialState: { flagMap: Record<string, string[]> } = { flagMap: {} };

interface AccountFlags {
  accountId: string;
  featureFlags: string[];
}

export const featureFlagsSlice = createSlice({
  name: 'featureFlags',
  initialState,
  reducers: {
    addFlags({ flagMap }, { payload: { accountId, featureFlags } }: PayloadAction<AccountFlags>) {
      const known = Object.hasOwn(flagMap, accountId) ? flagMap[accountId] : undefined;
      flagMap[accountId] = [...new Set([...(known ?? []), ...featureFlags])];
    },
    /** Forgets the flags of every other account. */
    setFlags: (_, { payload: { accountId, featureFlags } }: PayloadAction<AccountFlags>) => ({
      flagMap: { [accountId]: featureFlags },
    }),
  },
});

export const { addFlags, setFlags } = featureFlagsSlice.actions;
