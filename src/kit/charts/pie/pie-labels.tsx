/*
 * Puts a title, a description or both beside the pie's segments. The caller supplies the texts,
 * segments with neither are left out, and layOutPieLabels gives the rest a side and an end point,
 * from which a line and up to two cut texts are drawn. Positions are measured from the pie's
 * centre, so labels on the left have a negative x.
 */
import { clsx } from 'clsx';
import { TruncatedLabel } from '../axes/truncated-label';
import styles from './pie-chart.module.css';
import type { DrawnSegment, PieChartDatum, PieDimensions } from './pie-geometry';
import { getLabelLine, LABEL_LINE_HEIGHT, layOutPieLabels, TEXT_DISTANCE } from './pie-label-layout';

interface PieLabelsProps {
  segments: readonly DrawnSegment[];
  dimensions: PieDimensions;
  width: number;
  height: number;
  highlighted: PieChartDatum | null;
  getTexts: (datum: PieChartDatum) => { title?: string; description?: string };
}

/** Title and description beside each segment, cut to the room that they have. */
export function PieLabels({ segments, dimensions, width, height, highlighted, getTexts }: PieLabelsProps) {
  // Filtering comes before the layout, so that a segment without texts neither takes up room nor
  // gets a line. An empty string counts as no text.
  const labelled = segments
    .map((segment) => {
      const { title, description } = getTexts(segment.datum);
      return { segment, title, description, lineCount: [title, description].filter(Boolean).length };
    })
    .filter(({ lineCount }) => lineCount > 0);

  return (
    // biome-ignore lint/a11y/noAriaHiddenOnFocusable: a group can't be focused.
    <g aria-hidden="true">
      {layOutPieLabels(labelled, dimensions, { width, height }).map((label) => {
        const { segment, side, end, title, description } = label;
        const x = end.x + side * TEXT_DISTANCE;
        // The room runs from the start of the text to the plot's edge, alike on both sides: in a
        // width of 400, an x of -130 or 130 leaves 200 - 130 = 70.
        const place = { x, maxWidth: width / 2 - Math.abs(x) };
        return (
          <g
            key={segment.index}
            className={clsx(
              styles.label,
              side < 0 && styles['label-left'],
              highlighted && highlighted !== segment.datum && styles.dimmed,
            )}
          >
            <path className={styles['label-line']} d={getLabelLine(label)} />
            {title && <TruncatedLabel {...place} y={end.y} text={title} />}
            {description && (
              <TruncatedLabel
                {...place}
                className={styles.description}
                y={end.y + (title ? LABEL_LINE_HEIGHT : 0)}
                text={description}
              />
            )}
          </g>
        );
      })}
    </g>
  );
}
