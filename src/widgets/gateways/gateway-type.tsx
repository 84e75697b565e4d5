/*
 * Names the kind of connection a gateway has, or shows a spinner while it is online and hasn't
 * reported one. The caller can swap the texts for the kinds, but not the one beside the spinner.
 */
import { clsx } from 'clsx';
import { useTranslation } from 'react-i18next';
import type { GatewayRecord } from '#src/model/records';
import { Spinner } from '../kit-facade';
import {
  type GatewayConnectivityType,
  gatewayTypeLabelKeys,
  getGatewayConnectivityType,
  isGatewayConnectionInProgress,
} from './gateway-connectivity';
import styles from './gateway-views.module.css';

interface GatewayTypeProps {
  gateway: GatewayRecord;
  /**
   * UNKNOWN needs a text as well: a gateway that has reported no signal and isn't connected gets
   * it in place of the spinner.
   */
  textKeys?: Record<GatewayConnectivityType, string>;
}

/** Over what a gateway is connected, or that it hasn't told yet. */
export function GatewayType({ gateway, textKeys = gatewayTypeLabelKeys }: GatewayTypeProps) {
  const { t } = useTranslation();
  const type = getGatewayConnectivityType(gateway);
  if (isGatewayConnectionInProgress(type, gateway.DeviceStatus)) return <ConnectionInProgressIndicator />;
  return t(textKeys[type]);
}

function ConnectionInProgressIndicator() {
  const { t } = useTranslation();
  return (
    <span className={clsx(styles.line, 'status-inactive')}>
      <Spinner variant="disabled" />
      {t('gateway.connection_in_progress_indicator')}
    </span>
  );
}
