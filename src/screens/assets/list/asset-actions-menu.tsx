/*
 * Builds the menu of an asset from dialog actions, with the asset handed to each dialog. It
 * doesn't ask for the right to write: the list's rows and the list's screen do that before they
 * render it. Without a variant the menu keeps its dialogs to itself.
 */
import { useTranslation } from 'react-i18next';
import { useSiteRights } from '#src/access/use-site-rights';
import type { AssetRecord } from '#src/model/records';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { DialogActionsMenu, dialogAction } from '#src/widgets/buttons/dialog-actions-menu';

interface AssetActionsMenuProps {
  asset: AssetRecord;
  /** A list's rows have the "overflow" menus, and leave their dialogs to one "hidden" menu beside the list. */
  variant?: 'overflow' | 'hidden';
}

export function AssetActionsMenu({ asset, variant }: AssetActionsMenuProps) {
  const { t } = useTranslation();
  // Without access to several sites the entry for moving becomes `false` in the list of actions.
  const { canAccessMultipleSites } = useSiteRights();
  return (
    <DialogActionsMenu
      id={asset.Id}
      variant={variant}
      noModal={variant === 'overflow'}
      ariaLabel={t('mobile_options.asset')}
      actions={[
        dialogAction('edit', modalDefinitions.editAsset, { asset }),
        canAccessMultipleSites && dialogAction('move', modalDefinitions.moveAsset, { asset }),
        dialogAction('delete', modalDefinitions.deleteAsset, { asset }),
      ]}
    />
  );
}
