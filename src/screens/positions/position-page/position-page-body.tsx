/*
 * Puts together the page of a position that has been loaded. It gathers access rights, sensor and
 * recent transitions once and hands them down, so that header, commentary and tabs speak of the
 * same sensor and the same transition. Phones get a separate header above the commentary; on wide
 * screens the commentary box stands alone.
 */
import { clsx } from 'clsx';
import { useAccessRight, useWriteDisabled } from '#src/access/use-access-right';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { useIsMobile } from '#src/store/use-is-mobile';
import { useScrollToTop } from '#src/widgets/use-scroll-to-top';
import { CommentaryBox, CommentaryBoxMobile } from '../transitions/commentary-box';
import { PositionHeader } from '../transitions/position-header';
import { useAssetStateTransitions } from '../transitions/use-asset-state-transitions';
import { PositionActions } from './position-actions';
import styles from './position-page.module.css';
import { PositionTabs } from './position-tabs';
import { usePositionSensor } from './use-position-sensor';
import { useSensorOfflineAlert } from './use-sensor-offline-alert';

export function PositionPageBody({ position, asset }: { position: PositionRecord; asset?: AssetRecord }) {
  const isMobile = useIsMobile();
  const measurementsAccess = useAccessRight('READ', 'MEASUREMENT');
  const mayEdit = useAccessRight('WRITE', 'ASSET');
  const isPairingDisabled = useWriteDisabled('ASSET');
  const { sensor, isFresh } = usePositionSensor(position);
  // A sensor that is merely remembered could raise a false alert, so it is withheld until the
  // answer is fresh.
  useSensorOfflineAlert(position, isFresh ? sensor : undefined);
  // Another position can be shown without the page being mounted anew, hence the id.
  useScrollToTop([position.Id]);

  // Maintenance is explained by what was acknowledged.
  const [latest, before] = useAssetStateTransitions(position, 2);
  // With `NEEDS_MAINTENANCE` on top of `ALARM`, the alarm is taken. That is why two transitions
  // are requested.
  const transition = latest?.NewState === 'NEEDS_MAINTENANCE' ? before : latest;

  // For the tabs, a fresh answer without a sensor counts as known too: it says that there is none.
  return (
    <div className={clsx(!isMobile && styles.desktop)}>
      {isMobile ? (
        <>
          <PositionHeader position={position} sensor={sensor} pairSensorDisabled={isPairingDisabled} />
          <CommentaryBoxMobile position={position} sensor={sensor} transition={transition} />
        </>
      ) : (
        <CommentaryBox position={position} sensor={sensor} transition={transition} />
      )}
      <PositionTabs
        asset={asset}
        assetStateTransition={transition}
        isMobile={isMobile}
        measurementsAccess={measurementsAccess}
        position={position}
        positionActions={mayEdit && <PositionActions position={position} asset={asset} />}
        sensor={sensor}
        isSensorKnown={isFresh || sensor !== undefined}
      />
    </div>
  );
}
