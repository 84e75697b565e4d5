/*
 * Ties modal definitions to the dialogs of asset classes. Each dialog is given as a function that
 * imports its module when called, so the dialogs' code isn't pulled in together with these
 * registrations, which take effect once this module runs.
 */
import { modalDefinitions } from '#src/routing/modal-definitions';
import { offerDialog } from '#src/widgets/dialogs/dialog-offers';

offerDialog(
  modalDefinitions.assetClassDetails,
  async () => (await import('./asset-class-details')).AssetClassDetailsModal,
);
offerDialog(
  modalDefinitions.assetClassDetailsMobile,
  async () => (await import('./asset-class-details')).AssetClassDetailsModalMobile,
);
offerDialog(
  modalDefinitions.addAssetClass,
  async () => (await import('./asset-class-modals')).AddAssetClassModal,
);
offerDialog(
  modalDefinitions.editAssetClass,
  async () => (await import('./asset-class-modals')).EditAssetClassModal,
);
offerDialog(
  modalDefinitions.deleteAssetClass,
  async () => (await import('./delete-asset-class-modal')).DeleteAssetClassModal,
);
