import { modalDefinitions } from '#src/routing/modal-definitions';
import { offerDialog } from '#src/widgets/dialogs/dialog-offers';

offerDialog(
  modalDefinitions.addGateway,
  async () => (await import('./dialog/add-gateway-modal')).AddGatewayModal,
);
offerDialog(
  modalDefinitions.gatewayGuide,
  async () => (await import('./guide/gateway-guide-modal')).GatewayGuideModal,
);
