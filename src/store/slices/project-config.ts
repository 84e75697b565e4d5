import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

/** The project's style and sign-in options, as the sign-in proxy sends them. */
export interface ProjectConfig {
  projectStyle?: { id?: string };
  switchToSystemBrowser?: boolean;
}

export const projectConfigSlice = createSlice({
  name: 'projectConfig',
  initialState: null as ProjectConfig | null,
  reducers: {
    updateProjectConfig: (_, { payload }: PayloadAction<ProjectConfig | null | undefined>) => payload ?? null,
  },
});

export const { updateProjectConfig } = projectConfigSlice.actions;
