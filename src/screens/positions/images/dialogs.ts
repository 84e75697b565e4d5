import { modalDefinitions } from '../../../routing/modal-definitions';
import { offerDialog } from '../../../widgets/dialogs/dialog-offers';

offerDialog(
  modalDefinitions.fullScreenImage,
  async () => (await import('./full-screen-image-modal')).FullScreenImageModal,
);
