/*
 * Draws one stacked bar per reported day, split by asset state, with a filter that hides states
 * and a popover that gives a day's counts. The table of layers drives the series of the chart, the
 * keys of the filter and the rows of the popover. The filter is held as keys in component state,
 * and both the visible series and the popover rows are derived from it, so the two agree.
 */
import { Fragment, memo, useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { stateColors } from '#src/widgets/asset-state/state-colors';
import { BarChart } from '#src/widgets/kit-facade';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { toDashboardTickDate, withMissingDays } from '../dashboard-dates';
import type { DayEntry, Scope, WidgetData } from '../data/dashboard-data';
import { ColorSquare } from './color-square';
import { useChartStatusProps } from './panel-states';
import styles from './panels.module.css';

const titles = {
  project: 'dashboard.components.asset_state_barchart.title_project',
  location: 'dashboard.components.asset_state_barchart.title_location',
};

/** From the top of a bar to its foot. */
const layers = [
  {
    key: 'ALARM',
    state: 'ALARM',
    seriesText: 'dashboard.components.asset_state_barchart.alarms',
    stateText: 'asset.states.alarm',
  },
  {
    key: 'WARNING',
    state: 'WARNING',
    seriesText: 'dashboard.components.asset_state_barchart.warnings',
    stateText: 'asset.states.warning',
  },
  {
    key: 'MAINTENANCE',
    state: 'NEEDS_MAINTENANCE',
    seriesText: 'dashboard.components.asset_state_barchart.maintenance',
    stateText: 'asset.states.needs_maintenance',
  },
  {
    key: 'HEALTHY',
    state: 'HEALTHY',
    seriesText: 'dashboard.components.asset_state_barchart.healthy',
    stateText: 'asset.states.healthy',
  },
] as const;

/**
 * A key names a layer in the filter, while its state looks up the count and the colour. The two
 * differ for MAINTENANCE, whose state is NEEDS_MAINTENANCE, so one can't stand in for the other.
 */
type FilterKey = (typeof layers)[number]['key'];

/** How many assets were in each state, day by day. */
export const AssetStatePerDayChart = memo(function AssetStatePerDayChart({
  status,
  data,
  scope,
}: WidgetData<DayEntry[]> & { scope: Scope }) {
  const { t } = useTranslation();
  const statusProps = useChartStatusProps(status);
  // Keys are kept rather than series objects: the series are rebuilt when the data or the language
  // changes, and old objects would no longer be found among the new ones.
  const [visibleKeys, setVisibleKeys] = useState(layers.map(({ key }) => key));
  const title = t(titles[scope]);

  const xDomain = useMemo(
    () => data && withMissingDays(data.map(({ ReportTimestamp }) => ReportTimestamp)),
    [data],
  );
  const series = useMemo(() => {
    if (!data?.length) return [];
    // The first series lies at the foot of the stack, hence the reversal. It works on a copy
    // because reverse changes an array in place, and the popover reads the same layers from the
    // top down.
    return [...layers].reverse().map(({ key, state, seriesText }) => ({
      key,
      type: 'bar' as const,
      title: t(seriesText),
      color: stateColors[state],
      data: data.map((day) => ({
        x: new Date(day.ReportTimestamp),
        y: day.CountsByAssetState?.[state] ?? 0,
      })),
    }));
  }, [data, t]);
  // Passes on the same objects as in series, not copies, because the filter handler below compares
  // them by identity.
  const visibleSeries = useMemo(
    () => series.filter(({ key }) => visibleKeys.includes(key)),
    [series, visibleKeys],
  );

  function showCounts(date: Date) {
    // The bars take their x from ReportTimestamp, so getTime gives back the same number. A date on
    // the axis without a report finds no day and gets the empty text.
    const day = data?.find(({ ReportTimestamp }) => ReportTimestamp === date.getTime());
    if (!day) return t('dashboard.components.common.empty');
    return (
      <AssetStateBarPopover countsByAssetState={day.CountsByAssetState} visibleFilterKeys={visibleKeys} />
    );
  }

  return (
    <ContentPanel title={title} noMargin>
      <div className={styles['per-day']}>
        <BarChart
          {...statusProps}
          series={series}
          visibleSeries={visibleSeries}
          onFilterChange={({ detail }) =>
            setVisibleKeys(series.filter((one) => detail.visibleSeries.includes(one)).map(({ key }) => key))
          }
          xDomain={xDomain}
          xTickFormatter={toDashboardTickDate}
          xTitle={t('dashboard.components.common.date')}
          yTitle={t('dashboard.components.asset_state_barchart.total_assets')}
          stackedBars
          fitHeight
          height={200}
          detailPopoverFooter={showCounts}
          hideDetailPopoverSeries
          ariaLabel={title}
          i18nStrings={{
            filterLabel: t('dashboard.components.asset_state_barchart.filter_label'),
            filterPlaceholder: t('dashboard.components.asset_state_barchart.filter_placeholder'),
            legendAriaLabel: title,
            detailPopoverDismissAriaLabel: t('common.close'),
          }}
          data-cy="assets-state-per-day-chart"
        />
      </div>
    </ContentPanel>
  );
});

interface AssetStateBarPopoverProps {
  countsByAssetState: DayEntry['CountsByAssetState'];
  visibleFilterKeys: readonly FilterKey[];
}

/**
 * Rows follow the order of the bar from top to foot, without the hidden layers. With ALARM and
 * HEALTHY visible and counts of { ALARM: 2 }, it lists alarms with 2 and healthy with 0.
 */
function AssetStateBarPopover({ countsByAssetState, visibleFilterKeys }: AssetStateBarPopoverProps) {
  const { t } = useTranslation();
  return (
    <div className={styles.counts}>
      {layers
        .filter(({ key }) => visibleFilterKeys.includes(key))
        .map(({ key, state, stateText }) => (
          <Fragment key={key}>
            <ColorSquare color={stateColors[state]} />
            <span>{t(stateText)}</span>
            <b data-cy={`popover-count-${key}`}>{countsByAssetState?.[state] ?? 0}</b>
          </Fragment>
        ))}
    </div>
  );
}
