/*
 * Draws the legend as a toolbar of buttons with a single tab stop. The parent holds the highlight:
 * hover, focus and click report a datum, and the highlightedSeries that comes back decides which
 * entry is pressed, which are dimmed and which one Tab reaches. The arrow keys just move the
 * focus, and the focus then sets the highlight.
 */
import { clsx } from 'clsx';
import { type FocusEvent, type KeyboardEvent, type RefObject, useRef } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { containsNode } from '#src/kit/core/dom/nodes';
import { routeKeyPress } from '#src/kit/core/events/keys';
import { circleIndex } from '#src/kit/core/focus/circle-index';
import { type ChartSeriesEntry, ChartSeriesMarker } from './chart-series-marker';
import styles from './series.module.css';

interface ChartLegendProps<Datum> {
  series: readonly ChartSeriesEntry<Datum>[];
  highlightedSeries: Datum | null;
  onHighlightChange: (datum: Datum | null) => void;
  legendTitle: string | undefined;
  ariaLabel: string | undefined;
  /** Holds the legend and the plot. While the focus stays in it, so does the highlight. */
  plotContainerRef: RefObject<HTMLElement | null>;
}

/** Names the series, and highlights the one that is pointed at or focused. */
export function ChartLegend<Datum>({
  series,
  highlightedSeries,
  onHighlightChange,
  legendTitle,
  ariaLabel,
  plotContainerRef,
}: ChartLegendProps<Datum>) {
  const i18n = useKitI18n('[charts]');
  const listRef = useRef<HTMLDivElement>(null);
  const highlightedIndex = series.findIndex(({ datum }) => datum === highlightedSeries);
  // Without a highlight findIndex gives -1, and the first entry takes the tab stop; otherwise Tab
  // could reach no entry.
  const tabStop = Math.max(0, highlightedIndex);

  function onKeyDown(event: KeyboardEvent) {
    const moveBy = (step: number) => () => {
      event.preventDefault();
      // The step may leave the list, as 2 + 1 does with three entries, so circleIndex is given the
      // bounds 0 and 2.
      listRef.current
        ?.querySelectorAll('button')
        [circleIndex(tabStop + step, [0, series.length - 1])]?.focus();
    };
    routeKeyPress(event, { onInlineStart: moveBy(-1), onInlineEnd: moveBy(1) });
  }

  function onBlur({ relatedTarget }: FocusEvent) {
    // React's blur event bubbles, so this also runs when the focus goes from one entry to the
    // next; clearing there would drop the highlight in between.
    if (!containsNode(plotContainerRef.current, relatedTarget)) onHighlightChange(null);
  }

  return (
    <div
      className={styles.legend}
      role="toolbar"
      aria-label={legendTitle || i18n('i18nStrings.legendAriaLabel', ariaLabel)}
      onKeyDown={onKeyDown}
      onBlur={onBlur}
    >
      {legendTitle && <div className={styles['legend-title']}>{legendTitle}</div>}
      <div ref={listRef} className={styles['legend-entries']}>
        {series.map(({ label, type, color, datum }, index) => {
          // Compared by index, so a datum that occurs twice marks only its first entry.
          const isHighlighted = index === highlightedIndex;
          const highlight = () => onHighlightChange(datum);
          return (
            <button
              // biome-ignore lint/suspicious/noArrayIndexKey: titles may repeat.
              key={index}
              type="button"
              className={clsx(
                styles['legend-entry'],
                highlightedIndex >= 0 && !isHighlighted && styles.dimmed,
              )}
              aria-pressed={isHighlighted}
              tabIndex={index === tabStop ? 0 : -1}
              onFocus={highlight}
              onClick={highlight}
              onMouseOver={highlight}
              onMouseLeave={() => onHighlightChange(null)}
            >
              <ChartSeriesMarker type={type} color={color} />
              {label}
            </button>
          );
        })}
      </div>
    </div>
  );
}
