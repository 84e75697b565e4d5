/*
 * Registers the photo viewer for its modal definition, through a function that imports its code.
 */
import { modalDefinitions } from '#src/routing/modal-definitions';
import { offerDialog } from '#src/widgets/dialogs/dialog-offers';

offerDialog(
  modalDefinitions.fullScreenImage,
  async () => (await import('./full-screen-image-modal')).FullScreenImageModal,
);
