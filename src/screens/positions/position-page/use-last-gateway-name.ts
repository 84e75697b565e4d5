import { brandGatewayName } from '#src/brand/brand-gateway-name';
import { useAppContext } from '#src/context/app-context';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { useRequest } from '#src/service/hooks/use-request';
import { getGatewayRequest } from '#src/service/requests/gateways';

const lastGatewayRefreshInterval = 60_000;

/** The name of the gateway through which a sensor last reported; its id as long as no name is known. */
export function useLastGatewayName(PhysicalId: string | undefined): string | undefined {
  const { brandConfig } = useAppContext();
  const { data, doRequest } = useRequest(getGatewayRequest);
  useAutoRefresh(() => PhysicalId && doRequest({ PhysicalId }), {
    interval: lastGatewayRefreshInterval,
    restartOn: [PhysicalId],
  });
  const name = data?.Gateway.PhysicalId === PhysicalId && data?.Gateway.DisplayName;
  return name ? brandGatewayName(name, brandConfig) : PhysicalId;
}
