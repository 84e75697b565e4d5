/*
 * Draws one asset as a row of the phone's list, and its positions beneath while it is unfolded.
 * Which rows are unfolded is kept by the parent, which passes `isExpanded` down and gets changes
 * back through `setExpanded`. The unfolded part refreshes the positions, and draws them from the
 * asset record that comes in as a prop.
 */
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import type { AssetRecord } from '#src/model/records';
import { ignoreSecondTap } from '#src/platform/ignore-second-tap';
import { useFreshPositions } from '#src/service/hooks/use-fresh-positions';
import { AssetStateIcon } from '#src/widgets/asset-state/asset-state-icon';
import { useSortedPositions } from '#src/widgets/asset-state/use-sorted-positions';
import { UnstyledButton } from '#src/widgets/buttons/plain-buttons';
import { Icon } from '#src/widgets/kit-facade';
import { useLocationInfo } from '#src/widgets/locations/use-location-info';
import { MobileListItem } from '#src/widgets/mobile-lists/mobile-list-item';
import { openAsset, openPosition } from '../open-pages';
import type { Expansion } from '../use-expanded-assets';
import { AssetActionsMenu } from './asset-actions-menu';
import styles from './list.module.css';
import { PositionListItem } from './position-list-item';

/**
 * `setExpanded` should stay the same function between renders, or `memo` would draw all rows anew
 * whenever one unfolds.
 */
interface AssetListItemProps extends Pick<Expansion, 'setExpanded'> {
  asset: AssetRecord;
  isExpanded: boolean;
}

/** A tap unfolds an asset of several positions, and opens any other. */
export const AssetListItem = memo(function AssetListItem({
  asset,
  isExpanded,
  setExpanded,
}: AssetListItemProps) {
  const mayWrite = useAccessRight('WRITE', 'ASSET');
  const { isRootLocation, siteDisplayName } = useLocationInfo(asset.ParentId);
  // An unknown count is taken as 0. With 0 or 1 a tap opens the page, from 2 on it unfolds. If the
  // count falls to 1 while the row is unfolded, the row folds, although its id may still be among
  // the expanded ones.
  const isExpandable = (asset.PositionCount ?? 0) > 1;
  // Without the guard, the second tap of a double one would fold the row that the first has just
  // unfolded.
  function toggle() {
    ignoreSecondTap();
    setExpanded(asset.Id, !isExpanded);
  }

  return (
    <MobileListItem
      dataCy={`asset-item-${asset.Id}`}
      main={asset.DisplayName}
      subs={isRootLocation ? [] : [siteDisplayName]}
      status={<AssetStateIcon assetState={asset.State} connectivityState={asset.ConnectivityState} />}
      statusPosition="center"
      actionsButton={mayWrite && <AssetActionsMenu asset={asset} variant="overflow" />}
      isExpandable={isExpandable}
      expanded={isExpandable && isExpanded}
      expandableSection={<UnfoldedAsset asset={asset} onFailure={() => setExpanded(asset.Id, false)} />}
      onClick={() => (isExpandable ? toggle() : openAsset(asset.Id))}
    />
  );
});

/**
 * When the positions can't be fetched, `onFailure` folds the row, so the next tap unfolds it and
 * tries again.
 */
function UnfoldedAsset({ asset, onFailure }: { asset: AssetRecord; onFailure: () => void }) {
  // Not in the row itself: each of thousands would render twice, and keep a timer, for nothing.
  useFreshPositions(asset.Id, { onFailure });
  // Gives what the record holds so far, perhaps nothing yet; the refresh above returns nothing
  // that is used here.
  const positions = useSortedPositions(asset);
  return (
    <>
      {/* This row doesn't wait for the positions: in poor reception it is the only way to the asset. */}
      <ViewAssetRow asset={asset} />
      {positions.map((position) => (
        <PositionListItem
          key={position.Id}
          asset={asset}
          position={position}
          noActionsButton
          onClick={() => openPosition(position.Id)}
        />
      ))}
    </>
  );
}

function ViewAssetRow({ asset }: { asset: AssetRecord }) {
  const { t } = useTranslation();
  return (
    <div className={styles.row}>
      <UnstyledButton className={styles.view} data-cy="view-asset" onClick={() => openAsset(asset.Id)}>
        {t('common.view', { name: asset.DisplayName })}
        <Icon name="angle-right" />
      </UnstyledButton>
    </div>
  );
}
