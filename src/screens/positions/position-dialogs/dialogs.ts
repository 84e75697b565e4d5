/*
 * Offers the dialogs for editing a position, for its class and for its deletion under their modal
 * definitions. Each loader imports its own module when called, so registering them here doesn't
 * load their code.
 */
import { modalDefinitions } from '#src/routing/modal-definitions';
import { offerDialog } from '#src/widgets/dialogs/dialog-offers';

offerDialog(
  modalDefinitions.editPosition,
  async () => (await import('./edit-position-modal')).EditPositionModal,
);
offerDialog(
  modalDefinitions.editPositionIsoClass,
  async () => (await import('./edit-position-iso-class-modal')).EditPositionIsoClassModal,
);
offerDialog(
  modalDefinitions.editPositionIsoClassUnhealthy,
  async () => (await import('./edit-position-iso-class-unhealthy-modal')).EditPositionIsoClassUnhealthyModal,
);
offerDialog(
  modalDefinitions.deletePosition,
  async () => (await import('./delete-position-modal')).DeletePositionModal,
);
