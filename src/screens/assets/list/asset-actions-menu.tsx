import { useTranslation } from 'react-i18next';
import { useSiteRights } from '../../../access/use-site-rights';
import type { AssetRecord } from '../../../model/records';
import { modalDefinitions } from '../../../routing/modal-definitions';
import { DialogActionsMenu, dialogAction } from '../../../widgets/buttons/dialog-actions-menu';

export function AssetActionsMenu({ asset, variant }: { asset: AssetRecord; variant?: 'overflow' }) {
  const { t } = useTranslation();
  const { canAccessMultipleSites } = useSiteRights();
  return (
    <DialogActionsMenu
      id={asset.Id}
      variant={variant}
      ariaLabel={t('mobile_options.asset')}
      actions={[
        dialogAction('edit', modalDefinitions.editAsset, { asset }),
        canAccessMultipleSites && dialogAction('move', modalDefinitions.moveAsset, { asset }),
        dialogAction('delete', modalDefinitions.deleteAsset, { asset }),
      ]}
    />
  );
}
