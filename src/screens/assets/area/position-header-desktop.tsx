/*
 * Shows the header of a position: its component type, its class and its site, with the actions for
 * those who may write. The class label gets the custom class from a hook that loads it, and
 * BandHeader leaves out what is still missing.
 */
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { componentTypeLabelKey } from '#src/model/enumerations';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { useLocationInfo } from '#src/widgets/locations/use-location-info';
import { AssetClassLabel } from '../../asset-classes/asset-class-label';
import { useCustomAssetClass } from '../../asset-classes/use-custom-asset-class';
import { PositionActionsDropdown } from '../asset-page/position-actions-dropdown';
import { BandHeader } from './band-header';

export function PositionHeaderDesktop({
  asset,
  position,
}: {
  /**
   * Optional, since AssetArea shows this header as soon as it has a position, with or without the
   * asset.
   */
  asset?: AssetRecord;
  position: PositionRecord;
}) {
  const { t } = useTranslation();
  const mayWrite = useAccessRight('WRITE', 'ASSET');
  const { siteDisplayName } = useLocationInfo(asset?.ParentId);
  // Undefined for a known ISO class, and for a custom one until its record has come.
  const customClass = useCustomAssetClass(position);
  // The label's key is the position's id, so another position starts with a fresh label.
  return (
    <BandHeader
      name={position.DisplayName}
      facts={[
        t(componentTypeLabelKey(position.Type)),
        <AssetClassLabel
          key={position.Id}
          position={position}
          customClass={customClass}
          placement="header"
        />,
        siteDisplayName,
      ]}
      data-cy="position-header"
    >
      {mayWrite && <PositionActionsDropdown asset={asset} position={position} />}
    </BandHeader>
  );
}
