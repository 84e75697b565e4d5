/*
 * Ties three dialog definitions to loaders; a dialog's module is imported when its loader is
 * called, not together with this one.
 */
import { modalDefinitions } from '#src/routing/modal-definitions';
import { offerDialog } from '#src/widgets/dialogs/dialog-offers';

offerDialog(modalDefinitions.addSite, async () => (await import('./add-site-modal')).AddSiteModal);
offerDialog(modalDefinitions.editSite, async () => (await import('./edit-site-modal')).EditSiteModal);
offerDialog(modalDefinitions.deleteSite, async () => (await import('./delete-site-modal')).DeleteSiteModal);
