/*
 * Holds the record of the project, null at first; `setProject` replaces it as a whole and merges
 * nothing.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { ProjectRecord } from '#src/model/records';

export const projectSlice = createSlice({
  name: 'project',
  initialState: null as ProjectRecord | null,
  reducers: {
    setProject: (_, { payload }: PayloadAction<ProjectRecord>) => payload,
  },
});

export const { setProject } = projectSlice.actions;
