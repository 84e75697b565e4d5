/*
 * Shows the dashboard of the current location, or leads away from it where the page isn't offered.
 * The outer component decides on availability, location and focus; the inner one is mounted anew
 * for each location, loads the figures and hands each panel its entry. Whether the location has
 * children decides both which panels stand in the upper half and which lists are requested. The
 * lower half, about the past four weeks, is the same for both kinds.
 */
import { type Ref, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useCurrentLocation, useRootLocation } from '#src/access/use-locations';
import { useIsDashboardUndecided, usePageAvailability } from '#src/access/use-page-availability';
import { useAllowInAppUpdate } from '#src/context/use-allow-in-app-update';
import type { LocationRecord } from '#src/model/records';
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';
import { useAppSelector } from '#src/store/store';
import { Box, ColumnLayout } from '#src/widgets/kit-facade';
import { isFocusLost } from '#src/widgets/lost-focus';
import { useScrollToTop } from '#src/widgets/use-scroll-to-top';
import { toDashboardDateRange } from './dashboard-dates';
import styles from './dashboard-page.module.css';
import { useDashboardData } from './data/use-dashboard-data';
import { AssetStatePerDayChart } from './panels/asset-state-per-day-chart';
import { AssetsWithActiveAlerts } from './panels/assets-with-active-alerts';
import { LocationsWithActiveAlerts, LocationsWithOfflineGateways } from './panels/location-tables';
import { OfflineGateways } from './panels/offline-gateways';
import { AssetStateOverview, AssetStateTransitionsOverview, ResourcesOverview } from './panels/overviews';
import { SummaryChart } from './panels/summary-chart';

/** How the current location is doing: now, and over the last four weeks. */
export function DashboardPage() {
  useAllowInAppUpdate();
  const location = useCurrentLocation();
  // Until availability is decided the page may count as not offered. It then draws nothing, but
  // doesn't redirect either.
  const isOffered = usePageAvailability().dashboard;
  const isUndecided = useIsDashboardUndecided();

  useEffect(() => {
    // Replacing the history entry keeps Back from returning to a page that would redirect at once
    // again.
    if (!isOffered && !isUndecided) getHistory().replace(routes.assetList.url({ LocationId: location?.Id }));
  }, [isOffered, isUndecided, location?.Id]);

  // The link that leads a level down goes away with its table, and would take the focus along.
  const headerRef = useRef<HTMLElement>(null);
  // The id at mount, never updated: the effect below compares with it, so that opening the page
  // doesn't move the focus.
  const [firstId] = useState(location?.Id);
  // React attaches refs before it runs effects, so after a change of location the ref already
  // holds the header of the new dashboard. Focus that still rests on some element is left there.
  useEffect(() => {
    if (location?.Id !== firstId && isFocusLost()) headerRef.current?.focus({ preventScroll: true });
  }, [location?.Id, firstId]);

  // Every location begins with a dashboard of its own, so that no number ever stands under another's name.
  return (
    isOffered && location && <LocationDashboard key={location.Id} location={location} headerRef={headerRef} />
  );
}

/**
 * Holds the state of one location and relies on its key for a fresh start. The header's ref comes
 * from the page, which outlives this component and can therefore move the focus from one dashboard
 * to the next.
 */
function LocationDashboard({
  location,
  headerRef,
}: {
  location: LocationRecord;
  headerRef: Ref<HTMLElement>;
}) {
  const { t } = useTranslation();
  // The selector yields a boolean, so a new list of children causes no redraw as long as it stays
  // empty or stays filled. A location whose children aren't in the store counts as one without
  // any.
  const hasChildren = useAppSelector(({ locations }) =>
    Boolean(locations.locationChildren[location.Id]?.length),
  );
  const scope = useRootLocation()?.Id === location.Id ? 'project' : 'location';
  // One call feeds all panels below. Each gets its own entry with its own status, so one can show
  // an error while the others show numbers.
  const data = useDashboardData(location.Id, hasChildren);
  useScrollToTop([]);
  // The time of the location's own hourly report also stands on the two child tables. The asset
  // and gateway lists carry times of their own, because they are polled separately and more often.
  const hourly = { updateTimestamp: data.hourlyUpdateTimestamp };
  const here = { LocationId: location.Id };

  return (
    <div className={styles.page}>
      <header ref={headerRef} className={styles.title} tabIndex={-1}>
        <Box variant="h1">{t('dashboard.main_title')}</Box>
        <p className={styles.subtitle} data-cy="dashboard_subtitle">
          {location.DisplayName}
        </p>
      </header>
      {hasChildren ? (
        <>
          <ResourcesOverview {...data.locationOverview} {...hourly} scope={scope} />
          <div className={styles.pair}>
            <LocationsWithActiveAlerts {...data.locationsWithActiveAlerts} {...hourly} {...here} />
            <LocationsWithOfflineGateways {...data.locationsWithOfflineGateways} {...hourly} {...here} />
          </div>
        </>
      ) : (
        <>
          <AssetStateOverview {...data.locationOverview} {...hourly} />
          <div className={styles.pair}>
            <AssetsWithActiveAlerts
              {...data.assetsWithActiveAlerts}
              updateTimestamp={data.assetsUpdateTimestamp}
              {...here}
            />
            <OfflineGateways
              {...data.offlineGateways}
              updateTimestamp={data.gatewaysUpdateTimestamp}
              {...here}
            />
          </div>
        </>
      )}

      <header className={styles.snapshot}>
        <Box variant="h1" tagOverride="h2">
          {t('dashboard.4_week_title')}
        </Box>
        <p className={styles.subtitle}>
          {t(
            'dashboard.4_week_date_range',
            toDashboardDateRange(data.dailyUpdateFromTimestamp, data.dailyUpdateToTimestamp),
          )}
        </p>
      </header>
      <AssetStatePerDayChart {...data.assetStatePerDay} scope={scope} />
      <AssetStateTransitionsOverview {...data.assetStateTransitionsOverview} {...hourly} scope={scope} />
      {/* Four in a row, or two and two: three would leave one pie alone on a big screen. */}
      <ColumnLayout columns={4} minColumnWidth={450}>
        <SummaryChart subject="failureMode" {...data.failureModeSummary} />
        <SummaryChart subject="failureCause" {...data.failureCauseSummary} />
        <SummaryChart subject="actionTaken" {...data.actionTakenSummary} />
        <SummaryChart subject="alarmsByAssetType" {...data.alarmsByAssetType} />
      </ColumnLayout>
    </div>
  );
}
