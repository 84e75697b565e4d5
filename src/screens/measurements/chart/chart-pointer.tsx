import { clsx } from 'clsx';
import {
  type CSSProperties,
  type HTMLAttributes,
  type KeyboardEvent,
  type PointerEvent,
  type ReactNode,
  useState,
} from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '#src/context/app-context';
import { useIsMobile } from '#src/store/use-is-mobile';
import { nearestInSorted } from '#src/widgets/kit-facade';
import type { MeasurementPoint } from '../data/measurement-data';
import { featureLineColor, type MainFeature } from './chart-features';
import styles from './chart-pointer.module.css';
import { MeasurementChartTooltip } from './measurement-chart-tooltip';
import { type ChartLayout, chartHeight } from './rules/chart-layout';
import { describeRow } from './rules/chart-texts';
import { SelectedMeasurementValues } from './selected-measurement-values';

/** How near to a pinned line a finger has to tap to take it away. */
const fingerReach = 8;

interface ChartPointerProps {
  feature: MainFeature;
  layout: ChartLayout;
  rows: readonly MeasurementPoint[];
  /** Chosen by a click or a finger: it stays when they leave. */
  pinned?: MeasurementPoint;
  onPin: (row: MeasurementPoint | undefined) => void;
  /** The drawing. It comes from outside, so that a move of the pointer doesn't render it. */
  children: ReactNode;
}

/**
 * Tells the values under the pointer: in a tooltip, or on a phone, where a finger would cover that, above. To keys
 * and screen readers it is a slider through all measurements, also those that share a pixel.
 */
export function ChartPointer({ feature, layout, rows, pinned, onPin, children }: ChartPointerProps) {
  const { t } = useTranslation();
  const { features } = useAppContext();
  const isMobile = useIsMobile();
  const [pointed, setPointed] = useState<MeasurementPoint>();
  const newest = rows.at(-1);
  // Looked up by its time, as a poll brings new rows and drops the oldest.
  const selected =
    pointed && newest ? nearestInSorted(rows, pointed.Timestamp, ({ Timestamp }) => Timestamp) : pinned;
  const told = selected ?? newest;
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
  function step(event: KeyboardEvent, index: number) {
    const distance = keySteps(rows.length)[event.key];
    if (event.altKey || event.metaKey || (distance === undefined && event.key !== 'Escape')) return;
    event.preventDefault();
    if (pinned) onPin(undefined);
    setPointed(distance ? rows[Math.max(0, Math.min(index + distance, rows.length - 1))] : undefined);
  }
  function asSlider(row: MeasurementPoint): HTMLAttributes<HTMLElement> {
    const index = rows.lastIndexOf(row);
    return {
      role: 'slider',
      tabIndex: 0,
      'aria-label': t('measurement.features.chartAriaDescriptions.chart', {
        feature: features[feature].title,
      }),
      'aria-valuemin': 1,
      'aria-valuemax': rows.length,
      'aria-valuenow': index + 1,
      'aria-valuetext': describeRow(row, shown, features),
      onFocus: ({ target }) => target.matches(':focus-visible') && !pinned && setPointed(row),
      onBlur: () => setPointed(undefined),
      onKeyDown: (event) => step(event, index),
    };
  }

  return (
    <>
      {isMobile && told && <SelectedMeasurementValues selectedMeasurement={told} shown={shown} />}
      <div
        {...(told && asSlider(told))}
        className={styles.area}
        style={{ height: chartHeight }}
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

/** By how many measurements a key moves. */
function keySteps(count: number): Partial<Record<string, number>> {
  const leap = Math.ceil(count / 20);
  return {
    ArrowLeft: -1,
    ArrowDown: -1,
    ArrowRight: 1,
    ArrowUp: 1,
    PageDown: -leap,
    PageUp: leap,
    Home: -count,
    End: count,
  };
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
      <div
        className={x > width / 2 ? styles.before : styles.after}
        style={{ '--room': `${Math.max(x, width - x)}px` } as CSSProperties}
      >
        {children}
      </div>
    </div>
  );
}
