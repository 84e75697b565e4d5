/*
 * Renders one date of a calendar as a table cell, with a short text to see and a full label for
 * screen readers. The rules decide whether it can be chosen or at least focused, while the owner
 * says whether it is chosen, in a range or the tab stop. A click reports the date to the owner;
 * the keys are handled by the grid around it.
 */
import { clsx } from 'clsx';
import { useRef } from 'react';
import { ScreenReaderText } from '#src/kit/core/live-region/screen-reader-text';
import { setDisplayName } from '#src/kit/core/registration/root-props';
import { useDisabledReason } from '#src/kit/display/buttons/button/use-disabled-reason';
import { formatIsoDate, type Granularity } from '../texts/iso-texts';
import styles from './calendar.module.css';
import { CALENDAR_UNITS } from './calendar-units';
import type { ResolvedDateRules } from './focusable-date';

interface GridCellProps {
  date: Date;
  granularity: Granularity;
  locale: string;
  rules: ResolvedDateRules;
  /** Read after today's date, or the current month's. */
  currentLabel: string | undefined;
  /**
   * True for one cell of a grid at most, or Tab would stop more than once.
   */
  isTabStop: boolean;
  isChosen: boolean;
  /** Between the ends of a range. */
  isInRange?: boolean;
  className?: string;
  onChoose(date: Date): void;
  onFocus?(date: Date): void;
}

/** A day or a month in a calendar. */
export function GridCell({
  date,
  granularity,
  locale,
  rules,
  currentLabel,
  isChosen,
  ...props
}: GridCellProps) {
  const { isSameCell, getCellText, getCellLabel } = CALENDAR_UNITS[granularity];
  const cell = useRef<HTMLTableCellElement>(null);
  // The rules give a reason for disabled dates only.
  const reason = useDisabledReason(cell, rules.getReason(date));
  // A disabled cell has no click handler and no `aria-selected`, even if its date is the chosen
  // one.
  const isEnabled = rules.isEnabled(date);
  // Compared anew at each render, by day or by month as the granularity has it.
  const isCurrent = isSameCell(date, new Date());
  // 0 is also what `focusTabStop` looks for. A disabled date without a reason gets no tab index at
  // all, so it can't take the focus.
  const tabIndex = props.isTabStop ? 0 : -1;

  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/useAriaPropsSupportedByRole: it is a grid's cell, and the grid has the keys.
    <td
      ref={cell}
      {...reason?.attributes}
      tabIndex={isEnabled || reason ? tabIndex : undefined}
      aria-current={isCurrent ? 'date' : undefined}
      aria-selected={isEnabled ? isChosen || Boolean(props.isInRange) : undefined}
      aria-disabled={!isEnabled || undefined}
      data-date={formatIsoDate(date, granularity)}
      className={clsx(
        styles.cell,
        props.className,
        isEnabled ? styles.enabled : styles.disabled,
        isCurrent && styles.current,
        props.isInRange && styles['in-range'],
        isChosen && styles.chosen,
      )}
      onClick={isEnabled ? () => props.onChoose(date) : undefined}
      onFocus={() => {
        // The `onFocus` of this cell replaces the one spread from the attributes above, so that
        // one has to be called here.
        reason?.attributes.onFocus();
        props.onFocus?.(date);
      }}
    >
      <span aria-hidden="true">{getCellText(locale, date)}</span>
      <ScreenReaderText>
        {getCellLabel(locale, date)}
        {isCurrent && currentLabel && `. ${currentLabel}`}
      </ScreenReaderText>
      {reason?.content}
    </td>
  );
}
setDisplayName(GridCell, 'GridCell');
