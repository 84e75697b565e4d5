/*
 * Joins drawing, pointer, legend and status into one chart. MeasurementChart chooses the features
 * on offer, and ChartOfFeatures keeps which of them are visible and which row is pinned.
 * useChartLayout turns these features, the data and the measured width into a layout, from which
 * both the drawing and the pointer work. A change of the pin leaves the layout as it is, while a
 * toggle or new data computes it again.
 */
import { clsx } from 'clsx';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { useAppContext } from '#src/context/app-context';
import type { AssetClass, MeasurementFeature } from '#src/model/wire-records';
import type { MeasurementRange } from '#src/store/slices/user-settings';
import { useIsMobile } from '#src/store/use-is-mobile';
import { Icon, useContainerWidth, useTextMeasure } from '#src/widgets/kit-facade';
import type { MeasurementData, MeasurementPoint } from '../data/measurement-data';
import { ChartDrawing } from './chart-drawing';
import { chartFeaturesOf, type MainFeature } from './chart-features';
import { ChartPointer } from './chart-pointer';
import { ChartStatus } from './chart-status';
import styles from './measurement-chart.module.css';
import { MeasurementChartLegend } from './measurement-chart-legend';
import { layOutChart } from './rules/chart-layout';
import { findThresholds } from './thresholds';

interface MeasurementChartProps {
  feature: MainFeature;
  data: MeasurementData;
  measurementsRange: MeasurementRange;
  isoClass?: string;
  /** The position's class, where it is one of the project's own. */
  assetClass?: AssetClass;
  /** Since when the position is offline; 0 for longer than the range reaches back. */
  offlineThreshold?: number;
  retryClicked: () => void;
}

/** One monitored feature of a position over time, with the companions that the user switches on. */
export function MeasurementChart(props: MeasurementChartProps) {
  const isMobile = useIsMobile();
  const hasNewCharts = useFeatureFlags().isFeatureFlagEnabled('newCharts');
  // On a phone the flag has no effect, and rmsVelocity keeps its two features.
  const chartFeatures = chartFeaturesOf(props.feature, hasNewCharts && !isMobile);
  // Other features begin with the main one alone again.
  return <ChartOfFeatures key={chartFeatures.join()} {...props} chartFeatures={chartFeatures} />;
}

function ChartOfFeatures({
  chartFeatures,
  ...props
}: MeasurementChartProps & { chartFeatures: readonly MeasurementFeature[] }) {
  const { feature, data } = props;
  const rows = data.measurements;
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  // Never becomes empty, as toggle refuses to remove the last feature; layOutChart relies on that.
  const [visible, setVisible] = useState<readonly MeasurementFeature[]>([feature]);
  // The pin remembers the array it was chosen from, so a new array outdates it in the very same
  // render, with no effect needed to clear it.
  const [pin, setPin] = useState<{ row?: MeasurementPoint; among: typeof rows }>();
  const { layout, containerRef, virtualTextRef } = useChartLayout(props, visible);
  // Remains the same element while the layout does, which lets React skip the drawing when only
  // the pin changes.
  const drawing = useMemo(
    () => layout && <ChartDrawing feature={feature} layout={layout} />,
    [feature, layout],
  );

  function toggle(toggled: MeasurementFeature) {
    // Happens even when the toggle itself is refused below.
    setPin(undefined);
    // Switching off needs a second visible series, switching on needs rows.
    const isAllowed = visible.includes(toggled) ? visible.length > 1 : rows.length > 0;
    // Filtering chartFeatures keeps the legend's order, whatever the order of the clicks. The
    // comparison flips just the toggled feature: with only rmsVelocity visible and temperature
    // toggled, rmsVelocity gives true !== false and temperature false !== true, so both are in the
    // new list.
    if (isAllowed)
      setVisible(chartFeatures.filter((other) => visible.includes(other) !== (other === toggled)));
  }

  // The container and the ruler render even without a layout, because their refs supply the width
  // and the text sizes that the layout is made from.
  return (
    <div
      ref={containerRef}
      className={clsx(styles.chart, isMobile && styles.mobile, feature === 'isoRmsVelocity' && styles.axial)}
      data-cy={`${feature}-chart`}
    >
      <svg className={styles.ruler} aria-hidden="true">
        <text ref={virtualTextRef} />
      </svg>
      {!data.isLoaded && <ChartStatus hasFailed={data.errorLoading} retryClicked={props.retryClicked} />}
      {layout && (
        <>
          <ChartPointer
            feature={feature}
            layout={layout}
            rows={rows}
            // New measurements end the selection.
            pinned={pin?.among === rows ? pin.row : undefined}
            onPin={(row) => setPin({ row, among: rows })}
          >
            {drawing}
          </ChartPointer>
          <MeasurementChartLegend
            feature={feature}
            chartFeatures={chartFeatures}
            visible={visible}
            onToggle={toggle}
          />
          {data.isCutOff && (
            <div className={styles.remark}>
              <Icon name="status-info" /> {t('measurement.error.tooBigTimeRange')}
            </div>
          )}
        </>
      )}
    </div>
  );
}

/** None until the measurements have arrived and the room is known. */
function useChartLayout(
  { feature, data, measurementsRange: range, isoClass, assetClass, offlineThreshold }: MeasurementChartProps,
  visible: readonly MeasurementFeature[],
) {
  const { features, isoClasses, userPreferences, preferences } = useAppContext();
  const [width, containerRef] = useContainerWidth();
  const { measure, virtualTextRef } = useTextMeasure();
  const isScatterPlot = feature === 'rmsVelocity' && !preferences.showLinePlotML;
  // Memoized for its identity: a new object on each render would make the layout below compute
  // again each time.
  const thresholds = useMemo(
    () => findThresholds(isoClass, assetClass, { isoClasses, userPreferences }),
    [isoClass, assetClass, isoClasses, userPreferences],
  );

  // The dependencies are the values in content, plus width and measure. A value added to content
  // has to be added here too, or the layout goes stale. layOutChart reads the clock, so the time
  // axis moves on only when one of these changes.
  const layout = useMemo(() => {
    if (!data.isLoaded || width === 0) return undefined;
    const content = {
      feature,
      visible,
      features,
      data,
      range,
      thresholds,
      offlineStart: offlineThreshold,
      isScatterPlot,
    };
    return layOutChart(content, width, (text) => measure(text).width);
  }, [feature, visible, features, data, range, thresholds, offlineThreshold, isScatterPlot, width, measure]);

  return { layout, containerRef, virtualTextRef };
}
