/*
 * Registers a loader for each of four asset dialogs under its modal definition. The dialog modules
 * are imported dynamically inside the loaders, so none is imported statically here.
 */
import { modalDefinitions } from '#src/routing/modal-definitions';
import { offerDialog } from '#src/widgets/dialogs/dialog-offers';

offerDialog(modalDefinitions.addAsset, async () => (await import('./add-asset-modal')).AddAssetModal);
offerDialog(modalDefinitions.editAsset, async () => (await import('./edit-asset-modal')).EditAssetModal);
offerDialog(modalDefinitions.moveAsset, async () => (await import('./move-asset-modal')).MoveAssetModal);
offerDialog(
  modalDefinitions.deleteAsset,
  async () => (await import('./delete-asset-modal')).DeleteAssetModal,
);
