/*
 * Registers a loader for each gateway dialog under its modal definition. The calls run when the
 * module is evaluated and nothing is exported, so it has to be imported for its effect. The
 * dynamic imports keep a dialog's code unloaded by this module until its loader is called.
 */
import { modalDefinitions } from '#src/routing/modal-definitions';
import { offerDialog } from '#src/widgets/dialogs/dialog-offers';

offerDialog(
  modalDefinitions.gatewayDetails,
  async () => (await import('./gateway-details-modal')).GatewayDetailsModal,
);
offerDialog(
  modalDefinitions.gatewayDetailsMobile,
  async () => (await import('./gateway-details-mobile-modal')).GatewayDetailsMobileModal,
);
offerDialog(
  modalDefinitions.editGateway,
  async () => (await import('./edit-gateway-modal')).EditGatewayModal,
);
offerDialog(
  modalDefinitions.gatewayDelete,
  async () => (await import('./delete-gateway-modal')).DeleteGatewayModal,
);
offerDialog(
  modalDefinitions.scanGatewayInstruction,
  async () => (await import('./qr/scan-gateway-instruction-modal')).ScanGatewayInstructionModal,
);
offerDialog(
  modalDefinitions.scanGatewayQRCode,
  async () => (await import('./qr/scan-gateway-qr-code-modal')).ScanGatewayQRCodeModal,
);
