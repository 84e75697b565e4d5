/*
 * Draws one or two months, leads the focus through their days and marks the range between its two
 * ends. The owner holds the range and the last month on show; kept here are the day that was
 * reached and whether the focus is in the grids. A key or a header button that leads to other
 * months asks the owner for them through onShow and notes the reached day. After that render the
 * focus moves to the new tab stop, provided the grids had it.
 */
import { clsx } from 'clsx';
import { addDays, addMonths, isSameDay, isSameMonth, max, min, startOfMonth } from 'date-fns';
import { useLayoutEffect, useRef, useState } from 'react';
import { containsNode } from '#src/kit/core/dom/nodes';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import calendarStyles from '../calendar/calendar.module.css';
import { CalendarGrid, focusTabStop } from '../calendar/calendar-grid';
import { CalendarHeader } from '../calendar/calendar-header';
import { routeCalendarKey } from '../calendar/calendar-keys';
import { getCalendarWeeks } from '../calendar/calendar-rows';
import { getDefaultFocusedDate, getFirstFocusableDate, resolveDateRules } from '../calendar/focusable-date';
import { GridCell } from '../calendar/grid-cell';
import { getMonthYearLabel } from '../texts/date-labels';
import { normalizeStartOfWeek } from '../texts/week-start';
import styles from './date-range-picker.module.css';
import type { RangeSettings } from './range-settings';

interface RangeCalendarProps {
  /**
   * Either end may be missing while it is not chosen or not readable as a day.
   */
  start: Date | undefined;
  end: Date | undefined;
  /** The first day of the last month that is shown. */
  lastMonth: Date;
  settings: RangeSettings;
  /**
   * Is given the last month even where the wanted one is to stand first.
   */
  onShow(lastMonth: Date): void;
  onChoose(day: Date): void;
  /** Comes before the focus moves to the calendar. */
  onPress(): void;
}

