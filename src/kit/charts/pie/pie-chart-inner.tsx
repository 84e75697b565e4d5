/*
 * Draws the pie or donut, its labels, the metric in the hole and the popover of the shown segment.
 * The container is measured first; from its size and the texts follow the radii, which the
 * segments, the labels and the popover's anchor share. Interaction works on the segments and the
 * series state, and gives back the shown segment along with the props for the plot, the segments
 * and the popover. The popover's text travels back through local state into the plot's live
 * region.
 */
import { useRef, useState } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { InternalBox } from '#src/kit/display/text/box/internal-box';
import { ChartPopover } from '../details/chart-popover';
import { ChartSeriesDetails } from '../details/chart-series-details';
import { useContainerWidth, useHeightMeasure } from '../frame/use-container-size';
import type { SeriesState } from '../frame/use-series-state';
import { ChartPlot } from '../plot/chart-plot';
import { ChartSeriesMarker } from '../series/chart-series-marker';
import styles from './pie-chart.module.css';
import type { PieChartProps } from './pie-chart-props';
import {
  type DrawnSegment,
  type PieChartDatum,
  type PieSize,
  pointAt,
  resolvePieDimensions,
} from './pie-geometry';
import { leaveRoomForLabels } from './pie-label-layout';
import { PieLabels } from './pie-labels';
import { PieSegments } from './pie-segments';
import { usePieInteraction } from './use-pie-interaction';

interface PieChartInnerProps extends PieChartProps {
  size: PieSize;
  /**
   * Also the height of the plot unless fitHeight is set.
   */
  minHeight: number;
  /**
   * Holds only values above 0, so a visible datum of 0 is missing here although the state counts
   * it as visible.
   */
  segments: readonly DrawnSegment[];
  /** The sum of the visible values. */
  sum: number;
  state: SeriesState<PieChartDatum>;
}

