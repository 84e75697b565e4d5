/*
 * Puts the given parts of a two-axis chart in place: axis titles, label measure, plot and popover.
 * The plot has a box of its own beside the left labels and above the bottom title, so what
 * `plotRoomRef` measures includes neither.
 */
import { clsx } from 'clsx';
import type { ReactNode, Ref } from 'react';
import styles from './frame.module.css';

/**
 * A floor for `fitHeight` only: there a `minHeight` of 25 becomes 40 and one of 200 stays.
 * Otherwise `minHeight` applies as given.
 */
const MIN_PLOT_HEIGHT = 40;

interface ChartContainerProps {
  ref: Ref<HTMLDivElement>;
  /** Measures the room that the plot and its bottom labels have. */
  plotRoomRef: Ref<HTMLDivElement>;
  minHeight: number;
  fitHeight: boolean | undefined;
  leftAxisTitle: string | undefined;
  bottomAxisTitle: string | undefined;
  leftAxisLabelMeasure: ReactNode;
  chartPlot: ReactNode;
  popover: ReactNode;
}

/** Lays out a chart that has two axes. */
export function ChartContainer({ ref, plotRoomRef, fitHeight, minHeight, ...props }: ChartContainerProps) {
  return (
    <div ref={ref} className={styles.container}>
      <ChartAxisTitle title={props.leftAxisTitle} position="left" />
      <div className={styles['plot-row']}>
        {props.leftAxisLabelMeasure}
        <div className={styles['plot-column']}>
          <div
            ref={plotRoomRef}
            className={styles['plot-room']}
            style={{ minBlockSize: fitHeight ? Math.max(minHeight, MIN_PLOT_HEIGHT) : minHeight }}
          >
            {props.chartPlot}
          </div>
          <ChartAxisTitle title={props.bottomAxisTitle} position="bottom" />
        </div>
      </div>
      {props.popover}
    </div>
  );
}

/**
 * Hidden from screen readers, and without a title it takes no room at all.
 */
function ChartAxisTitle({ title, position }: { title: string | undefined; position: 'left' | 'bottom' }) {
  if (!title) return null;
  return (
    <div className={clsx(styles['axis-title'], styles[`axis-title-${position}`])} aria-hidden="true">
      {title}
    </div>
  );
}
