/*
 * Draws a WiFi symbol of four strokes, as many of them opaque as the signal has levels, and a lock
 * if the network is secured. Without a usable signal it draws nothing.
 */
import { clsx } from 'clsx';
import { useTranslation } from 'react-i18next';
import styles from './gateway-views.module.css';
import { wifiIconFor } from './wifi-signal';

interface WifiIconProps {
  /** Above 0 the network is secured, and the icon bears a lock. */
  authenticationMode?: number;
  /** In dBm. */
  rssi: number;
  className?: string;
  /**
   * Takes the place of the title that otherwise says whether the network is secured.
   */
  text?: string;
}

/** From the innermost. */
const waves = [
  'M12 19.5h.01',
  'M8.8 15.8a5 5 0 0 1 6.4 0',
  'M5.5 12a10 10 0 0 1 13 0',
  'M2.2 8.2a15 15 0 0 1 19.6 0',
];

/** The strength of a radio signal, in four steps. */
export function WifiIcon({ authenticationMode = 0, rssi, className, text }: WifiIconProps) {
  const { t } = useTranslation();
  // At -65 dBm, for example, the level is 3: the dot and the two inner arcs are opaque and the
  // outermost is faint.
  const icon = wifiIconFor(authenticationMode, rssi);
  if (!icon) return null;
  return (
    <svg viewBox="0 0 24 24" role="img" className={clsx('kelvraui-icon wifi-icon', styles.wifi, className)}>
      <title>
        {text ?? t(icon.isLocked ? 'gateway.commissioning.secured_wifi' : 'gateway.commissioning.open_wifi')}
      </title>
      {waves.map((wave, index) => (
        <path key={wave} d={wave} opacity={index < icon.level ? 1 : 0.2} />
      ))}
      {icon.isLocked && (
        <g strokeWidth={1.4}>
          <path d="M19 18.5V17a1.7 1.7 0 0 1 3.4 0v1.5" />
          <path d="M18.2 18.8h5v3.7h-5z" fill="currentColor" />
        </g>
      )}
    </svg>
  );
}
