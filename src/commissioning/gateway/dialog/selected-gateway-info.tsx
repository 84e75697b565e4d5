/*
 * Passes what the session has read from the chosen gateway to the shared device panel. The error
 * text is set just when the MAC address could not be resolved; otherwise it stays undefined.
 */
import { useTranslation } from 'react-i18next';
import { GatewayDeviceInfo } from '#src/widgets/gateways/gateway-device-info';
import type { GatewayCommissioning } from '../flow/use-gateway-commissioning';

export function SelectedGatewayInfo({
  physicalID,
  networkInterfaces,
  isMacAddressUnresolved,
}: GatewayCommissioning) {
  const { t } = useTranslation();
  return (
    <GatewayDeviceInfo
      type="commission_gateway"
      physicalId={physicalID}
      networkInterfaces={networkInterfaces}
      errorMessage={isMacAddressUnresolved ? t('gateway.scan.mac_address_resolution_error') : undefined}
    />
  );
}
