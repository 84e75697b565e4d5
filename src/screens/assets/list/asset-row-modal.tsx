import { useState } from 'react';
import type { AssetRecord } from '#src/model/records';
import { useLocation } from '#src/routing/use-location';
import type { ListLoader } from '#src/service/hooks/use-list-loader';
import { useNextPage } from '#src/service/hooks/use-next-page';
import { isActionMenuHashOf } from '#src/widgets/buttons/action-menu-hash';
import { AssetActionsMenu } from './asset-actions-menu';

interface AssetRowModalProps {
  assets: readonly AssetRecord[];
  listLoader?: ListLoader;
}

/** The dialog that a row's menu has put into the address. After a reload that row may be far down the list. */
export function AssetRowModal({ assets, listLoader }: AssetRowModalProps) {
  const { hash } = useLocation();
  const isNamed = hash.includes('@');
  // Coming back from another app cuts the list down to its first page, which mustn't cost what was typed.
  const [held, setHeld] = useState<AssetRecord>();
  const asset = isNamed
    ? [...assets, held].find((entry) => entry && isActionMenuHashOf(hash, entry.Id))
    : undefined;
  if (asset !== held) setHeld(asset);
  useNextPage(listLoader, isNamed && !asset);

  return asset && <AssetActionsMenu asset={asset} variant="hidden" />;
}
