/*
 * Lets the user choose between automatic and manual addresses for a gateway on Ethernet. The
 * choice goes to the session, and its next state decides whether the form for static addresses
 * lies over the list. The form stays up while the gateway connects, and an error appears in one
 * place at a time: in the form if it is open, otherwise above the list.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import type { GatewayCommissioning } from '../flow/use-gateway-commissioning';
import { ChoiceList, ChoiceRow } from './choice-row';
import { ConnectionFailedAlert } from './connection-failed-alert';
import { Screen } from './screen';
import { SelectedGatewayInfo } from './selected-gateway-info';
import { StaticIpConfigModal } from './static-ip-config-modal';

export function EthernetScreen(commissioning: GatewayCommissioning) {
  const { t } = useTranslation();
  const productGateway = t(useAppContext().brandConfig.brandGatewayNameTrl);
  const { state, errorCode, resetErrorCode } = commissioning;
  // Example: in CONFIGURE_ETHERNET the form is open and can be confirmed; in POLL_ETHERNET_STATIC
  // it is still open, but its button shows that it is loading. In SELECT_ETHERNET_CONFIG both
  // flags are false and the list stands alone.
  const isConnecting = state === 'CONNECT_ETHERNET_STATIC' || state === 'POLL_ETHERNET_STATIC';
  const isManual = state === 'CONFIGURE_ETHERNET' || isConnecting;
  return (
    <Screen heading={t('gateway.commissioning.ip_config.select_config_header')}>
      <SelectedGatewayInfo {...commissioning} />
      <p>{t('gateway.commissioning.ip_config.select_config_description', { productGateway })}</p>
      {errorCode && !isManual && (
        <ConnectionFailedAlert
          network="internet"
          data-cy="ethernet-failed-to-connect"
          onDismiss={resetErrorCode}
        />
      )}
      <ChoiceList>
        <ChoiceRow
          text={t('gateway.commissioning.ip_config.automatic')}
          data-cy="automaticIpButton"
          onClick={commissioning.chooseAutomaticIp}
        />
        <ChoiceRow
          text={t('gateway.commissioning.ip_config.manual')}
          data-cy="staticIpButton"
          onClick={commissioning.chooseStaticIp}
        />
      </ChoiceList>
      {isManual && (
        <StaticIpConfigModal
          errorCode={errorCode}
          confirmLoading={isConnecting}
          onConfirm={commissioning.confirmStaticIp}
          onDismiss={commissioning.cancelStaticIp}
          onDismissError={resetErrorCode}
        />
      )}
    </Screen>
  );
}
