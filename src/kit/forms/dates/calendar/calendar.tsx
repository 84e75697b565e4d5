/*
 * Shows one page, the days of a month or the months of a year, and tells the owner which date was
 * chosen. The value stays with the owner: a choice is only emitted, and its mark appears once the
 * value comes back. Two dates are state here, the one whose page is shown and the one that the
 * arrow keys have led to. Each render derives the base date, the tab stop and the rows from them,
 * while keys, clicks and the header's buttons set them or emit a value.
 */
import { clsx } from 'clsx';
import { useLayoutEffect, useRef, useState } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { containsNode } from '#src/kit/core/dom/nodes';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import {
  type InternalRootProps,
  pickRootProps,
  type RootProps,
  setDisplayName,
} from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { formatIsoDate, type Granularity, parseIsoDate } from '../texts/iso-texts';
import { resolveKitLocale } from '../texts/locale';
import { normalizeStartOfWeek } from '../texts/week-start';
import styles from './calendar.module.css';
import { CalendarGrid, focusTabStop } from './calendar-grid';
import { CalendarHeader } from './calendar-header';
import { routeCalendarKey } from './calendar-keys';
import { getCalendarQuarters, getCalendarWeeks } from './calendar-rows';
import { CALENDAR_UNITS } from './calendar-units';
import {
  type DateRules,
  getDefaultFocusedDate,
  getFirstFocusableDate,
  resolveDateRules,
} from './focusable-date';
import { GridCell } from './grid-cell';

export interface DayCalendarTexts {
  previousMonthAriaLabel?: string;
  nextMonthAriaLabel?: string;
  todayAriaLabel?: string;
}

/** What a calendar is told, also through a date picker. The texts in `i18nStrings` come first. */
export interface CalendarSettings extends DateRules, DayCalendarTexts {
  /** YYYY-MM-DD, or YYYY-MM for months. */
  value?: string;
  granularity?: Granularity;
  locale?: string;
  /** 0 is Sunday. The locale's own without it. */
  startOfWeek?: number;
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
  i18nStrings?: DayCalendarTexts & {
    previousYearAriaLabel?: string;
    nextYearAriaLabel?: string;
    currentMonthAriaLabel?: string;
  };
  onChange?: ComponentEventHandler<{ value: string }>;
}

export interface CalendarProps extends CalendarSettings, RootProps {}

export function Calendar(props: CalendarProps) {
  const registration = useComponentRegistration('Calendar');
  return <InternalCalendar {...props} {...registration} />;
}
setDisplayName(Calendar, 'Calendar');

