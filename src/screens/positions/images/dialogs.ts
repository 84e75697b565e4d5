import { modalDefinitions } from '../../../routing/modal-definitions';
import { offerDialog } from '../../../widgets/dialogs/offered-dialogs';

offerDialog(
  modalDefinitions.fullScreenImage,
  async () => (await import('./full-screen-image-modal')).FullScreenImageModal,
);
