/*
 * Turns the given data into coloured entries, keeps the visible ones, sums them and lays them out
 * as segments, then hands everything to the common frame with the pie inside it. Visibility and
 * highlight come from one series state, which the frame and the pie share and which reports
 * changes through the owner's handlers.
 */
import { useMemo } from 'react';
import { emitEvent } from '#src/kit/core/events/component-event';
import { setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { getChartStatus } from '../frame/chart-status';
import { ChartWrapper } from '../frame/chart-wrapper';
import { useSeriesState } from '../frame/use-series-state';
import { getChartColors } from '../scales/chart-colors';
import { PieChartInner } from './pie-chart-inner';
import type { PieChartProps } from './pie-chart-props';
import { getPieChartHeight, layOutSegments, type PieChartDatum } from './pie-geometry';

/**
 * One array for all renders: a new default each time would make the memo below run again on every
 * render.
 */
const NO_DATA = [] as const;

/** The parts of a whole, as a pie or a donut. */
export function PieChart<Datum extends PieChartDatum>(typedProps: PieChartProps<Datum>) {
  // The chart hands back only the segments that it was given, so inside their type doesn't matter.
  const props = typedProps as unknown as PieChartProps;
  const {
    data = NO_DATA,
    variant = 'pie',
    size = 'medium',
    detailPopoverSize = 'medium',
    fitHeight = false,
  } = props;
  const { hideTitles = false, hideDescriptions = false, hideLegend = false, hideFilter = false } = props;
  const registration = useComponentRegistration('PieChart', {
    props: {
      fitHeight,
      variant,
      size,
      hideTitles,
      hideDescriptions,
      hideLegend,
      hideFilter,
      detailPopoverSize,
    },
  });
  const state = useSeriesState(data, {
    componentName: 'PieChart',
    visible: props.visibleSegments,
    highlighted: props.highlightedSegment,
    onFilterChange: (visibleSegments) => emitEvent(props.onFilterChange, { visibleSegments }),
    onHighlightChange: (highlightedSegment) => emitEvent(props.onHighlightChange, { highlightedSegment }),
  });

  // Colours and indexes are given out before filtering, so a segment keeps both when others are
  // hidden.
  const all = useMemo(() => {
    const colors = getChartColors(data, undefined, ({ color }) => color);
    return data.map((datum, index) => ({
      index,
      datum,
      color: colors[index] as string,
      label: datum.title,
      type: 'rectangle' as const,
    }));
  }, [data]);
  const visible = all.filter(({ datum }) => state.visible.includes(datum));
  // One missing value isn't to take the others with it.
  const sum = visible.reduce((total, { datum }) => total + (datum.value || 0), 0);
  // Drops what isn't above 0, NaN included, so there can be fewer segments than visible entries.
  const segments = layOutSegments(visible, sum);
  const status = getChartStatus(all, segments, props.statusType);
  // Goes by the two flags alone: room for labels is given up only if both texts are hidden. A
  // medium pie gets 312 px with that room and 224 without; with fitHeight the least height is 288
  // or 200.
  const height = getPieChartHeight(size, !(hideTitles && hideDescriptions), fitHeight);

  return (
    <ChartWrapper
      {...props}
      {...registration}
      entries={all}
      state={state}
      // Segments of 0 aren't drawn either, but that is not the filter's doing.
      status={{ ...status, isNoMatch: status.isEmpty && visible.length < all.length }}
      contentMinHeight={height}
      reservesFilterWhenEmpty={false}
    >
      <PieChartInner {...props} size={size} minHeight={height} segments={segments} sum={sum} state={state} />
    </ChartWrapper>
  );
}
setDisplayName(PieChart, 'PieChart');
