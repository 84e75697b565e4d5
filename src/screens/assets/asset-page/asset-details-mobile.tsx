/*
 * Lays out an asset for a narrow screen: a header with its state, then its positions, then its
 * facts. Absent positions mean waiting and an empty list means none, and the two must stay
 * distinct on their way down. The rows drawn come from a hook that also gets the positions, and
 * their number decides between the list and the help text.
 */
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useAppContext } from '#src/context/app-context';
import { isHealthyOrUnknown } from '#src/model/asset-urgency';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { AssetStateIcon } from '#src/widgets/asset-state/asset-state-icon';
import { AppButton } from '#src/widgets/buttons/app-button';
import { useRowsWithEdited } from '#src/widgets/buttons/use-rows-with-edited';
import { LocationBreadcrumb } from '#src/widgets/locations/location-breadcrumb';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { useAddPositionPairSensorModal } from '../../positions/pairing/use-add-position-pair-sensor-modal';
import { AssetActionsMenu } from '../list/asset-actions-menu';
import { Waiting } from '../waiting';
import styles from './asset-page.module.css';
import { AssetPositionsSection } from './asset-positions-section';

interface AssetDetailsMobileProps {
  asset: AssetRecord;
  /** Absent while the positions are on their way. */
  positions?: PositionRecord[];
}

export function AssetDetailsMobile({ asset, positions }: AssetDetailsMobileProps) {
  const { t } = useTranslation();
  // The hook gets an empty list while the positions are absent, so zero rows alone can't tell
  // "none" from "not here yet". That is why the help text below also asks for `positions`.
  const rows = useRowsWithEdited(positions ?? [], 'edit_position');
  return (
    <div className={styles.page}>
      <AssetDetailsHeader asset={asset} positions={positions} />
      {!positions && <Waiting />}
      {positions && rows.length === 0 && (
        <ContentPanel noMargin>
          <div>{t('asset.no_positions_help')}</div>
        </ContentPanel>
      )}
      {rows.length > 0 && <AssetPositionsSection asset={asset} positions={rows} />}
      <AssetDetailsInfo asset={asset} />
    </div>
  );
}

function AssetDetailsHeader({ asset, positions }: AssetDetailsMobileProps) {
  const { t } = useTranslation();
  const { online } = useAppContext();
  const mayWrite = useAccessRight('WRITE', 'ASSET');
  const { addPositionPairSensorModal, showAddPositionPairSensorModal } = useAddPositionPairSensorModal({
    parentAsset: asset,
  });
  // An open issue matters more than another position. Until the positions come, the asset's state speaks for them.
  const isCalm = (positions ?? [asset]).every(({ State }) => isHealthyOrUnknown(State));
  // `every` holds for an empty list, so an asset without positions gets the primary button
  // whatever its own State is. One position that is neither healthy nor unknown is enough to turn
  // it to 'normal'. The modal hangs on the same right as the button, so it leaves the page too
  // when the right is lost.
  return (
    <div className={styles.header} data-cy="asset-details-header">
      <h1>{asset.DisplayName}</h1>
      <div className={styles.line}>
        <AssetStateIcon assetState={asset.State} connectivityState={asset.ConnectivityState} />
        {mayWrite && (
          <AppButton
            variant={isCalm ? 'primary' : 'normal'}
            disabled={!online}
            data-cy="add-position"
            onClick={showAddPositionPairSensorModal}
          >
            {t('position.add')}
          </AppButton>
        )}
      </div>
      {mayWrite && addPositionPairSensorModal}
    </div>
  );
}

/**
 * Without a ParentId the term stays and its description is empty. The menu of actions needs the
 * right to write; the facts are shown without it.
 */
export function AssetDetailsInfo({ asset }: { asset: AssetRecord }) {
  const { t } = useTranslation();
  const mayWrite = useAccessRight('WRITE', 'ASSET');
  return (
    <ContentPanel
      title={t('asset.details')}
      actions={mayWrite && <AssetActionsMenu asset={asset} />}
      noMargin
    >
      <dl className={styles.facts}>
        <dt>{t('site.label')}</dt>
        <dd>{asset.ParentId && <LocationBreadcrumb locationId={asset.ParentId} />}</dd>
      </dl>
    </ContentPanel>
  );
}
