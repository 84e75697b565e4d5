/*
 * Registers a loader for each project dialog under its modal definition, as a side effect of
 * importing this module. The dynamic imports run when a loader is called, not at registration.
 */
import { modalDefinitions } from '#src/routing/modal-definitions';
import { offerDialog } from '#src/widgets/dialogs/dialog-offers';

offerDialog(modalDefinitions.addProject, async () => (await import('./add-project-modal')).AddProjectModal);
offerDialog(
  modalDefinitions.removeProject,
  async () => (await import('./remove-projects-modal')).RemoveProjectsModal,
);
offerDialog(
  modalDefinitions.projectNavigationInfo,
  async () => (await import('./project-navigation-info-modal')).ProjectNavigationInfoModal,
);
offerDialog(
  modalDefinitions.autoAddProject,
  async () => (await import('./auto-add-project-modal')).AutoAddProjectModal,
);
