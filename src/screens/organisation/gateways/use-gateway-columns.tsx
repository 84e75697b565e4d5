/*
 * Builds the column definitions of the gateway table, from the name that opens a gateway to its
 * network state. The translations, the rights on sites and the locations in the store are read
 * here and closed over by the cells. Whatever a cell uses from outside its row must therefore be a
 * dependency of the memo, or it would go on showing an old value.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useSiteRights } from '#src/access/use-site-rights';
import type { GatewayRecord } from '#src/model/records';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useAppSelector } from '#src/store/store';
import { LinkButton } from '#src/widgets/buttons/plain-buttons';
import { GatewayNetworkStatus } from '#src/widgets/gateways/gateway-network-status';
import { GatewayStatusBadge } from '#src/widgets/gateways/gateway-status-badge';
import { GatewayType } from '#src/widgets/gateways/gateway-type';
import type { AppColumnDefinition } from '#src/widgets/tables/responsive-table';
import { gatewayName } from './gateway-name';

/** The columns stay the same between renders, so that a poll draws only the rows that changed. */
export function useGatewayColumns(
  onOpen: (gateway: GatewayRecord) => void,
): AppColumnDefinition<GatewayRecord>[] {
  const { t } = useTranslation();
  const { canManageSite } = useSiteRights();
  const locationsById = useAppSelector(({ locations }) => locations.locationsById);
  // The memo depends on this callback and not on onOpen, which a caller may create anew on each
  // render.
  const open = useEventCallback(onOpen);
  return useMemo(() => {
    const columns: AppColumnDefinition<GatewayRecord>[] = [
      {
        id: 'gatewayName',
        header: t('common.name'),
        minWidth: 150,
        cell: (gateway) => (
          <LinkButton wordWrap onClick={() => open(gateway)}>
            {gatewayName(gateway)}
          </LinkButton>
        ),
      },
      { id: 'physicalId', header: t('common.physicalId'), cell: ({ PhysicalId }) => PhysicalId },
      {
        id: 'active',
        header: t('common.status'),
        cell: (gateway) => (
          <GatewayStatusBadge device={gateway} popoverPosition="right" popoverSize="medium" />
        ),
      },
      {
        id: 'siteName',
        header: t('site.label'),
        minWidth: 110,
        // A location that isn't in the store leaves the cell empty instead of failing the row.
        cell: ({ LocationId }) => locationsById[LocationId]?.DisplayName,
      },
      {
        id: 'gatewayType',
        header: t('gateway.gateway_type'),
        cell: (gateway) => <GatewayType gateway={gateway} />,
      },
      {
        id: 'network',
        header: t('common.network'),
        cell: (gateway) => <GatewayNetworkStatus gateway={gateway} />,
      },
    ];
    // Only siteName depends on the right; the other columns pass on the first half of the
    // condition.
    return columns.filter(({ id }) => id !== 'siteName' || canManageSite);
  }, [t, open, canManageSite, locationsById]);
}
