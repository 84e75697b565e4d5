/*
 * Turns one gateway record into a set of ready-made elements, keyed by what they tell, so that a
 * layout can place them freely. The connectivity type decides the picture and whether there is a
 * signal row. Facts about the network pass through a second helper that withholds the value unless
 * the gateway is connected.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import type { GatewayRecord } from '#src/model/records';
import { formatDateTimeMedium } from '#src/shared/dates';
import { gatewayTypeNameKeys, getGatewayConnectivityType } from '#src/widgets/gateways/gateway-connectivity';
import { TrafficDown, TrafficUp, WifiSignalStatus } from '#src/widgets/gateways/gateway-network-status';
import { GatewayType } from '#src/widgets/gateways/gateway-type';
import { InfoRow } from '#src/widgets/gateways/info-row';

/** What the details of a gateway tell, for the desk and the phone to lay out each in its way. */
export function useGatewayFacts(gateway: GatewayRecord) {
  const { t } = useTranslation();
  const { gatewayWiFiImg, gatewayEthernetImg } = useAppContext().brandConfig;
  const { PhysicalId, Created, Properties } = gateway;
  const type = getGatewayConnectivityType(gateway);
  // An UNKNOWN type has no picture, and the picture below is then undefined instead of an image
  // without a source.
  const picture = { WIFI: gatewayWiFiImg, ETHERNET: gatewayEthernetImg, UNKNOWN: undefined }[type];

  // The test id comes first, then the translation key of the label, then the value.
  const fact = (dataCy: string, labelKey: string, value: ReactNode) => (
    <InfoRow label={t(labelKey)} value={value} data-cy={dataCy} />
  );
  // What a silent gateway last said of its network may long be untrue.
  const whileOnline: typeof fact = (dataCy, labelKey, value) =>
    fact(dataCy, labelKey, gateway.DeviceStatus === 'CONNECTED' && value);

  // The signal is false for a gateway that isn't on WIFI, so there is no row at all. A WIFI
  // gateway that is offline still gets its row, with false as the value.
  return {
    picture: picture && <img src={picture} alt={t(gatewayTypeNameKeys[type])} data-cy="gateway-img" />,
    physicalId: fact('PhysicalId', 'common.physicalId', PhysicalId),
    type: fact('type', 'common.type', <GatewayType gateway={gateway} textKeys={gatewayTypeNameKeys} />),
    created: fact('Created', 'gateway.time_last_commissioned', Created && formatDateTimeMedium(Created)),
    firmware: fact('firmwareVersion', 'gateway.firmware_version', Properties?.appVersion),
    ipAddress: whileOnline('ipAddress', 'gateway.commissioning.ip_config.ip_address', Properties?.ipAddress),
    upload: whileOnline('trafficOut', 'gateway.upload_traffic', <TrafficUp gateway={gateway} />),
    download: whileOnline('trafficIn', 'gateway.download_traffic', <TrafficDown gateway={gateway} />),
    signal:
      type === 'WIFI' &&
      whileOnline('wiFiRSSI', 'gateway.wifi_signal_strength', <WifiSignalStatus gateway={gateway} />),
  };
}
