/*
 * Shows the search for gateways and lets the user pick one. The list comes from the session and is
 * drawn anew whenever it changes; a tap hands the whole scanned gateway back, not just its name.
 * The dialog uses this screen both for SCAN and for SCAN_IDLE, and nothing here tells the two
 * apart.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { ExternalLink } from '#src/widgets/buttons/external-link';
import type { GatewayCommissioning } from '../flow/use-gateway-commissioning';
import { ChoiceList, ChoiceRow } from './choice-row';
import { CommissioningProgress } from './commissioning-progress';
import { ScanningIndicator } from './scanning-indicator';
import { Screen } from './screen';

export function ScanScreen({ gateways, selectGateway }: GatewayCommissioning) {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  // With no gateway, the screen shows help and pictures of both kinds of gateway. From the first
  // one on, the list takes their place with a small indicator below it, since more may follow.
  // Should the list become empty again, the pictures return.
  const hasFound = gateways.length > 0;
  const product = t(brandConfig.brandGatewayNameTrl);
  return (
    <Screen heading={t('gateway.commissioning.searching')}>
      <p role="status">
        {t(
          hasFound
            ? 'gateway.commissioning.gateway_selection'
            : 'gateway.commissioning.gateway_selection_help',
          { product },
        )}{' '}
        <ExternalLink href={t(brandConfig.helpLinks.searchForGatewayTrl)} />
      </p>
      {hasFound ? (
        <>
          <ChoiceList>
            {gateways.map((gateway) => (
              <ChoiceRow
                key={gateway.address}
                text={gateway.name ?? ''}
                data-cy="scannedGateway"
                onClick={() => selectGateway(gateway)}
              />
            ))}
          </ChoiceList>
          <ScanningIndicator />
        </>
      ) : (
        <CommissioningProgress trlKey="gateway.commissioning.scanning" pulsate={false} largeMarginTop={false}>
          <img src={brandConfig.gatewayScanWifiImg} alt={t('gateway.wifi_gateway_commissioning')} />
          <img src={brandConfig.gatewayScanEthernetImg} alt={t('gateway.ethernet_gateway_commissioning')} />
        </CommissioningProgress>
      )}
    </Screen>
  );
}