/** The pie itself, with its labels and its popover. */
export function PieChartInner({
  minHeight,
  segments,
  sum,
  state,
  i18nStrings,
  ...props
}: PieChartInnerProps) {
  const i18n = useKitI18n('pie-chart');
  const innerMetricId = usePrefixedId('kelvraui-pie-chart__inner');
  // The shown segment has the popover; the highlighted one in the state may be set without it, for
  // example from the legend.
  const { shown, containerRef, plotProps, segmentProps, popoverProps } = usePieInteraction(segments, state);
  const [width, widthRef] = useContainerWidth();
  // Undefined without fitHeight, so that the least height applies below; with it 0 until measured.
  const [measuredHeight, heightRef] = useHeightMeasure(!props.fitHeight);
  // An invisible circle in the middle of the shown segment, which the popover follows.
  const trackRef = useRef<SVGCircleElement>(null);
  const [popoverText, setPopoverText] = useState('');

  const getTexts = (datum: PieChartDatum) => ({
    title: props.hideTitles ? undefined : datum.title,
    description: props.hideDescriptions ? undefined : props.segmentDescription?.(datum, sum),
  });
  // One text in one segment is enough. With titles hidden and no description given there are no
  // labels, and the pie keeps its full size.
  const hasLabels = segments.some(({ datum }) => Object.values(getTexts(datum)).some(Boolean));
  const height = measuredHeight ?? minHeight;
  // A named size is taken from a table. With fitHeight, 400 by 240 px and labels give a radius of
  // 240 / 2 - 44 = 76, and never less than 30.
  const asked = resolvePieDimensions(props.fitHeight ? Math.min(width, height) : props.size, hasLabels);
  const isDonut = props.variant === 'donut';
  const { size } = asked;
  // Goes by the resolved size, so a donut that fits a low parent loses its description even if a
  // larger size was asked for.
  const innerDescription = size !== 'small' && props.innerMetricDescription;
  const hasInnerMetric = isDonut && Boolean(props.innerMetricValue || innerDescription);
  // The hole has to stay as large as the metric in it.
  const dimensions = hasLabels && !hasInnerMetric && width > 0 ? leaveRoomForLabels(asked, width) : asked;
  // At a width of 300 a labelled medium pie shrinks from 100 to 50: 300 / 2 - 112 = 38 is less
  // than the smallest radius allowed there.
  const { outerRadius } = dimensions;
  const innerRadius = isDonut ? dimensions.innerRadius : 0;
  // Undefined without a highlight, and also when the highlighted datum has no drawn segment.
  const active = segments.find(({ datum }) => datum === state.highlighted);
  // Halfway through the angle and the ring: 83 px from the centre in a medium donut with radii of
  // 66 and 100, 50 px in a full pie of that size.
  const centroid = shown && pointAt((shown.startAngle + shown.endAngle) / 2, (innerRadius + outerRadius) / 2);

  // Falls back to the two default rows when there is no callback or it returns nothing. The share
  // is of the visible sum and rounded by itself, so 5 and 3 of 8 give 63% and 38%, which add up to
  // 101%.
  const getDetails = (datum: PieChartDatum) =>
    props.detailPopoverContent?.(datum, sum) ?? [
      { key: i18n('i18nStrings.detailsValue', i18nStrings?.detailsValue), value: datum.value },
      {
        key: i18n('i18nStrings.detailsPercentage', i18nStrings?.detailsPercentage),
        value: `${Math.round((100 * datum.value) / sum)}%`,
      },
    ];

  // The plot's origin is moved to its centre, because the segments, the labels and the anchor are
  // all placed relative to that. Labels wait for a measured width.
  return (
    <div
      ref={useMergeRefs<HTMLDivElement>(containerRef, widthRef, heightRef)}
      className={styles.container}
      style={{ minBlockSize: minHeight }}
    >
      <ChartPlot
        {...plotProps}
        width={width}
        height={height}
        transform={`translate(${width / 2},${height / 2})`}
        ariaLabel={props.ariaLabel}
        ariaLabelledby={props.ariaLabelledby}
        ariaDescription={props.ariaDescription}
        ariaDescribedby={hasInnerMetric ? innerMetricId : undefined}
        ariaRoleDescription={i18nStrings?.chartAriaRoleDescription}
        ariaLiveRegion={popoverText}
        activeElementKey={active && String(active.index)}
        isClickable={!shown}
        isPrecise
      >
        <PieSegments
          {...segmentProps}
          segments={segments}
          innerRadius={innerRadius}
          outerRadius={outerRadius}
          highlighted={state.highlighted}
          segmentAriaRoleDescription={i18nStrings?.segmentAriaRoleDescription}
        />
        {hasLabels && width > 0 && (
          <PieLabels
            segments={segments}
            dimensions={dimensions}
            width={width}
            height={height}
            highlighted={state.highlighted}
            getTexts={getTexts}
          />
        )}
        {centroid && <circle ref={trackRef} cx={centroid.x} cy={centroid.y} r={1} opacity={0} />}
      </ChartPlot>
      {hasInnerMetric && (
        <div id={innerMetricId} className={styles['inner-metric']}>
          {props.innerMetricValue && (
            <InternalBox variant={size === 'small' ? 'h3' : 'h1'} tagOverride="div" padding="n">
              {props.innerMetricValue}
            </InternalBox>
          )}
          {innerDescription && (
            <InternalBox variant="h3" tagOverride="div" color="text-body-secondary" padding="n">
              {innerDescription}
            </InternalBox>
          )}
        </div>
      )}
      {shown && (
        <ChartPopover
          {...popoverProps}
          size={props.detailPopoverSize}
          title={
            <span className={styles['popover-title']}>
              <ChartSeriesMarker type="rectangle" color={shown.color} />
              {shown.datum.title}
            </span>
          }
          footer={props.detailPopoverFooter?.(shown.datum)}
          trackRef={trackRef}
          trackKey={shown.index}
          dismissAriaLabel={i18nStrings?.detailPopoverDismissAriaLabel}
        >
          <ChartSeriesDetails details={getDetails(shown.datum)} setPopoverText={setPopoverText} compactList />
        </ChartPopover>
      )}
    </div>
  );
}
