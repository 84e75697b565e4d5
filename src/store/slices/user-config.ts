import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { UserConfig } from '#src/model/project-identity';

/** Empty until the device is set up for a project. */
const initialState: Partial<UserConfig> = {};

export const userConfigSlice = createSlice({
  name: 'userConfig',
  initialState,
  reducers: {
    /** Switches project: the root reducer also resets what belonged to the project before. */
    updateUserConfig: (userConfig, { payload }: PayloadAction<UserConfig | undefined>) =>
      payload ?? userConfig,
  },
});

export const { updateUserConfig } = userConfigSlice.actions;
