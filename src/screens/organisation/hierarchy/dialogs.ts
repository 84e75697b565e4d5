/*
 * Offers the dialogs of the hierarchy under their modal definitions. It exports nothing and works
 * by being imported, which has to happen before one of them is to be shown. Each dialog's module
 * is loaded only when its loader is called.
 */
import { modalDefinitions } from '#src/routing/modal-definitions';
import { offerDialog } from '#src/widgets/dialogs/dialog-offers';

offerDialog(
  modalDefinitions.editLevel,
  async () => (await import('./levels/edit-level-modal')).EditLevelModal,
);
offerDialog(
  modalDefinitions.toggleLevel,
  async () => (await import('./levels/toggle-level-modal')).ToggleLevelModal,
);
offerDialog(
  modalDefinitions.addLocation,
  async () => (await import('./locations/add-location-modal')).AddLocationModal,
);
offerDialog(
  modalDefinitions.editLocation,
  async () => (await import('./locations/edit-location-modal')).EditLocationModal,
);
offerDialog(
  modalDefinitions.moveLocation,
  async () => (await import('./locations/move-location-modal')).MoveLocationModal,
);
offerDialog(
  modalDefinitions.deleteLocation,
  async () => (await import('./locations/delete-location-modal')).DeleteLocationModal,
);
