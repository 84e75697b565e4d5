/*
 * Draws a stacked area chart and the popover with the details of the highlighted place. Settings
 * and visible series become a model of stack, scales and pixel positions, which the drawing, the
 * pointer and keyboard handling and the popover all share. What is highlighted lives in a store
 * outside this model: the marks and the popover subscribe to it themselves, so moving the
 * highlight doesn't lay the chart out again.
 */
import { type ReactNode, type RefObject, useMemo, useRef } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { useStoreSelector } from '#src/kit/core/hooks/use-store';
import { EmphasizedBaseline } from '../axes/axis-lines';
import { BlockEndLabels, useBlockEndLabelsMeasure } from '../axes/block-end-labels';
import { InlineStartLabels, InlineStartLabelsMeasure } from '../axes/inline-start-labels';
import { LABEL_DISTANCE } from '../axes/tick-labels';
import { useAxisFactories } from '../axes/use-axis-factories';
import { ChartPopover } from '../details/chart-popover';
import { ChartSeriesDetails } from '../details/chart-series-details';
import { ChartContainer } from '../frame/chart-container';
import { usePlotRoom } from '../frame/use-plot-room';
import type { SeriesState } from '../frame/use-series-state';
import { ChartPlot } from '../plot/chart-plot';
import { ChartHighlightedPoint, ChartVerticalMarker } from '../plot/plot-marks';
import { isOnAxis } from '../scales/scales';
import styles from './area-chart.module.css';
import type { AreaChartSettings } from './area-chart-props';
import { AreaChartSeriesLayer } from './area-chart-series-layer';
import { getHighlightDetails } from './rules/highlight-details';
import { type AreaChartModel, placeXValues } from './rules/positions';
import type { AreaChartSeries, InternalAreaSeries } from './rules/series';
import { computeAreaXDomain, computeAreaYDomain, stackSeries } from './rules/stack';
import { type AreaChartInteractionStore, useAreaInteraction } from './use-area-interaction';

/**
 * The visible series should keep their identity between renders, because the stack and all that
 * follows from it are worked out anew for a new array.
 */
interface AreaChartPlotProps {
  settings: AreaChartSettings;
  visible: readonly InternalAreaSeries[];
  state: SeriesState<AreaChartSeries>;
  store: AreaChartInteractionStore;
}

/** The chart itself: axes and areas, and on top of them what is highlighted. */
export function AreaChartPlot({ settings, visible, state, store }: AreaChartPlotProps) {
  const { model, xAxis, xLabels, yAxis, ...room } = useAreaChartModel(settings, visible);
  const { width, height, isRTL } = model;
  const { plotProps, popoverProps } = useAreaInteraction(model, state, store, room.containerRef);
  // Made here because two siblings need it: the plot attaches it to the vertical marker, and the
  // popover follows that marker.
  const markerRef = useRef<SVGLineElement>(null);
  const highlight = { model, settings, store, markerRef };

  // These children are created here and not in the highlighting component, so they remain the same
  // elements when only that one renders again, and React can skip them.
  const chartPlot = (
    <HighlightingPlot {...highlight} plotProps={plotProps}>
      <InlineStartLabels
        {...yAxis}
        plotWidth={width}
        plotHeight={height}
        maxLabelsWidth={room.maxLabelsWidth}
        isRTL={isRTL}
      />
      <AreaChartSeriesLayer model={model} store={store} highlightedSeries={state.highlighted} />
      <BlockEndLabels
        {...xAxis}
        {...xLabels}
        width={width}
        height={height}
        offsetLeft={room.labelsWidth + LABEL_DISTANCE}
        offsetRight={LABEL_DISTANCE}
        isRTL={isRTL}
      />
      <EmphasizedBaseline axis="x" width={width} height={height} scale={model.yScale} />
    </HighlightingPlot>
  );

  // The bottom labels take their height on top of the plot's: a height of 300 with labels of 40
  // asks for at least 340. The measuring element reports the width of the value labels back to the
  // room, which moves the plot.
  return (
    <ChartContainer
      ref={room.measuredRef}
      plotRoomRef={room.plotRoomRef}
      minHeight={settings.height + xLabels.height}
      fitHeight={settings.fitHeight}
      leftAxisTitle={yAxis.title}
      bottomAxisTitle={xAxis.title}
      leftAxisLabelMeasure={
        <InlineStartLabelsMeasure
          {...yAxis}
          maxLabelsWidth={room.maxLabelsWidth}
          autoWidth={room.setLabelsWidth}
        />
      }
      chartPlot={chartPlot}
      popover={<AreaChartPopover {...highlight} popoverProps={popoverProps} />}
    />
  );
}

