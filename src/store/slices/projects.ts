/*
 * Keeps the saved projects in a list, the latest added in front. Removal and update find their
 * project by its `UserConfig`, so a project can be renamed and is still found.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { isSameUserConfig, type SavedProject } from '#src/model/project-identity';

const initialState: SavedProject[] = [];

export const projectsSlice = createSlice({
  name: 'projects',
  initialState,
  reducers: {
    addProject(projects, { payload }: PayloadAction<SavedProject>) {
      projects.unshift(payload);
    },
    removeProject(projects, { payload }: PayloadAction<SavedProject>) {
      const index = projects.findIndex((project) => isSameProject(project, payload));
      // An index of -1 would make `splice` cut off the last project.
      if (index >= 0) projects.splice(index, 1);
    },
    updateProject: (projects, { payload }: PayloadAction<SavedProject>) =>
      projects.map((project) => (isSameProject(project, payload) ? payload : project)),
  },
});

export const { addProject, removeProject, updateProject } = projectsSlice.actions;

function isSameProject(a: SavedProject, b: SavedProject): boolean {
  return isSameUserConfig(a.UserConfig, b.UserConfig);
}
