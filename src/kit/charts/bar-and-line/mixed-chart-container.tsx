/*
 * Lays out one chart and connects it with its popover. Settings and series go through
 * useChartModel, which gives scales, axes and sizes; useChartInteraction takes that model and
 * gives the marks, the state of the popover and the handlers' props. From the marked x come the
 * details, which feed both the label of the active element and the popover. The popover sends its
 * own text back through state, and activeElementRef ties the drawn mark, the plot and the popover
 * to the same element.
 */
import { useMemo, useRef, useState } from 'react';
import { EmphasizedBaseline, VerticalGridLines } from '../axes/axis-lines';
import { BlockEndLabels } from '../axes/block-end-labels';
import { InlineStartLabels, InlineStartLabelsMeasure } from '../axes/inline-start-labels';
import { LABEL_DISTANCE } from '../axes/tick-labels';
import { describeDetails } from '../details/describe-details';
import { ChartContainer } from '../frame/chart-container';
import type { SeriesState } from '../frame/use-series-state';
import { ChartPlot } from '../plot/chart-plot';
import { DataSeries } from './drawing/data-series';
import { HighlightMarks } from './drawing/highlight-marks';
import { MixedChartPopover } from './mixed-chart-popover';
import type { MixedChartSettings } from './mixed-chart-props';
import { getPopoverDetails } from './rules/popover-details';
import { type ChartSeries, hasBars, type InternalChartSeries, isXThreshold } from './rules/series';
import { useChartInteraction } from './use-chart-interaction';
import { useChartModel } from './use-chart-model';

interface MixedChartContainerProps {
  settings: MixedChartSettings;
  /**
   * Holds the hidden series too, so that what depends on it stays put when the filter changes.
   */
  all: readonly InternalChartSeries[];
  visible: readonly InternalChartSeries[];
  state: SeriesState<ChartSeries>;
}

/**
 * Keyed by the kind of mark. A marker is an upright line and gets its offset sideways; with
 * horizontal bars it lies flat, so 'row' moves the same 8 to y.
 */
const FOCUS_OFFSETS = {
  group: { x: 0, y: 0 },
  point: { x: 3, y: 3 },
  marker: { x: 8, y: 0 },
  row: { x: 0, y: 8 },
};

