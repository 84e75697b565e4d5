// biome-ignore-all lint/a11y: the rules take an SVG group for a control, and ask for HTML in its place.
import { memo, useRef } from 'react';
import { useSizeObserver } from '#src/kit/core/dom/use-size-observer';
import { getHalfBand } from '../scales/scales';
import styles from './axes.module.css';
import { AxisLabels } from './axis-labels';
import {
  type ChartAxisProps,
  formatTicks,
  getVisibleTicks,
  LABEL_DISTANCE,
  TICK_LENGTH,
  TICK_LINE_HEIGHT,
} from './tick-labels';
import { TruncatedLabel } from './truncated-label';
import { useTextMeasure } from './use-text-measure';

interface InlineStartLabelsProps extends ChartAxisProps {
  plotWidth: number;
  plotHeight: number;
  maxLabelsWidth: number;
  isRTL: boolean;
}

/** The axis beside the plot: as many of its labels as fit, and for values their grid lines. */
export const InlineStartLabels = memo(function InlineStartLabels(props: InlineStartLabelsProps) {
  const { axis, scale, plotWidth, plotHeight, maxLabelsWidth, isRTL } = props;
  const { measure, virtualTextRef } = useTextMeasure();
  const shift = getHalfBand(scale);
  const formattedTicks = formatTicks(props, (line) => measure(line).height).map((tick) => ({
    ...tick,
    space: tick.space + TICK_LINE_HEIGHT * (tick.lines.length - 1),
  }));
  const ticks = getVisibleTicks(formattedTicks, -LABEL_DISTANCE - shift, plotHeight + LABEL_DISTANCE - shift);
  const [gridStart, gridEnd] = isRTL ? [0, plotWidth + TICK_LENGTH] : [-TICK_LENGTH, plotWidth];

  return (
    <AxisLabels
      title={props.title}
      ariaRoleDescription={props.ariaRoleDescription}
      virtualTextRef={virtualTextRef}
    >
      {ticks.map(({ position, lines }) => (
        <g key={position} role="listitem" transform={`translate(0,${position + shift})`}>
          {axis === 'y' && <line className={styles.grid} x1={gridStart} x2={gridEnd} />}
          {lines.map((line, index) => (
            <TruncatedLabel
              // biome-ignore lint/suspicious/noArrayIndexKey: a line is known by its place.
              key={index}
              text={line}
              maxWidth={maxLabelsWidth}
              x={isRTL ? plotWidth + LABEL_DISTANCE : -LABEL_DISTANCE}
              y={(index - (lines.length - 1) / 2) * TICK_LINE_HEIGHT}
              textAnchor="end"
              dominantBaseline="central"
            />
          ))}
        </g>
      ))}
    </AxisLabels>
  );
});

interface InlineStartLabelsMeasureProps extends ChartAxisProps {
  maxLabelsWidth: number;
  autoWidth: (width: number) => void;
}

/** Keeps the room beside the plot into which the labels are drawn, and tells its width. */
export const InlineStartLabelsMeasure = memo(function InlineStartLabelsMeasure(
  props: InlineStartLabelsMeasureProps,
) {
  const ref = useRef<HTMLDivElement>(null);
  useSizeObserver(ref, ({ contentBoxWidth }) => props.autoWidth(contentBoxWidth));
  const lines = formatTicks(props).flatMap(({ position, lines }) => (Number.isNaN(position) ? [] : lines));
  return (
    <div ref={ref} className={styles['labels-room']} style={{ maxInlineSize: props.maxLabelsWidth }}>
      {lines.join('\n')}
    </div>
  );
});
