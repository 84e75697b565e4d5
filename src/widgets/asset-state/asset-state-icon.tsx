/*
 * Turns a state and a connectivity into a text for a missing sensor, a picture, or nothing at all.
 * The picture is looked up by state and then by connectivity, and its words are made from the same
 * two values, so that alt text and tooltip agree with what is drawn.
 */
import { clsx } from 'clsx';
import { useTranslation } from 'react-i18next';
import type { AssetState } from '#src/model/asset-state';
import type { ConnectivityState } from '#src/model/enumerations';
import { lookupTable } from '#src/shared/lookup-table';
import { useIsMobile } from '#src/store/use-is-mobile';
import styles from './asset-state.module.css';
import { assetStateText } from './asset-state-text';
import alarm from './pictures/alarm.svg';
import alarmOffline from './pictures/alarm-offline.svg';
import healthy from './pictures/healthy.svg';
import healthyOffline from './pictures/healthy-offline.svg';
import maintenance from './pictures/maintenance.svg';
import maintenanceOffline from './pictures/maintenance-offline.svg';
import warning from './pictures/warning.svg';
import warningOffline from './pictures/warning-offline.svg';

interface AssetStateIconProps {
  assetState?: AssetState;
  connectivityState?: ConnectivityState;
}

/** Each state has a shape of its own, so that it can be told in grey and without an eye for colours. */
const pictures: Partial<Record<AssetState, Record<ConnectivityState, string>>> = lookupTable({
  ALARM: { ONLINE: alarm, OFFLINE: alarmOffline },
  WARNING: { ONLINE: warning, OFFLINE: warningOffline },
  NEEDS_MAINTENANCE: { ONLINE: maintenance, OFFLINE: maintenanceOffline },
  HEALTHY: { ONLINE: healthy, OFFLINE: healthyOffline },
});

/** The state of an asset as a picture. */
export function AssetStateIcon({
  assetState = 'UNKNOWN',
  connectivityState = 'ONLINE',
}: AssetStateIconProps) {
  const { t } = useTranslation();
  // Both hooks stand above the early returns, since React needs the same hooks in the same order
  // on every render.
  const isMobile = useIsMobile();
  // A state left out arrives here too, through the default, and connectivity plays no part in it.
  if (assetState === 'UNKNOWN') {
    return (
      <span className={styles['no-sensor']} data-cy="asset-state-no-sensor">
        {t('asset.no_sensor')}
      </span>
    );
  }
  // Whatever isn't OFFLINE counts as ONLINE. A state without a row in the table gives undefined,
  // and then nothing is rendered.
  const picture = pictures[assetState]?.[connectivityState === 'OFFLINE' ? 'OFFLINE' : 'ONLINE'];
  if (!picture) return null;

  const text = assetStateText(t, assetState, connectivityState);
  return (
    <img
      className={clsx(styles.icon, !isMobile && styles.small)}
      src={picture}
      alt={text}
      title={text}
      data-cy="asset-state-icon"
    />
  );
}
