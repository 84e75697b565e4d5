/*
 * Holds the screens on which the user mostly waits: while the app connects to the gateway, while
 * the gateway goes online, and while it is commissioned. They keep no state and draw what the
 * session hands them. The choice between Wi-Fi and Ethernet is the exception, as it waits for the
 * user and reports the answer back to the session. The two screens for going online differ in
 * their texts alone and share one component.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { gatewayTypeLabelKeys } from '#src/widgets/gateways/gateway-connectivity';
import type { GatewayCommissioning } from '../flow/use-gateway-commissioning';
import { ChoiceList, ChoiceRow } from './choice-row';
import { CommissioningProgress } from './commissioning-progress';
import gatewayConnect from './gateway-connect.svg?no-inline';
import { Screen } from './screen';

/**
 * Serves the whole run of states from CONNECT to READ_INTERFACES, so the picture stays put while
 * the session goes through its reads.
 */
export function ConnectScreen({ selectedGateway }: GatewayCommissioning) {
  const { t } = useTranslation();
  return (
    <Screen heading={t('gateway.commissioning.connecting_to_gw')}>
      <CommissioningProgress gateway={selectedGateway} trlKey="gateway.commissioning.connecting_to_gw">
        <img src={gatewayConnect} alt="" />
      </CommissioningProgress>
    </Screen>
  );
}

/**
 * The modes are literal types through `as const`, so the same value can look up the label, build
 * the `data-cy` and be passed to the session.
 */
export function NetworkTypeScreen({ selectedGateway, enableConnectivityMode }: GatewayCommissioning) {
  const { t } = useTranslation();
  const productGateway = t(useAppContext().brandConfig.brandGatewayNameTrl);
  return (
    <Screen heading={t('gateway.commissioning.connecting_to_gw')}>
      <CommissioningProgress
        gateway={selectedGateway}
        trlKey="gateway.commissioning.choose_connectivity_mode"
      >
        <img src={gatewayConnect} alt="" />
      </CommissioningProgress>
      <p>{t('gateway.commissioning.connection_selection', { productGateway })}</p>
      <ChoiceList>
        {(['WIFI', 'ETHERNET'] as const).map((mode) => (
          <ChoiceRow
            key={mode}
            text={t(gatewayTypeLabelKeys[mode])}
            data-cy={`enable-${mode}`}
            onClick={() => enableConnectivityMode(mode)}
          />
        ))}
      </ChoiceList>
    </Screen>
  );
}

export function ConnectEthernetScreen(commissioning: GatewayCommissioning) {
  return (
    <GoingOnlineScreen
      {...commissioning}
      headingKey="gateway.commissioning.connecting_to_internet"
      statusKey="gateway.commissioning.connecting_to_internet_description"
    />
  );
}

export function CommissionScreen(commissioning: GatewayCommissioning) {
  return (
    <GoingOnlineScreen
      {...commissioning}
      headingKey="gateway.commissioning.commissioning"
      statusKey="gateway.commissioning.progress_wait"
    />
  );
}

/**
 * Takes translation keys, not texts. The picture follows `isEthernetFlow` and not the screen,
 * because commissioning comes after either kind of connection: ConnectEthernetScreen and
 * CommissionScreen show the same picture in an Ethernet flow, while CommissionScreen shows the
 * Wi-Fi one otherwise.
 */
function GoingOnlineScreen({
  selectedGateway,
  isEthernetFlow,
  headingKey,
  statusKey,
}: GatewayCommissioning & { headingKey: string; statusKey: string }) {
  const { t } = useTranslation();
  const { gatewayCommissioningEthernetImg, gatewayCommissioningWifiImg } = useAppContext().brandConfig;
  return (
    <Screen heading={t(headingKey)}>
      <CommissioningProgress gateway={selectedGateway} trlKey={statusKey}>
        <img src={isEthernetFlow ? gatewayCommissioningEthernetImg : gatewayCommissioningWifiImg} alt="" />
      </CommissioningProgress>
    </Screen>
  );
}
