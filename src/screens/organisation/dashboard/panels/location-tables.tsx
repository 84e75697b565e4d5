/*
 * Shows child locations in two dashboard tables, one with counts of alarms and warnings, the other
 * with gateways online and offline. Both take their first column from one builder, which is told
 * whether a row belongs to the asset list or the gateway list. The footer leads to that same list
 * for the location of the dashboard, whereas the link in a row is built from the row's own
 * location.
 */
import { memo, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useHasLocationHierarchy } from '#src/access/use-has-location-hierarchy';
import { useSelectLocation } from '#src/context/place/use-select-location';
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';
import { stateColors } from '#src/widgets/asset-state/state-colors';
import { Link } from '#src/widgets/kit-facade';
import type { ChildLocationReport } from '../data/dashboard-data';
import { type DashboardColumn, DashboardTable, type TableWidgetProps } from './dashboard-table';

type Columns = DashboardColumn<ChildLocationReport>[];

export const LocationsWithActiveAlerts = memo(function LocationsWithActiveAlerts({
  LocationId,
  ...widget
}: TableWidgetProps<ChildLocationReport>) {
  const { t } = useTranslation();
  const columns = useMemo<Columns>(
    () => [
      locationColumn(t('dashboard.components.locations_with_active_alerts.location'), routes.assetList),
      {
        id: 'alarmCount',
        header: t('dashboard.components.locations_with_active_alerts.alarms'),
        // Without a map of counts this is undefined, which the table shows as a dash, just as it
        // does 0. A count of 3 is shown in bold beside a square in the alarm colour.
        cell: (entry) => entry.NumAssetsByAssetState?.ALARM,
        color: stateColors.ALARM,
      },
      {
        id: 'warningCount',
        header: t('dashboard.components.locations_with_active_alerts.warnings'),
        cell: (entry) => entry.NumAssetsByAssetState?.WARNING,
        color: stateColors.WARNING,
      },
    ],
    [t],
  );
  return (
    <DashboardTable
      {...widget}
      title={t('dashboard.components.locations_with_active_alerts.title')}
      columnDefinitions={columns}
      footerLink={{
        text: t('dashboard.components.locations_with_active_alerts.footer'),
        link: routes.assetList.url({ LocationId }),
      }}
      dataCy="locations-with-active-alerts-table"
    />
  );
});

export const LocationsWithOfflineGateways = memo(function LocationsWithOfflineGateways({
  LocationId,
  ...widget
}: TableWidgetProps<ChildLocationReport>) {
  const { t } = useTranslation();
  const columns = useMemo<Columns>(
    () => [
      locationColumn(t('dashboard.components.locations_with_offline_gateways.location'), routes.gatewayList),
      {
        id: 'gatewaysOnline',
        header: t('dashboard.components.locations_with_offline_gateways.gateways_online'),
        // Without a colour the table shows the number plain, so only the gateways offline stand
        // out.
        cell: (entry) => entry.NumGatewaysByConnectivityState?.CONNECTED,
      },
      {
        id: 'gatewaysOffline',
        header: t('dashboard.components.locations_with_offline_gateways.gateways_offline'),
        cell: (entry) => entry.NumGatewaysByConnectivityState?.DISCONNECTED,
        color: stateColors.ALARM,
      },
    ],
    [t],
  );
  return (
    <DashboardTable
      {...widget}
      title={t('dashboard.components.locations_with_offline_gateways.title')}
      columnDefinitions={columns}
      footerLink={{
        text: t('dashboard.components.locations_with_offline_gateways.footer'),
        link: routes.gatewayList.url({ LocationId }),
      }}
      dataCy="locations-with-offline-gateways-table"
    />
  );
});

/** Names the location of a row and leads to its list of assets or gateways. */
function locationColumn(
  header: string,
  list: typeof routes.assetList | typeof routes.gatewayList,
): Columns[0] {
  return {
    id: 'locationName',
    header,
    // The cell returns a component because following the link needs hooks, which can't be called
    // in a plain cell callback. The table sees an element here, which is never empty to it, so the
    // dash for a location without a name has to come from the component itself.
    cell: (entry) => <ReportLocationLink reportLocation={entry} url={list.url(entry)} />,
  };
}

/** Leads to the location's list. Where locations form a tree, it leads a level down on the dashboard instead. */
function ReportLocationLink({ reportLocation, url }: { reportLocation: ChildLocationReport; url: string }) {
  const hasLocations = useHasLocationHierarchy();
  const { selectLocation } = useSelectLocation();
  return (
    <Link
      href={`#${url}`}
      onFollow={(event) => {
        // Stops the link's own navigation, so that the lines below alone decide where the click
        // leads. The href still gives the link a real address.
        event.preventDefault();
        // Without a hierarchy the click opens the list and selects the location. With one, the
        // list is skipped and only the selection changes, so the user stays on the dashboard. The
        // history takes the bare url, while the href above needs the # in front.
        if (!hasLocations) getHistory().push(url);
        selectLocation(reportLocation.LocationId);
      }}
    >
      {reportLocation.DisplayName || '-'}
    </Link>
  );
}