/** Measures the room, and lays axes and stack out in it. */
function useAreaChartModel(settings: AreaChartSettings, visible: readonly InternalAreaSeries[]) {
  const { xScaleType, yScaleType } = settings;
  const { getHeight, ...room } = usePlotRoom(settings.fitHeight);
  const { width, isRTL, isMeasured } = room;
  const stack = useMemo(() => stackSeries(visible), [visible]);
  // A domain from the settings wins. Otherwise it follows the visible series, so hiding one can
  // rescale the axis.
  const xDomain = useMemo(
    () => settings.xDomain ?? computeAreaXDomain(stack.xValues, xScaleType),
    [settings.xDomain, stack, xScaleType],
  );
  const yDomain = useMemo(
    () => settings.yDomain ?? computeAreaYDomain(stack, yScaleType),
    [settings.yDomain, stack, yScaleType],
  );
  const { createXAxis, createYAxis } = useAxisFactories(settings, { xDomain, yDomain, hasNoBars: true });

  // The plot has the height that the bottom labels leave, so that axis comes first.
  const xAxis = useMemo(() => createXAxis(isRTL ? [width, 0] : [0, width]), [createXAxis, isRTL, width]);
  const xLabels = useBlockEndLabelsMeasure(xAxis);
  const height = getHeight(settings.height, xLabels.height);
  // Pixels count downwards in SVG, so the range is reversed to put the greatest value at the top.
  const yAxis = useMemo(() => createYAxis([height, 0]), [createYAxis, height]);
  // Before the first measurement there is no real width to place values in, so the list stays
  // empty.
  const vertices = useMemo(
    () => (isMeasured ? placeXValues(stack.xValues, xAxis.scale) : []),
    [isMeasured, stack, xAxis],
  );
  // The vertices keep all placed values, the positions only those that lie on the axis. The two
  // can differ when the settings give an x domain narrower than the data.
  const model = useMemo<AreaChartModel>(
    () => ({
      width,
      height,
      isRTL,
      stack,
      vertices,
      positions: vertices.filter(({ pixel }) => isOnAxis(xAxis.scale, pixel)),
      yScale: yAxis.scale,
    }),
    [width, height, isRTL, stack, vertices, xAxis, yAxis],
  );
  return { ...room, model, xAxis, xLabels, yAxis };
}

interface HighlightProps extends Pick<AreaChartPlotProps, 'settings' | 'store'> {
  model: AreaChartModel;
  /** What the popover points at. */
  markerRef: RefObject<SVGLineElement | null>;
}

/**
 * Plot and popover both derive their details here from the same model and store, so they describe
 * the same place.
 */
function useHighlightDetails({ model, settings, store }: HighlightProps) {
  const i18n = useKitI18n('area-chart');
  const { highlight, popover } = useStoreSelector(store, (state) => state);
  const totalLabel = i18n('i18nStrings.detailTotalLabel', settings.i18nStrings?.detailTotalLabel);
  return { details: getHighlightDetails(model, highlight, settings, totalLabel), popover };
}

interface HighlightingPlotProps extends HighlightProps {
  plotProps: ReturnType<typeof useAreaInteraction>['plotProps'];
  children: ReactNode;
}

/** The plot with the marks on it. A new highlight draws only these anew, not the children. */
function HighlightingPlot({ plotProps, children, ...highlight }: HighlightingPlotProps) {
  const { model, settings, markerRef } = highlight;
  const { details, popover } = useHighlightDetails(highlight);
  const isPopoverPinned = popover === 'pinned';
  const pointRef = useRef<SVGGElement>(null);
  // Set when a single series' point is highlighted, and missing when the highlight covers the
  // whole x value.
  const point = details?.point;

  // A highlighted point is a button that carries the label itself, so the live region speaks only
  // without one, and the vertical marker then serves as the active element. While the popover is
  // pinned, the plot has no active key and isn't clickable. Without any points the marker falls
  // back to x 0.
  return (
    <ChartPlot
      {...plotProps}
      width={model.width}
      height={model.height}
      ariaLabel={settings.ariaLabel}
      ariaLabelledby={settings.ariaLabelledby}
      ariaDescription={settings.ariaDescription}
      ariaRoleDescription={settings.i18nStrings?.chartAriaRoleDescription}
      ariaLiveRegion={point ? undefined : details?.activeLabel}
      activeElementKey={isPopoverPinned ? undefined : details?.activeLabel}
      activeElementRef={point ? pointRef : markerRef}
      activeElementFocusOffset={point ? { x: 3, y: 3 } : { x: 8, y: 0 }}
      isClickable={!isPopoverPinned}
    >
      {children}
      {details && (
        <ChartVerticalMarker
          ref={markerRef}
          x={details.points[0]?.x ?? 0}
          height={model.height}
          showLine
          points={details.points}
        />
      )}
      {point && (
        <ChartHighlightedPoint
          ref={pointRef}
          point={point}
          role="button"
          aria-label={details.activeLabel}
          aria-haspopup
          aria-expanded={isPopoverPinned}
        />
      )}
    </ChartPlot>
  );
}

/**
 * The type follows the interaction hook's result, so a change there shows up here at compile time.
 */
interface AreaChartPopoverProps extends HighlightProps {
  popoverProps: ReturnType<typeof useAreaInteraction>['popoverProps'];
}

function AreaChartPopover({ popoverProps, ...highlight }: AreaChartPopoverProps) {
  const { settings, markerRef } = highlight;
  const { details, popover } = useHighlightDetails(highlight);
  // A highlight alone isn't enough, as the popover can be closed while the marks remain. Any other
  // state shows it, but only a pinned one gets a dismiss button.
  if (!details || popover === 'closed') return null;
  return (
    <ChartPopover
      {...popoverProps}
      size={settings.detailPopoverSize}
      title={details.formattedX}
      footer={settings.detailPopoverFooter?.(details.x)}
      trackRef={markerRef}
      trackKey={details.points[0]?.x ?? 0}
      dismissButton={popover === 'pinned'}
      dismissAriaLabel={settings.i18nStrings?.detailPopoverDismissAriaLabel}
    >
      <ChartSeriesDetails details={details.seriesDetails} />
      <div className={styles.total}>
        <ChartSeriesDetails details={details.totalDetails} />
      </div>
    </ChartPopover>
  );
}
