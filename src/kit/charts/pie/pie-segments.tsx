/*
 * Draws the pie's segments, each as a group with a slice and a thin ring outside it, and reports
 * pointer events together with the segment's datum. It keeps no state: the caller decides what is
 * highlighted. The highlighted group is handed over through activeElementRef, so that its role and
 * name can be read from there.
 */
import { clsx } from 'clsx';
import { arc } from 'd3-shape';
import type { MouseEvent, RefObject } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import styles from './pie-chart.module.css';
import type { DrawnSegment, PieChartDatum } from './pie-geometry';

interface PieSegmentsProps {
  segments: readonly DrawnSegment[];
  innerRadius: number;
  outerRadius: number;
  /**
   * Compared by identity, so it must be the very object that a segment carries. An equal copy
   * would dim every segment and highlight none.
   */
  highlighted: PieChartDatum | null;
  /** Taken by the highlighted segment. */
  activeElementRef: RefObject<SVGGElement | null>;
  segmentAriaRoleDescription: string | undefined;
  onSegmentOver: (datum: PieChartDatum) => void;
  onSegmentPress: (datum: PieChartDatum, event: MouseEvent) => void;
  onSegmentTouch: () => void;
}

/**
 * Without settings, d3's arc reads angles and radii from the object that it is called with.
 */
const toPath = arc();

export function PieSegments({ segments, innerRadius, outerRadius, highlighted, ...props }: PieSegmentsProps) {
  const i18n = useKitI18n('pie-chart');
  const roleDescription = i18n('i18nStrings.segmentAriaRoleDescription', props.segmentAriaRoleDescription);

  return segments.map(({ index, datum, color, startAngle, endAngle }) => {
    const isHighlighted = datum === highlighted;
    // The parameters shadow the pie's own radii, so that one pair of angles serves both paths:
    // with an outer radius of 100, the ring runs from 104 to 106.
    const between = (innerRadius: number, outerRadius: number) =>
      toPath({ startAngle, endAngle, innerRadius, outerRadius }) ?? undefined;
    return (
      // biome-ignore lint/a11y: the plot takes focus and keys on behalf of its segments.
      <g
        key={index}
        ref={isHighlighted ? props.activeElementRef : undefined}
        className={clsx(
          styles.segment,
          isHighlighted && styles.highlighted,
          highlighted && !isHighlighted && styles.dimmed,
        )}
        role="button"
        aria-label={`${datum.title} (${datum.value})`}
        aria-roledescription={roleDescription}
        fill={color}
        onMouseOver={() => props.onSegmentOver(datum)}
        onMouseDown={(event) => props.onSegmentPress(datum, event)}
        onTouchStart={props.onSegmentTouch}
      >
        <path className={styles.slice} d={between(innerRadius, outerRadius)} />
        <path className={styles.ring} d={between(outerRadius + 4, outerRadius + 6)} />
      </g>
    );
  });
}
