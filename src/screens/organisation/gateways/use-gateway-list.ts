import { useMemo } from 'react';
import { useAppContext } from '#src/context/app-context';
import { toSitePath } from '#src/model/identifiers';
import { useFreshList } from '#src/service/hooks/use-fresh-list';
import { listGatewaysRequest } from '#src/service/requests/gateways';
import { useAppSelector } from '#src/store/store';
import { withBrandNames } from './gateway-name';

export type GatewayList = ReturnType<typeof useGatewayList>;

/** The gateways of a location and of all below it, kept fresh. What an earlier visit has left isn't shown as new. */
export function useGatewayList(locationId: string, autoRefreshActive: boolean) {
  const { brandConfig } = useAppContext();
  const stored = useAppSelector((state) => state.gateways[locationId]);
  const { isLoaded, ...list } = useFreshList({
    api: listGatewaysRequest,
    body: { SitePath: toSitePath(locationId), Recursive: true },
    autoRefreshActive,
  });
  const gateways = useMemo(
    () => (isLoaded && stored ? stored.map((gateway) => withBrandNames(gateway, brandConfig)) : []),
    [isLoaded, stored, brandConfig],
  );
  return { gateways, ...list };
}
