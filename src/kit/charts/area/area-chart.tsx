/*
 * Fills in the defaults, keeps track of which series are visible and highlighted, and puts the
 * plot into the common chart frame. The outer component settles the props and registers itself,
 * and the inner one pairs each series with a color and hands the visible ones to the plot. The
 * highlighted x lives apart from that state, in a store that is created here, passed to the plot
 * and cleared when the chart is left.
 */
import { useEffect, useMemo, useState } from 'react';
import { emitEvent } from '#src/kit/core/events/component-event';
import {
  getExternalProps,
  type InternalRootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { getChartStatus } from '../frame/chart-status';
import { ChartWrapper } from '../frame/chart-wrapper';
import { type SeriesState, useSeriesState } from '../frame/use-series-state';
import { getChartColors } from '../scales/chart-colors';
import type { ChartXValue } from '../scales/scales';
import { AreaChartPlot } from './area-chart-plot';
import type { AreaChartProps, AreaChartSettings } from './area-chart-props';
import { AREA_MARKER_TYPES } from './rules/highlight-details';
import type { AreaChartSeries } from './rules/series';
import { AreaChartInteractionStore } from './use-area-interaction';

/**
 * One shared array, as a new one at each render would make the memos and effects that depend on
 * `series` run each time.
 */
const NO_SERIES = [] as const;

/** Series on top of each other, so that the upper edge is their total. */
export function AreaChart<X extends ChartXValue>(typedProps: AreaChartProps<X>) {
  // The chart hands back only the x values that it was given, so inside their type doesn't matter.
  const props = getExternalProps(typedProps as unknown as AreaChartProps);
  const { series = NO_SERIES, height = 500, xScaleType = 'linear', yScaleType = 'linear' } = props;
  const { detailPopoverSize = 'medium', hideLegend = false, hideFilter = false, fitHeight = false } = props;
  const reported = { detailPopoverSize, hideLegend, hideFilter, fitHeight, xScaleType, yScaleType };
  const registration = useComponentRegistration('AreaChart', { props: reported });
  // The defaults come after `props`, so they also replace a key that is present but undefined.
  return <InternalAreaChart {...props} {...reported} {...registration} series={series} height={height} />;
}
setDisplayName(AreaChart, 'AreaChart');

function InternalAreaChart(props: AreaChartSettings & InternalRootProps) {
  const { series } = props;
  // The initializer runs only for the first state, so the store keeps its identity across renders.
  const [store] = useState(() => new AreaChartInteractionStore());
  const state = useSeriesState(series, {
    componentName: 'AreaChart',
    visible: props.visibleSeries,
    highlighted: props.highlightedSeries,
    onFilterChange: (visibleSeries) => emitEvent(props.onFilterChange, { visibleSeries }),
    onHighlightChange: (highlightedSeries) => emitEvent(props.onHighlightChange, { highlightedSeries }),
  });
  useGoneSeries(props, state);

  // Colors are worked out from all series and not just the visible ones, so filtering one out
  // doesn't recolor the rest.
  const entries = useMemo(() => {
    const colors = getChartColors(
      series,
      ({ type }) => type === 'threshold',
      ({ color }) => color,
    );
    return series.map((datum, index) => ({
      label: datum.title,
      type: AREA_MARKER_TYPES[datum.type],
      color: colors[index] as string,
      datum,
    }));
  }, [series]);
  // Filtering `entries` keeps the order of the series, and with it the order of the stack,
  // whatever order they were chosen in.
  const visible = useMemo(
    () =>
      entries
        .filter(({ datum }) => state.visible.includes(datum))
        .map(({ color, datum }) => ({ color, series: datum })),
    [entries, state.visible],
  );

  return (
    <ChartWrapper
      {...props}
      entries={entries}
      state={state}
      status={getChartStatus(entries, visible, props.statusType)}
      contentMinHeight={props.height}
      reservesFilterWhenEmpty
      onLeave={() => store.clear()}
    >
      <AreaChartPlot settings={props} visible={visible} state={state} store={store} />
    </ChartWrapper>
  );
}

/** Tells the owner when what was chosen or highlighted is no longer among the series. */
function useGoneSeries(
  { series, highlightedSeries }: AreaChartSettings,
  { visible, setVisible, setHighlighted }: SeriesState<AreaChartSeries>,
) {
  // Series are compared by identity, so an equal but newly built object counts as gone. If Low
  // leaves while Low and High are chosen, the owner is told of High alone. The comparison of
  // lengths ends it there: once nothing is missing, nothing more is set.
  useEffect(() => {
    const left = visible.filter((chosen) => series.includes(chosen));
    if (left.length < visible.length) setVisible(left);
  }, [series, visible, setVisible]);

  // This looks at the owner's prop, so a highlight that the chart holds by itself is not reported
  // here.
  useEffect(() => {
    if (highlightedSeries && !series.includes(highlightedSeries)) setHighlighted(null);
  }, [series, highlightedSeries, setHighlighted]);
}
