import { clsx } from 'clsx';
import { type PointerEvent, type ReactNode, useState } from 'react';
import { useIsMobile } from '../../../store/use-is-mobile';
import { nearestInSorted } from '../../../widgets/kit-facade';
import type { MeasurementPoint } from '../data/measurement-data';
import { featureLineColor } from './chart-features';
import styles from './chart-pointer.module.css';
import { MeasurementChartTooltip } from './measurement-chart-tooltip';
import { type ChartLayout, chartHeight } from './rules/chart-layout';
import { SelectedMeasurementValues } from './selected-measurement-values';

/** How near to a pinned line a finger has to tap to take it away. */
const fingerReach = 8;

interface ChartPointerProps {
  layout: ChartLayout;
  newest?: MeasurementPoint;
  /** Chosen by a click or a finger: it stays when they leave. */
  pinned?: MeasurementPoint;
  onPin: (row: MeasurementPoint | undefined) => void;
  /** The drawing. It comes from outside, so that a move of the pointer doesn't render it. */
  children: ReactNode;
}

/** Tells the values under the pointer: in a tooltip, or on a phone, where a finger would cover that, above. */
export function ChartPointer({ layout, newest, pinned, onPin, children }: ChartPointerProps) {
  const isMobile = useIsMobile();
  const [pointed, setPointed] = useState<MeasurementPoint>();
  const selected = pointed ?? pinned;
  const shown = layout.series.map(({ feature }) => feature);

  function rowAt({ clientX, currentTarget }: PointerEvent): MeasurementPoint | undefined {
    if (layout.pointable.length === 0) return undefined;
    const offset = clientX - currentTarget.getBoundingClientRect().left;
    return nearestInSorted(layout.pointable, offset, ({ x }) => x).row;
  }
  function follow(event: PointerEvent) {
    if (!pinned || event.pointerType === 'touch') setPointed(rowAt(event));
  }
  function release(event: PointerEvent) {
    const row = rowAt(event);
    if (!row || event.button !== 0) return;
    const isTouch = event.pointerType === 'touch';
    const distance = pinned && Math.abs(layout.toX(pinned.Timestamp) - layout.toX(row.Timestamp));
    const unpins = distance !== undefined && (!isTouch || distance <= fingerReach);
    onPin(unpins ? undefined : row);
    setPointed(unpins && !isTouch ? row : undefined);
  }

  return (
    <>
      {isMobile && newest && (
        <SelectedMeasurementValues selectedMeasurement={selected ?? newest} shown={shown} />
      )}
      <div
        className={styles.area}
        style={{ height: chartHeight }}
        aria-hidden="true"
        data-cy="chart-plot"
        onPointerDown={follow}
        onPointerMove={follow}
        onPointerUp={release}
        onPointerLeave={() => setPointed(undefined)}
      >
        {children}
        {selected && (
          <Cursor layout={layout} row={selected} isPinned={selected === pinned}>
            {!isMobile && <MeasurementChartTooltip row={selected} shown={shown} />}
          </Cursor>
        )}
      </div>
    </>
  );
}

interface CursorProps {
  layout: ChartLayout;
  row: MeasurementPoint;
  isPinned: boolean;
  children: ReactNode;
}

/** A line through the measurement, with a mark on each series and the children on its roomier side. */
function Cursor({ layout: { plot, series, toX, width }, row, isPinned, children }: CursorProps) {
  const x = toX(row.Timestamp);
  return (
    <div
      className={clsx(styles.cursor, isPinned && styles.pinned)}
      style={{ height: plot.bottom - plot.top, transform: `translate(${Math.round(x)}px, ${plot.top}px)` }}
      data-cy={isPinned ? 'selection-line' : undefined}
    >
      {series.map(({ feature, toY }) => {
        const value = row[feature];
        if (value === undefined) return null;
        const style = { top: toY(value) - plot.top, background: featureLineColor(feature) };
        return <span key={feature} className={styles.mark} style={style} />;
      })}
      <div className={x > width / 2 ? styles.before : styles.after}>{children}</div>
    </div>
  );
}
