import { useTranslation } from 'react-i18next';
import { WifiIcon } from '#src/widgets/gateways/wifi-icon';
import type { GatewayCommissioning } from '../flow/use-gateway-commissioning';
import { ChoiceList, ChoiceRow } from './choice-row';
import { ConnectionFailedAlert } from './connection-failed-alert';
import { ScanningIndicator } from './scanning-indicator';
import { Screen } from './screen';
import { SelectedGatewayInfo } from './selected-gateway-info';
import { WifiCredentialsModal } from './wifi-credentials-modal';

/** Stands for a network that doesn't tell its name. */
const otherNetwork = { ssid: '', rssi: Number.NaN };

export function WifiScreen(commissioning: GatewayCommissioning) {
  const { t } = useTranslation();
  const { state, networks, selectedNetwork, selectNetwork } = commissioning;
  const isConnecting = state === 'CONNECT_NETWORK' || state === 'POLL_NETWORK';
  return (
    <Screen heading={t('gateway.commissioning.select_wifi')}>
      <SelectedGatewayInfo {...commissioning} />
      <p role="status">{t('gateway.commissioning.wifi_selection')}</p>
      {commissioning.errorCode && (
        <ConnectionFailedAlert
          network="wifi"
          data-cy="wifi-failed-to-connect"
          onDismiss={commissioning.resetErrorCode}
        />
      )}
      {state === 'READ_NETWORKS' ? (
        // The list would grow and change its order under the finger.
        <ScanningIndicator />
      ) : (
        <ChoiceList>
          {networks.map((network) => (
            <ChoiceRow
              key={network.ssid}
              icon={<WifiIcon authenticationMode={network.authenticationMode} rssi={network.rssi} />}
              text={network.ssid}
              data-cy={`wifi-endpoint-${network.ssid}`}
              onClick={() => selectNetwork(network)}
            />
          ))}
          <ChoiceRow text={t('gateway.other_network')} onClick={() => selectNetwork(otherNetwork)} />
        </ChoiceList>
      )}
      {selectedNetwork && (state === 'AUTH_NETWORK' || isConnecting) && (
        <WifiCredentialsModal
          network={selectedNetwork}
          supportsWPA2Enterprise={commissioning.networkConnectivityInterfaces?.wpa2Enterprise ?? false}
          isConnecting={isConnecting}
          onConfirm={commissioning.confirmCredentials}
          onDismiss={commissioning.cancelCredentials}
        />
      )}
    </Screen>
  );
}
