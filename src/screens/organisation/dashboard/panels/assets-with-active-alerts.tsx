/*
 * Sets up a dashboard table of assets with two sortable columns, a link to the asset's details and
 * a badge of its state. LocationId is taken out of the props for the footer link, while the rows,
 * the status and the update time pass straight through to the table.
 */
import { memo, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { compareByStatePriority } from '#src/model/asset-urgency';
import { toAssetId } from '#src/model/identifiers';
import type { Asset } from '#src/model/wire-records';
import { routes } from '#src/routing/routes';
import { compareByDisplayName, compareNormalizedText } from '#src/shared/display-names';
import { AssetStateBadge } from '#src/widgets/asset-state/asset-state-badge';
import { Link } from '#src/widgets/kit-facade';
import { type DashboardColumn, DashboardTable, type TableWidgetProps } from './dashboard-table';

export const AssetsWithActiveAlerts = memo(function AssetsWithActiveAlerts({
  LocationId,
  ...widget
}: TableWidgetProps<Asset>) {
  const { t } = useTranslation();
  // The table memoizes its own columns on the identity of this array, so a new array on each
  // render would rebuild them each time.
  const columns = useMemo<DashboardColumn<Asset>[]>(
    () => [
      {
        id: 'name',
        header: t('dashboard.components.assets_with_active_alerts.asset'),
        cell: (asset) => (
          <Link href={`#${routes.assetDetails.url({ AssetId: toAssetId(asset) })}`}>{asset.DisplayName}</Link>
        ),
        sortingComparator: compareByDisplayName,
      },
      {
        id: 'hasAlarms',
        header: t('dashboard.components.assets_with_active_alerts.status'),
        cell: ({ State, ConnectivityState }) => (
          <AssetStateBadge assetState={State} connectivityState={ConnectivityState} />
        ),
        // A result of 0 is falsy, so assets of equal state priority are ordered by their
        // connectivity instead. Any other result decides at once.
        sortingComparator: (a, b) =>
          compareByStatePriority(a, b) || compareNormalizedText(a.ConnectivityState, b.ConnectivityState),
        isDefaultSort: true,
      },
    ],
    [t],
  );
  return (
    <DashboardTable
      {...widget}
      title={t('dashboard.components.assets_with_active_alerts.title')}
      columnDefinitions={columns}
      footerLink={{
        text: t('dashboard.components.assets_with_active_alerts.footer'),
        link: routes.assetList.url({ LocationId }),
      }}
      dataCy="active-alerts-table"
    />
  );
});
