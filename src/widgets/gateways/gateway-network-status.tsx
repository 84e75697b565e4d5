/*
 * Turns a gateway's properties, which arrive as strings, into short figures for traffic and WiFi
 * strength. The combined line shows a text instead when the gateway isn't connected, and nothing
 * while it has no properties. Its parts are exported too and stand on their own: with missing
 * properties they show dashes.
 */
import { useTranslation } from 'react-i18next';
import type { GatewayRecord } from '#src/model/records';
import { formatByteSize } from '#src/shared/numbers';
import { Icon } from '../kit-facade';
import { getGatewayConnectivityType } from './gateway-connectivity';
import styles from './gateway-views.module.css';
import { WifiIcon } from './wifi-icon';
import { wifiStrengthKey } from './wifi-signal';

interface FigureProps {
  gateway: GatewayRecord;
  'data-cy'?: string;
}

/** A gateway's traffic and signal on one line. */
export function GatewayNetworkStatus({ gateway }: { gateway: GatewayRecord }) {
  const { t } = useTranslation();
  if (gateway.DeviceStatus !== 'CONNECTED') return t('gateway.network_not_connected');
  // A gateway can be connected before it has reported any properties. Its type is then shown as
  // still connecting, so there is nothing to add here.
  if (!gateway.Properties) return null;
  return (
    <div className={styles.figures}>
      <TrafficUp gateway={gateway} data-cy="trafficOut" />
      <TrafficDown gateway={gateway} data-cy="trafficIn" />
      {getGatewayConnectivityType(gateway) === 'WIFI' && (
        <WifiSignalStatus gateway={gateway} data-cy="wiFiRSSI" />
      )}
    </div>
  );
}

export function TrafficUp({ gateway, 'data-cy': dataCy }: FigureProps) {
  return <Traffic direction="up" bytes={gateway.Properties?.trafficOut} dataCy={dataCy} />;
}

export function TrafficDown({ gateway, 'data-cy': dataCy }: FigureProps) {
  return <Traffic direction="down" bytes={gateway.Properties?.trafficIn} dataCy={dataCy} />;
}

function Traffic({
  direction,
  bytes,
  dataCy,
}: {
  direction: 'up' | 'down';
  /**
   * Tested as text, so "0" is truthy and reads 0 B, while a missing or empty count gives a dash.
   */
  bytes?: string;
  dataCy?: string;
}) {
  const { t } = useTranslation();
  const label = t(direction === 'up' ? 'gateway.traffic.up' : 'gateway.traffic.down');
  // The icon's name is put together from the direction, as upload or download. The label is there
  // twice, as a title for the mouse and as the icon's name for a screen reader.
  return (
    <span className={styles.line} title={label}>
      <span role="img" aria-label={label} className={styles.line}>
        <Icon name={`${direction}load`} />
      </span>
      <span data-cy={dataCy}>{bytes ? formatByteSize(bytes) : '-'}</span>
    </span>
  );
}

/**
 * Doesn't look at the kind of connection itself. The 127 that marks a cable would pass here as a
 * strong signal, which is why GatewayNetworkStatus renders this for WIFI only.
 */
export function WifiSignalStatus({ gateway, 'data-cy': dataCy }: FigureProps) {
  const { t } = useTranslation();
  const { wiFiRSSI, ipAddress } = gateway.Properties ?? {};
  // A missing signal must not become 0, which would count as the strongest level. NaN fits no
  // level, so no icon is drawn.
  const signal = wiFiRSSI ? Number(wiFiRSSI) : Number.NaN;
  // Empty for a signal that is there but isn't a number, such as "none": the text then stays
  // blank, whereas a missing signal gives a dash.
  const wordKey = wifiStrengthKey(signal);
  return (
    <span className={styles.line} title={t('common.status')}>
      <WifiIcon rssi={signal} text={ipAddress || t('common.wifi')} className="kelvraui-icon-size-normal" />
      <span data-cy={dataCy}>{wiFiRSSI ? wordKey && t(wordKey) : '-'}</span>
    </span>
  );
}
