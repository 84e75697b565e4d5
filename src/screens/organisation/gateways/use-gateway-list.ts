import { useMemo, useState } from 'react';
import { useAppContext } from '../../../context/app-context';
import { toSitePath } from '../../../model/identifiers';
import { useListLoader } from '../../../service/hooks/use-list-loader';
import { listGatewaysRequest } from '../../../service/requests/gateways';
import { useAppSelector } from '../../../store/store';
import { withBrandNames } from './gateway-name';

export type GatewayList = ReturnType<typeof useGatewayList>;

/** The gateways of a location and of all below it, kept fresh. What an earlier visit has left isn't shown as new. */
export function useGatewayList(locationId: string, autoRefreshActive: boolean) {
  const { brandConfig } = useAppContext();
  const stored = useAppSelector((state) => state.gateways[locationId]);
  const [lastLoad, setLastLoad] = useState<'succeeded' | 'failed'>();
  const { listLoader, forceReload } = useListLoader({
    api: listGatewaysRequest,
    body: { SitePath: toSitePath(locationId), Recursive: true },
    autoRefreshActive,
    defaultIsLoading: true,
    onBeforeInitialRequest(isHighVolume) {
      // The reload takes the further pages away, so the list begins anew.
      if (isHighVolume) setLastLoad(undefined);
    },
    onRequestFinished: (_, data) => setLastLoad(data ? 'succeeded' : 'failed'),
  });
  const gateways = useMemo(
    () => (lastLoad && stored ? stored.map((gateway) => withBrandNames(gateway, brandConfig)) : []),
    [lastLoad, stored, brandConfig],
  );
  return { gateways, listLoader, hasFailed: lastLoad === 'failed', reload: forceReload };
}
