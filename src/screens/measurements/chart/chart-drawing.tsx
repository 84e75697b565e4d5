/*
 * Draws the still part of a chart as one SVG from a layout that is already worked out. The layers
 * share that layout and take their scales from it: `toX` places a time, and the `toY` of an axis
 * places a value. SVG paints in document order, so the order of the layers decides what covers
 * what: the state areas lie over the grid but under the series, and the thresholds come last. The
 * layers keep no state of their own.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { statePeriodColors } from '#src/widgets/asset-state/state-colors';
import styles from './chart-drawing.module.css';
import { featureLineColor, type MainFeature } from './chart-features';
import { type ChartLayout, chartHeight, valueLabelDistance } from './rules/chart-layout';
import { clockText, dayText } from './rules/chart-texts';
import { dotRadius } from './rules/series-paths';
import { thresholdLines } from './thresholds';

/** A dot beside a line. Nobody looks for a single measurement, so it has to catch the eye. */
const lonelyDotWidth = 8;

interface LayerProps {
  layout: ChartLayout;
}

/** All of a chart that stands still while the pointer moves. */
export function ChartDrawing({ feature, layout }: LayerProps & { feature: MainFeature }) {
  // There is no `viewBox`, so the numbers in all layers are pixels of the drawing. Only the width
  // varies with the layout; the height is a constant.
  return (
    <svg
      id={`chart-${feature}`}
      className={styles.drawing}
      width={layout.width}
      height={chartHeight}
      aria-hidden="true"
    >
      <ValueAxes layout={layout} />
      <StateOverlays layout={layout} />
      <TimeAxis layout={layout} />
      <Series layout={layout} />
      <ThresholdLines layout={layout} />
    </svg>
  );
}

/**
 * The grid follows the ticks of the first axis alone, so a second axis adds labels but no further
 * lines. Without axes the path gets no `d` and draws nothing.
 */
function ValueAxes({ layout: { axes, plot } }: LayerProps) {
  const { t } = useTranslation();
  const { features } = useAppContext();
  const [first] = axes;
  return (
    <>
      <path
        className={styles.grid}
        d={first?.ticks.map((tick) => `M${plot.left},${first.toY(tick)}H${plot.right}`).join('')}
      />
      {axes.map(({ id, owner, ticks, side, toY }) => {
        // An axis without a side gets no labels, though its ticks still make the grid if it is the
        // first.
        if (!side) return null;
        const { format, label } = features[owner];
        // The labels stand outside the plot and grow away from it: on the left the text ends at
        // `x`, on the right it starts there.
        const x = side === 'left' ? plot.left - valueLabelDistance : plot.right + valueLabelDistance;
        return (
          <g
            key={id}
            textAnchor={side === 'left' ? 'end' : 'start'}
            aria-label={t('measurement.features.chartAriaDescriptions.yAxis', { feature: owner })}
            data-cy={`${id}-axis`}
          >
            <text
              className={styles.unit}
              x={x}
              y={plot.top - 16}
              aria-label={t('measurement.features.chartAriaDescriptions.yAxisLabel', { unit: label.value })}
            >
              {label.value}
            </text>
            {ticks.map((tick) => (
              <text key={tick} x={x} y={toY(tick)} dominantBaseline="central">
                {format(tick)}
              </text>
            ))}
          </g>
        );
      })}
    </>
  );
}

function TimeAxis({ layout: { timeTicks, plot, toX } }: LayerProps) {
  const { t } = useTranslation();
  // All marks go into the path of the axis. A tick at x 100 over a plot that ends at y 200 adds
  // `M100,200v5`, a stroke of five pixels downwards.
  const marks = timeTicks.map((tick) => `M${toX(tick)},${plot.bottom}v5`).join('');
  return (
    <g
      textAnchor="middle"
      aria-label={t('measurement.features.chartAriaDescriptions.xAxis')}
      data-cy="time-axis"
    >
      <path className={styles.axis} d={`M${plot.left},${plot.bottom}H${plot.right}${marks}`} />
      {timeTicks.map((tick) => (
        <text key={tick} y={plot.bottom + 21}>
          <tspan className={styles.day} x={toX(tick)}>
            {dayText(tick)}
          </tspan>
          <tspan x={toX(tick)} dy={16}>
            {clockText(tick)}
          </tspan>
        </text>
      ))}
    </g>
  );
}

/** A state without colours of its own takes those of the style sheet. */
function StateOverlays({ layout: { overlays, plot, toX } }: LayerProps) {
  // The same state can occur several times, so the key also holds the time. An area needs `from`
  // no later than `to`, because a rectangle of negative width isn't drawn.
  return (
    <g className={styles.overlays}>
      {overlays.areas.map(({ state, from, to }) => (
        <rect
          key={`${state} ${from}`}
          x={toX(from)}
          y={plot.top}
          width={toX(to) - toX(from)}
          height={plot.bottom - plot.top}
          style={{ fill: statePeriodColors[state]?.background }}
          data-cy={`${state}-area`}
        />
      ))}
      {overlays.lines.map(({ state, time }) => (
        <path
          key={`${state} ${time}`}
          d={`M${toX(time)},${plot.top}V${plot.bottom}`}
          style={{ stroke: statePeriodColors[state]?.line }}
        />
      ))}
    </g>
  );
}

function Series({ layout: { series, lineWidth } }: LayerProps) {
  const { features } = useAppContext();
  // Dots are strokes too, so the stroke width sets their size: `lonelyDotWidth` beside a line, and
  // twice `dotRadius` where the series consists of dots alone. Either path may be missing.
  return series.map(({ feature, line, dots }) => (
    <g
      key={feature}
      className={styles.series}
      stroke={featureLineColor(feature)}
      aria-label={features[feature].ariaDescription}
      data-cy={`${feature}-series`}
    >
      {line && <path d={line} strokeWidth={lineWidth} />}
      {dots && <path d={dots} strokeWidth={line ? lonelyDotWidth : 2 * dotRadius} />}
    </g>
  ));
}

function ThresholdLines({ layout: { thresholds, axes, plot } }: LayerProps) {
  const { t } = useTranslation();
  // The thresholds are placed on the scale of the first axis, so a layout with thresholds has to
  // put the velocity there.
  const [velocity] = axes;
  if (!thresholds || !velocity) return null;
  const levels = thresholdLines.map((line) => ({ ...line, y: velocity.toY(thresholds[line.level]) }));
  // Under a high peak the lines lie so low that the labels would reach into the time axis.
  const lift = Math.max(0, ...levels.map(({ y, labelShift }) => y + labelShift + 4 - plot.bottom));
  // All labels rise by the same `lift` and keep their distances, while the lines stay at their
  // true values. With the plot's bottom at 300, a lowest line at 295 and a shift of 12, the lift
  // is 295 + 12 + 4 - 300 = 11, and the label stands at 296 instead of 307. Labels that fit anyway
  // give a lift of 0.
  return levels.map(({ name, color, text, y, labelShift }) => (
    <g key={name} className={styles.threshold} data-cy={`${name}-line`}>
      <path d={`M${plot.left},${y}H${plot.right}`} stroke={color} />
      <text x={plot.left + 6} y={y + labelShift - lift}>
        {t(text)}
      </text>
    </g>
  ));
}
