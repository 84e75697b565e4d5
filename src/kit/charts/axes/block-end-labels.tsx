// biome-ignore-all lint/a11y: the rules take an SVG group for a control, and ask for HTML in its place.
import { memo, type Ref, useMemo } from 'react';
import { getHalfBand } from '../scales/scales';
import styles from './axes.module.css';
import { AxisLabels } from './axis-labels';
import {
  type ChartAxisProps,
  type FormattedTick,
  formatTicks,
  getVisibleTicks,
  LABEL_DISTANCE,
  TICK_LENGTH,
  TICK_LINE_HEIGHT,
} from './tick-labels';
import { useTextMeasure } from './use-text-measure';

interface BlockEndLabelsProps extends ChartAxisProps {
  /** The size of the plot, below which the labels stand. */
  width: number;
  height: number;
  /** How far labels may reach beyond the plot's start and end. */
  offsetLeft: number;
  offsetRight: number;
  virtualTextRef: Ref<SVGTextElement>;
  formattedTicks: readonly FormattedTick[];
  isRTL: boolean;
}

/** The bottom axis: as many of its labels as fit. */
export const BlockEndLabels = memo(function BlockEndLabels({
  axis,
  scale,
  width,
  height,
  offsetLeft,
  offsetRight,
  formattedTicks,
  isRTL,
  ...props
}: BlockEndLabelsProps) {
  const shift = getHalfBand(scale);
  const [left, right] = isRTL ? [offsetRight, offsetLeft] : [offsetLeft, offsetRight];
  const isBalanced = axis === 'x' && scale.scaleType !== 'log';
  const ticks = getVisibleTicks(formattedTicks, -left - shift, width + right - shift, isBalanced);

  return (
    <AxisLabels {...props} transform={`translate(0,${height})`}>
      {ticks.map(({ position, lines }) => (
        <g
          key={position}
          role="listitem"
          aria-label={lines.join('\n')}
          transform={`translate(${position + shift},0)`}
        >
          <line className={styles.tick} y2={TICK_LENGTH} />
          {lines.map((line, index) => (
            <text
              // biome-ignore lint/suspicious/noArrayIndexKey: a line is known by its place.
              key={index}
              y={LABEL_DISTANCE + TICK_LINE_HEIGHT * index}
              textAnchor="middle"
              dominantBaseline="hanging"
            >
              {line}
            </text>
          ))}
        </g>
      ))}
    </AxisLabels>
  );
});

/** The bottom labels with their widths, and the height of the band that they need below the plot. */
export function useBlockEndLabelsMeasure(axis: ChartAxisProps) {
  const { measure, virtualTextRef } = useTextMeasure();
  return useMemo(() => {
    const formattedTicks = formatTicks(axis, (line) => measure(line).width);
    const lineCount = formattedTicks.reduce((most, { lines }) => Math.max(most, lines.length), 0);
    return { virtualTextRef, formattedTicks, height: LABEL_DISTANCE + TICK_LINE_HEIGHT * lineCount };
  }, [axis, measure, virtualTextRef]);
}
