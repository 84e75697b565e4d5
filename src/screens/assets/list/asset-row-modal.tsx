import { useState } from 'react';
import { parseAssetId } from '#src/model/identifiers';
import { toAssetRecord } from '#src/model/record-converters';
import type { AssetRecord } from '#src/model/records';
import { useLocation } from '#src/routing/use-location';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { isCancel, isTemporaryFailure } from '#src/service/request-error';
import { findAssetRequest } from '#src/service/requests/assets';
import { readActionMenuItem } from '#src/widgets/buttons/action-menu-hash';
import { useDropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { AssetActionsMenu } from './asset-actions-menu';

/**
 * The dialog that a row's menu has put into the address. After a reload that row may be far down the list, and
 * after a step back its asset may be gone.
 */
export function AssetRowModal({ assets }: { assets: readonly AssetRecord[] }) {
  const id = readActionMenuItem(useLocation().hash);
  // Coming back from another app cuts the list down to its first page, which mustn't cost what was typed.
  const [held, setHeld] = useState<AssetRecord>();
  const asset = [assets.find(({ Id }) => Id === id), held].find((entry) => entry?.Id === id);
  if (asset !== held) setHeld(asset);

  const [missingId, setMissingId] = useState<string>();
  useDropFragment(id !== undefined && id === missingId);
  const soughtId = asset ? undefined : id;
  useAutoRefresh(
    async () => {
      const paths = parseAssetId(soughtId);
      if (!paths) return;
      try {
        setHeld(toAssetRecord((await findAssetRequest(paths).doRequest()).data.Asset));
      } catch (error) {
        if (isTemporaryFailure(error) || isCancel(error)) throw error;
        setMissingId(soughtId);
      }
    },
    { autoRefresh: false, restartOn: [soughtId] },
  );

  return asset && <AssetActionsMenu asset={asset} variant="hidden" />;
}