export function InternalCalendar({ granularity = 'day', ...props }: CalendarProps & InternalRootProps) {
  const unit = CALENDAR_UNITS[granularity];
  const locale = resolveKitLocale('Calendar', props.locale);
  const rules = resolveDateRules(props);
  const texts = useCalendarTexts(granularity, props);
  const headingId = usePrefixedId('calendar-heading');
  const grid = useRef<HTMLDivElement>(null);

  // Undefined while the value is empty or can't be read yet.
  const chosenDate = readChosenDate(props.value);
  const [displayedDate, setDisplayedDate] = useState(() => chosenDate ?? new Date());
  // Kept as a number, because two `Date` objects for the same day are never equal.
  const [followedTime, setFollowedTime] = useState(chosenDate?.getTime());
  // Where the arrow keys have led, for as long as the focus stays in the grid.
  const [focusedDate, setFocusedDate] = useState<Date>();
  // Set during the render, so React starts again before it shows the old page for the new value.
  // The first setter makes the two times equal, which ends the repetition.
  if (chosenDate?.getTime() !== followedTime) {
    setFollowedTime(chosenDate?.getTime());
    // A value that is cleared or half typed leaves the page where it is.
    if (chosenDate) {
      setDisplayedDate(chosenDate);
      setFocusedDate(undefined);
    }
  }
  // Runs once the new tab stop is in the document, which may be on another page than before.
  // Clearing the date moves no focus.
  useLayoutEffect(() => {
    if (focusedDate) focusTabStop(grid.current);
  }, [focusedDate]);

  // Goes by enabled dates, not by focusable ones. With only the 31st enabled, February has none
  // and its first day is the base, so the page stays the one that was asked for.
  const baseDate = getFirstFocusableDate(displayedDate, rules.isEnabled, granularity);
  // Undefined when nothing on the page can take the focus: then no cell is a tab stop, and the
  // keys do nothing.
  const tabStop = focusedDate ?? getDefaultFocusedDate(chosenDate, baseDate, rules.isFocusable, granularity);
  const rows =
    granularity === 'day'
      ? getCalendarWeeks(baseDate, normalizeStartOfWeek(props.startOfWeek, locale))
      : getCalendarQuarters(baseDate);

  // Leaves the displayed date alone: a click on 1 March among the weeks of February turns the page
  // only when the owner passes that value back.
  function choose(date: Date) {
    emitEvent(props.onChange, { value: formatIsoDate(date, granularity) });
    setFocusedDate(undefined);
  }
  // Both are set together, so that the page shown has the cell that is to be focused: Right from
  // 2024-02-29 shows March and focuses its first day.
  function moveTo(date: Date) {
    setDisplayedDate(date);
    setFocusedDate(date);
  }

  return (
    // biome-ignore lint/a11y/useSemanticElements: it is one control, not a set of fields.
    <div
      {...pickRootProps(props)}
      ref={props.__internalRootRef}
      role="group"
      aria-label={props.ariaLabel}
      aria-labelledby={props.ariaLabelledby}
      aria-describedby={props.ariaDescribedby}
      className={clsx(props.className, styles.root)}
    >
      <CalendarHeader
        titles={[{ id: headingId, text: unit.getPageTitle(locale, baseDate) }]}
        previousLabel={texts.previous}
        nextLabel={texts.next}
        onTurn={(pages) => {
          // Counted from the base date, and a shorter month ends the count at its last day:
          // 2024-01-31 leads to 2024-02-29.
          setDisplayedDate(unit.addPages(baseDate, pages));
          // The tab stop would otherwise stay on a date of the page that was left.
          setFocusedDate(undefined);
        }}
      />
      {/* biome-ignore lint/a11y/noStaticElementInteractions: it hears of the focus of what it holds. */}
      <div
        ref={grid}
        onBlur={({ relatedTarget }) => {
          // Blur events bubble in React, so a move from cell to cell arrives here too. Only when
          // the focus leaves the grid does the next Tab enter at the default date again.
          if (!containsNode(grid.current, relatedTarget)) setFocusedDate(undefined);
        }}
      >
        <CalendarGrid
          rows={rows}
          granularity={granularity}
          locale={locale}
          ariaLabelledby={headingId}
          onKeyDown={(event) =>
            routeCalendarKey(event, {
              focusedDate: tabStop,
              granularity,
              rules,
              onMove: moveTo,
              onChoose: choose,
            })
          }
          renderCell={(date, column) => (
            <GridCell
              key={column}
              date={date}
              granularity={granularity}
              locale={locale}
              rules={rules}
              currentLabel={texts.current}
              isTabStop={Boolean(tabStop && unit.isSameCell(date, tabStop))}
              isChosen={Boolean(chosenDate && unit.isSameCell(date, chosenDate))}
              className={unit.isSamePage(date, baseDate) ? undefined : styles['other-page']}
              onChoose={choose}
            />
          )}
        />
      </div>
    </div>
  );
}

/** A value counts from the moment its year is typed. */
export function readChosenDate(value = ''): Date | undefined {
  // `2024`, `2024-` and `2024-2` go on to the parser, `202` and `2024-02-15T10` don't.
  return /^\d{4}(-\d{0,2}){0,2}$/.test(value) ? parseIsoDate(value) : undefined;
}

/**
 * Months take their texts from `i18nStrings` alone, days also from the props of the same names.
 */
function useCalendarTexts(granularity: Granularity, { i18nStrings = {}, ...props }: CalendarSettings) {
  const i18n = useKitI18n('calendar');
  if (granularity === 'month') {
    const getText = (name: keyof typeof i18nStrings) => i18n(`i18nStrings.${name}`, i18nStrings[name]);
    return {
      previous: getText('previousYearAriaLabel'),
      next: getText('nextYearAriaLabel'),
      current: getText('currentMonthAriaLabel'),
    };
  }
  // An empty text in `i18nStrings` still counts, since only null or undefined falls through to the
  // prop.
  const getText = (name: keyof DayCalendarTexts) => i18n(name, i18nStrings[name] ?? props[name]);
  return {
    previous: getText('previousMonthAriaLabel'),
    next: getText('nextMonthAriaLabel'),
    current: getText('todayAriaLabel'),
  };
}
