/*
 * Shows gateways in a dashboard table and opens the details of one in a modal on top of it. A
 * click stores the chosen gateway in component state and then asks for the modal, which gets the
 * gateway through its props. The table and the modal are siblings, so the list stays in place
 * while the details are open.
 */
import { memo, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { toGatewayRecord } from '#src/model/record-converters';
import type { GatewayRecord } from '#src/model/records';
import type { Gateway } from '#src/model/wire-records';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { routes } from '#src/routing/routes';
import { formatLocalDateTime } from '#src/shared/dates';
import { compareByDisplayName } from '#src/shared/display-names';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useDropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { useHashModal } from '#src/widgets/dialogs/use-hash-modal';
import { gatewayTypeLabelKeys, getGatewayConnectivityType } from '#src/widgets/gateways/gateway-connectivity';
import { Link } from '#src/widgets/kit-facade';
import { gatewayName, withBrandNames } from '../../gateways/gateway-name';
import { compareNumbers } from '../data/dashboard-figures';
import { type DashboardColumn, DashboardTable, type TableWidgetProps } from './dashboard-table';

export const OfflineGateways = memo(function OfflineGateways({
  LocationId,
  ...widget
}: TableWidgetProps<Gateway>) {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const [gateway, setGateway] = useState<GatewayRecord>();
  const { modal, showModal } = useHashModal({
    modalDefinition: modalDefinitions.gatewayDetails,
    props: { gateway },
  });
  // The choice lives in memory only, so after a reload the address can still ask for the modal
  // while no gateway is set. The condition holds in just that case.
  useDropFragment(Boolean(modal) && !gateway);
  const link = routes.gatewayList.url({ LocationId });

  const showDetails = useEventCallback((chosen: Gateway) => {
    // LocationId comes last in the spread, so the location of the dashboard wins over one that the
    // converted record may bring.
    setGateway({ ...withBrandNames(toGatewayRecord(chosen), brandConfig), LocationId });
    showModal();
  });

  const columns = useMemo((): DashboardColumn<Gateway>[] => {
    // Used for both the cell and the sorting, so the order follows the translated label that the
    // user reads, not the code behind it.
    const typeOf = (item: Gateway) => t(gatewayTypeLabelKeys[getGatewayConnectivityType(item)]);
    return [
      {
        id: 'name',
        header: t('common.name'),
        cell: (item) => (
          <Link
            href={`#${link}`}
            onFollow={(event) => {
              // The address of the link is the gateway list; following it opens the details here
              // instead of leaving the dashboard.
              event.preventDefault();
              showDetails(item);
            }}
          >
            {gatewayName(withBrandNames(toGatewayRecord(item), brandConfig))}
          </Link>
        ),
        sortingComparator: compareByDisplayName,
      },
      {
        id: 'type',
        header: t('common.type'),
        cell: typeOf,
        sortingComparator: (a, b) => typeOf(a).localeCompare(typeOf(b)),
      },
      {
        id: 'lastConnected',
        header: t('dashboard.components.offline_gateways.last_time_online'),
        // A gateway without a timestamp yields undefined, which the table turns into a dash.
        cell: ({ DeviceStatusUpdatedIoT: time }) => time && formatLocalDateTime(new Date(time)),
        // The table starts with this order reversed: what has been silent longest comes first.
        sortingComparator: (a, b) => compareNumbers(b.DeviceStatusUpdatedIoT, a.DeviceStatusUpdatedIoT),
        isDefaultSort: true,
      },
    ];
  }, [t, link, showDetails, brandConfig]);

  return (
    <>
      <DashboardTable
        {...widget}
        title={t('dashboard.components.offline_gateways.title')}
        columnDefinitions={columns}
        footerLink={{ text: t('dashboard.components.offline_gateways.footer'), link }}
        dataCy="offline-gateways-table"
      />
      {modal}
    </>
  );
});