/** The chart itself: axes, series, what is highlighted, and the popover that tells of it. */
export function MixedChartContainer({ settings, all, visible, state }: MixedChartContainerProps) {
  const { i18nStrings, detailPopoverSeriesContent } = settings;
  const { model, bottomAxis, bottomLabels, leftAxis, maxLabelsWidth, isRTL, ...layout } = useChartModel(
    settings,
    all,
    visible,
  );
  const { width, height, yScale } = model;
  // Has to come after the model, which it reads, and shares the container ref with the popover
  // below.
  const { marks, popoverState, plotProps, popoverProps } = useChartInteraction(
    model,
    state,
    layout.containerRef,
  );
  const activeElementRef = useRef<SVGGraphicsElement>(null);
  // Set from within the popover. While it is empty, describeDetails supplies the text of the
  // label.
  const [popoverText, setPopoverText] = useState('');

  const { x, group, position, point } = marks;
  // With horizontal bars the x values stand along the left axis, so their formatter is found
  // there.
  const { tickFormatter } = model.horizontalBars ? leftAxis : bottomAxis;
  const details = useMemo(() => {
    // A highlighted point narrows the details to its own series and the x thresholds. With L1 and
    // L2 visible and a point on L2, L1 is left out.
    const told = point
      ? visible.filter(({ series }) => series === point.series || isXThreshold(series))
      : visible;
    // Compared with undefined because an x of 0 is a real place on the axis.
    return x === undefined
      ? undefined
      : getPopoverDetails(x, told, tickFormatter, detailPopoverSeriesContent);
  }, [x, point, visible, tickFormatter, detailPopoverSeriesContent]);
  const activeLabel = details && `${details.position}, ${popoverText || describeDetails(details.details)}`;
  // The order matters: a group comes before a point, and 'marker' is what remains, also when
  // nothing is highlighted.
  const activeKind = group ? 'group' : point ? 'point' : 'marker';

  // SVG paints in document order, so this goes after the series when there are bars, to lie over
  // them, and before them otherwise, to lie under the lines. The choice asks all series, so hiding
  // the bars doesn't move it.
  const baseline = settings.emphasizeBaselineAxis && (
    <EmphasizedBaseline axis={bottomAxis.axis} width={width} height={height} scale={yScale} />
  );

  // A group or a point carries activeLabel as its own aria-label. A marker has no label, so only
  // then does the text go to the live region.
  const chartPlot = (
    <ChartPlot
      {...plotProps}
      width={width}
      height={height}
      ariaLabel={settings.ariaLabel}
      ariaLabelledby={settings.ariaLabelledby}
      ariaDescription={settings.ariaDescription}
      ariaRoleDescription={i18nStrings?.chartAriaRoleDescription}
      ariaLiveRegion={activeKind === 'marker' ? activeLabel : undefined}
      activeElementKey={activeLabel}
      activeElementRef={activeElementRef}
      activeElementFocusOffset={
        FOCUS_OFFSETS[activeKind === 'marker' && model.horizontalBars ? 'row' : activeKind]
      }
      isClickable={popoverState === 'open'}
    >
      <InlineStartLabels
        {...leftAxis}
        plotWidth={width}
        plotHeight={height}
        maxLabelsWidth={maxLabelsWidth}
        isRTL={isRTL}
      />
      {model.horizontalBars && (
        <VerticalGridLines scale={yScale} ticks={bottomAxis.ticks as number[]} height={height} />
      )}
      {!hasBars(all) && baseline}
      <DataSeries model={model} highlightedSeries={state.highlighted} highlightedCategory={group?.x} />
      {hasBars(all) && baseline}
      <HighlightMarks
        {...marks}
        model={model}
        activeElementRef={activeElementRef}
        activeLabel={activeLabel}
        isPinned={popoverState === 'pinned'}
      />
      <BlockEndLabels
        {...bottomAxis}
        {...bottomLabels}
        width={width}
        height={height}
        offsetLeft={layout.labelsWidth + LABEL_DISTANCE}
        offsetRight={LABEL_DISTANCE}
        isRTL={isRTL}
      />
    </ChartPlot>
  );

  // trackKey joins the coordinates of the marks, so it changes when the mark moves; absent parts
  // stay empty, as in ",,120," for a marker at 120. Hiding the series rows empties only the copy
  // for the popover, and details stays whole for the label.
  return (
    <ChartContainer
      ref={layout.measuredRef}
      plotRoomRef={layout.plotRoomRef}
      minHeight={settings.height + bottomLabels.height}
      fitHeight={settings.fitHeight}
      leftAxisTitle={leftAxis.title}
      bottomAxisTitle={bottomAxis.title}
      leftAxisLabelMeasure={
        <InlineStartLabelsMeasure
          {...leftAxis}
          maxLabelsWidth={maxLabelsWidth}
          autoWidth={layout.setLabelsWidth}
        />
      }
      chartPlot={chartPlot}
      popover={
        <MixedChartPopover
          {...popoverProps}
          isOpen={popoverState !== 'closed'}
          dismissButton={popoverState === 'pinned'}
          dismissAriaLabel={i18nStrings?.detailPopoverDismissAriaLabel}
          highlightDetails={
            details && settings.hideDetailPopoverSeries ? { ...details, details: [] } : details
          }
          footer={x !== undefined && settings.detailPopoverFooter?.(x)}
          size={settings.detailPopoverSize}
          containerRef={layout.containerRef}
          trackRef={activeElementRef}
          trackKey={[group?.position.x, group?.position.y, position?.x, point?.y].join()}
          setPopoverText={setPopoverText}
        />
      }
    />
  );
}