/** Two months side by side, or one on a phone, with the range as a band across them. */
export function RangeCalendar({
  start,
  end,
  lastMonth,
  settings,
  onShow,
  onChoose,
  onPress,
}: RangeCalendarProps) {
  const { locale, texts } = settings;
  const rules = resolveDateRules(settings);
  const headingId = usePrefixedId('date-range-picker-calendar-heading');
  const grids = useRef<HTMLDivElement>(null);
  const [hasFocus, setHasFocus] = useState(false);
  // Outlives the focus, but counts as long as its month is on show and the day may be focused.
  const [reachedDate, setReachedDate] = useState<Date>();

  const monthsBefore = settings.isSingleGrid ? 0 : 1;
  // With two grids and April as the last month this is March; with one grid both are the same
  // month.
  const firstMonth = addMonths(lastMonth, -monthsBefore);
  // The ids name the place and not the month. They are also the keys of the grids, which therefore
  // stay mounted when the page turns.
  const pages = [
    ...(settings.isSingleGrid ? [] : [{ month: firstMonth, id: `${headingId}-prevmonth` }]),
    { month: lastMonth, id: `${headingId}-currentmonth` },
  ].map((page) => ({ ...page, text: getMonthYearLabel(locale, page.month) }));
  const isShown = (day: Date) => pages.some(({ month }) => isSameMonth(day, month));

  const enterMonth = (month: Date) =>
    getDefaultFocusedDate(
      undefined,
      getFirstFocusableDate(month, rules.isFocusable, 'day'),
      rules.isFocusable,
    );
  // The first candidate that is on show and focusable becomes the tab stop. With March and April
  // shown, a start in January is passed over and April offers its day before March does.
  const focusedDate = [reachedDate, start, enterMonth(lastMonth), enterMonth(firstMonth)].find(
    (day) => day && isShown(day) && rules.isFocusable(day),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: the focus follows the keys, not what else changes.
  useLayoutEffect(() => {
    // The header's buttons change the reached day too, but then the focus is on the button and has
    // to stay there.
    if (hasFocus) focusTabStop(grids.current);
  }, [reachedDate?.getTime()]);

  function moveTo(day: Date) {
    // Going back from March to February 26 asks for March as the last month, so February stands
    // first. Going forward puts the new month last.
    if (!isShown(day)) onShow(addMonths(startOfMonth(day), day < firstMonth ? monthsBefore : 0));
    setReachedDate(day);
  }
  function turn(months: number) {
    onShow(addMonths(lastMonth, months));
    // Looked up in the new first month, so a Tab into the grids begins there. If the day found
    // isn't on show, focusedDate passes over it.
    setReachedDate(getFirstFocusableDate(addMonths(firstMonth, months), rules.isEnabled, 'day'));
  }

  // Until the second end is chosen, the band follows the focus.
  const standIn = hasFocus ? focusedDate : undefined;
  const isInBand = getBandTest(start ?? standIn, end ?? standIn);

  function showDay(day: Date, column: number, month: Date) {
    // Days of the neighbouring months leave an empty cell: the columns stay in line, and no day
    // appears in both grids.
    if (!isSameMonth(day, month)) return <td key={column} className={calendarStyles.cell} />;
    const isInRange = isInBand(day);
    // Whether the band stops in that direction, be it at its own end or at the month's. In a band
    // from the 5th to the 20th, the 5th to the 11th get a top edge, because a week earlier lies
    // outside; for the 12th that is the 5th, so it gets none.
    const endsAt = (days: number) =>
      !(isSameMonth(addDays(day, days), month) && isInBand(addDays(day, days)));
    return (
      <GridCell
        key={column}
        date={day}
        granularity="day"
        locale={locale}
        rules={rules}
        currentLabel={texts.todayAriaLabel}
        isTabStop={Boolean(focusedDate && isSameDay(day, focusedDate))}
        isChosen={[start, end].some((chosen) => chosen && isSameDay(day, chosen))}
        isInRange={isInRange}
        className={clsx(
          isInRange && [
            endsAt(-7) && calendarStyles['edge-top'],
            endsAt(7) && calendarStyles['edge-bottom'],
            (column === 0 || endsAt(-1)) && calendarStyles['edge-leading'],
            (column === 6 || endsAt(1)) && calendarStyles['edge-trailing'],
          ],
        )}
        onChoose={onChoose}
        onFocus={setReachedDate}
      />
    );
  }

  // The mouse goes down before the browser moves the focus, and capturing hears it before a
  // handler further inside could stop it.
  return (
    <div onMouseDownCapture={onPress}>
      <CalendarHeader
        titles={pages}
        previousLabel={texts.previousMonthAriaLabel}
        nextLabel={texts.nextMonthAriaLabel}
        onTurn={turn}
      />
      <LiveAnnouncer>{pages.map(({ text }) => text).join(', ')}</LiveAnnouncer>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: it hears of the focus of what it holds. */}
      <div
        ref={grids}
        className={styles.grids}
        onFocus={() => setHasFocus(true)}
        onBlur={({ relatedTarget }) => setHasFocus(containsNode(grids.current, relatedTarget))}
      >
        {pages.map(({ id, month }) => (
          <CalendarGrid
            key={id}
            rows={getCalendarWeeks(month, normalizeStartOfWeek(settings.startOfWeek, locale))}
            granularity="day"
            locale={locale}
            ariaLabelledby={id}
            multiselectable
            renderCell={(day, column) => showDay(day, column, month)}
            onKeyDown={(event) =>
              routeCalendarKey(event, { focusedDate, granularity: 'day', rules, onMove: moveTo, onChoose })
            }
          />
        ))}
      </div>
    </div>
  );
}

/** Whether a day lies between two others, given in either order. A single day makes no band. */
function getBandTest(a: Date | undefined, b: Date | undefined): (day: Date) => boolean {
  if (!a || !b || isSameDay(a, b)) return () => false;
  const [first, last] = [min([a, b]), max([a, b])];
  // The second test keeps the last day in the band even if the asked date carries a later hour.
  return (day) => (day >= first && day <= last) || isSameDay(day, last);
}
