/*
 * Brings together the state of the series, their colours and the frame around the plot. Index and
 * colour are given out once over the full list, and the visible series are picked from the result,
 * so hiding one changes neither for the others. The wrapper gets the entries made from the full
 * list, while the container gets both lists.
 */
import { useMemo } from 'react';
import { emitEvent } from '#src/kit/core/events/component-event';
import type { InternalRootProps } from '#src/kit/core/registration/root-props';
import { getChartStatus } from '../frame/chart-status';
import { ChartWrapper } from '../frame/chart-wrapper';
import { useSeriesState } from '../frame/use-series-state';
import { getChartColors } from '../scales/chart-colors';
import { MixedChartContainer } from './mixed-chart-container';
import type { MixedChartSettings } from './mixed-chart-props';
import { MIXED_CHART_MARKER_TYPES } from './rules/series';

/** The body of the bar, the line and the mixed chart. */
export function InternalMixedLineBarChart(props: MixedChartSettings & InternalRootProps) {
  const state = useSeriesState(props.series, {
    componentName: 'MixedLineBarChart',
    visible: props.visibleSeries,
    highlighted: props.highlightedSeries,
    onFilterChange: (visibleSeries) => emitEvent(props.onFilterChange, { visibleSeries }),
    onHighlightChange: (highlightedSeries) => emitEvent(props.onHighlightChange, { highlightedSeries }),
  });

  // Hangs on the identity of props.series: an array built anew on each render makes the colours,
  // the visible list and the entries be worked out each time.
  const all = useMemo(() => {
    const colors = getChartColors(
      props.series,
      ({ type }) => type === 'threshold',
      ({ color }) => color,
    );
    return props.series.map((series, index) => ({ index, series, color: colors[index] as string }));
  }, [props.series]);
  // Matches by object identity, so an equal copy of a series in state.visible would not count.
  const visible = useMemo(
    () => all.filter(({ series }) => state.visible.includes(series)),
    [all, state.visible],
  );
  const entries = useMemo(
    () =>
      all.map(({ series, color }) => ({
        label: series.title,
        type: MIXED_CHART_MARKER_TYPES[series.type],
        color,
        datum: series,
      })),
    [all],
  );

  return (
    <ChartWrapper
      {...props}
      entries={entries}
      state={state}
      status={getChartStatus(all, visible, props.statusType)}
      contentMinHeight={props.height}
      reservesFilterWhenEmpty
    >
      <MixedChartContainer settings={props} all={all} visible={visible} state={state} />
    </ChartWrapper>
  );
}
