import type { GatewayRecord } from '#src/model/records';

export type GatewayConnectivityType = 'WIFI' | 'ETHERNET' | 'UNKNOWN';

/** A gateway on a cable reports this in place of a signal. */
const noWifiMarker = '127';

export function getGatewayConnectivityType({
  Properties,
}: Pick<GatewayRecord, 'Properties'>): GatewayConnectivityType {
  const signal = Properties?.wiFiRSSI;
  if (!signal) return 'UNKNOWN';
  return signal === noWifiMarker ? 'ETHERNET' : 'WIFI';
}

/** A new gateway is online some seconds before it tells over what. */
export function isGatewayConnectionInProgress(
  type: GatewayConnectivityType,
  status: GatewayRecord['DeviceStatus'],
): boolean {
  return status === 'CONNECTED' && type === 'UNKNOWN';
}

/** What lists call the kinds of connection. */
export const gatewayTypeLabelKeys = {
  WIFI: 'gateway.type.wifi',
  ETHERNET: 'gateway.type.ethernet',
  UNKNOWN: 'common.unknown',
};

/** What a gateway's details call them. */
export const gatewayTypeNameKeys = {
  WIFI: 'gateway.wifi_gateway',
  ETHERNET: 'gateway.ethernet_gateway',
  UNKNOWN: 'common.unknown',
};
