import { clsx } from 'clsx';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import type { AssetState } from '#src/model/asset-state';
import type { ConnectivityState } from '#src/model/enumerations';
import { lookupTable } from '#src/shared/lookup-table';
import { useIsMobile } from '#src/store/use-is-mobile';
import { ExternalLink } from '../buttons/external-link';
import styles from './asset-state.module.css';
import offlineMark from './pictures/badge-offline-position.svg';
import { assetStateBadgeStyles, offlineBadgeStyle } from './state-colors';

interface AssetStateBadgeProps {
  assetState?: AssetState;
  connectivityState?: ConnectivityState;
  className?: string;
  /** With false the badge keeps its space. */
  isVisible?: boolean;
  /** Tells how to get a sensor where there is none. */
  showSensorPairingHint?: boolean;
  /** In place of the state's name. */
  textOverride?: string;
}

const assetStateLabelKeys: Record<AssetState, string> = lookupTable({
  ALARM: 'asset.states.alarm',
  WARNING: 'asset.states.warning',
  NEEDS_MAINTENANCE: 'asset.states.needs_maintenance',
  HEALTHY: 'asset.states.healthy',
  UNKNOWN: 'asset.states.unknown',
});

/** The state of an asset or a position, by name and colour. */
export function AssetStateBadge({
  assetState,
  connectivityState = 'ONLINE',
  className,
  isVisible = true,
  showSensorPairingHint = false,
  textOverride,
}: AssetStateBadgeProps) {
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  const isOffline = connectivityState === 'OFFLINE';
  const colors = assetState && (isOffline ? offlineBadgeStyle : assetStateBadgeStyles[assetState]);
  if (!colors) return null;

  // Of a state that only a newer service knows, all that can be said is that it is offline.
  const text = textOverride ?? t(assetStateLabelKeys[assetState] ?? 'common.offline');
  return (
    <span
      className={clsx(styles.badge, isMobile && styles.mobile, !isVisible && styles.unseen, className)}
      data-cy="asset-state-badge"
    >
      {assetState === 'UNKNOWN' ? (
        <>
          <span className={styles['no-sensor']}>{text}</span>
          {showSensorPairingHint && <SensorPairingHint />}
        </>
      ) : (
        <span className={styles.pill} style={colors} data-cy="badge-background">
          {text}
          {isOffline && (
            <img className={styles.mark} src={offlineMark} alt={t('common.offline')} data-cy="offline-icon" />
          )}
        </span>
      )}
    </span>
  );
}

function SensorPairingHint() {
  const { t } = useTranslation();
  const { noSensorsTrl, helpLinks } = useAppContext().brandConfig;
  return (
    <span>
      {t(noSensorsTrl)}&nbsp;
      <ExternalLink href={t(helpLinks.addSensorTrl)} text={t('asset.no_sensor_learn_more')} wordWrap />
    </span>
  );
}
