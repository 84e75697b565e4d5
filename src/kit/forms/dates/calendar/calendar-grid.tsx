import { clsx } from 'clsx';
import type { KeyboardEventHandler, ReactNode } from 'react';
import { ScreenReaderText } from '#src/kit/core/live-region/screen-reader-text';
import { getWeekdayName } from '../texts/date-labels';
import type { Granularity } from '../texts/iso-texts';
import styles from './calendar.module.css';

interface CalendarGridProps {
  rows: readonly Date[][];
  granularity: Granularity;
  locale: string;
  ariaLabelledby: string;
  /** For a grid in which a range is chosen. */
  multiselectable?: boolean;
  /** Gives its cell a key. */
  renderCell(date: Date, column: number): ReactNode;
  onKeyDown: KeyboardEventHandler;
}

/** One page of a calendar. */
export function CalendarGrid({ rows, granularity, locale, renderCell, ...props }: CalendarGridProps) {
  return (
    <table
      // biome-ignore lint/a11y/noNoninteractiveElementToInteractiveRole: the arrow keys move through it.
      role="grid"
      aria-labelledby={props.ariaLabelledby}
      aria-multiselectable={props.multiselectable}
      className={clsx(styles.grid, granularity === 'day' && styles.dense)}
    >
      {granularity === 'day' && (
        <thead>
          <tr>
            {rows[0]?.map((date) => (
              <th key={date.getDay()} scope="col" className={styles.weekday}>
                <span aria-hidden="true">{getWeekdayName(locale, date, 'short')}</span>
                <ScreenReaderText>{getWeekdayName(locale, date, 'long')}</ScreenReaderText>
              </th>
            ))}
          </tr>
        </thead>
      )}
      <tbody onKeyDown={props.onKeyDown}>
        {rows.map((dates, row) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the cells stay when the page turns, and the focus with them.
          <tr key={row}>{dates.map(renderCell)}</tr>
        ))}
      </tbody>
    </table>
  );
}

export function focusTabStop(grids: HTMLElement | null) {
  grids?.querySelector<HTMLElement>('td[tabindex="0"]')?.focus();
}
