/*
 * Edits a pending absolute range in two ways at once: by days chosen in a calendar and by text
 * typed into date and time fields. The range belongs to the owner, who also gets half-typed text
 * as it stands; kept here are just the month on show, the announcement and the note of a press. A
 * typed start date may turn the calendar to its month. A chosen day goes through pickRangeDay and
 * is then announced in words.
 */
import { addMonths, startOfMonth } from 'date-fns';
import { type SetStateAction, useRef, useState } from 'react';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { InternalFormField } from '../../field/form-field';
import { InternalDateInput } from '../inputs/date-input';
import { InternalTimeInput } from '../inputs/time-input';
import { getDateLabel, getTimeLabel } from '../texts/date-labels';
import { type DateAndTime, joinDateTime, parseIsoDate, readIsoDate } from '../texts/iso-texts';
import styles from './date-range-picker.module.css';
import { pickRangeDay } from './pick-range-day';
import { RangeCalendar } from './range-calendar';
import type { RangeSettings } from './range-settings';
import type { PendingAbsoluteRange } from './range-value';

interface AbsoluteRangePickerProps {
  range: PendingAbsoluteRange;
  settings: RangeSettings;
  onChange(action: SetStateAction<PendingAbsoluteRange>): void;
}

const sideLabels = {
  start: { date: 'startDateLabel', time: 'startTimeLabel' },
  end: { date: 'endDateLabel', time: 'endTimeLabel' },
} as const;

/**
 * Eight characters: a start must reach past its month before the calendar follows. With 2023-1 the
 * month could still become October, November or December.
 */
const YEAR_AND_MONTH_LENGTH = 'YYYY-MM-'.length;

/** Two days and times, chosen in a calendar or typed. */
export function AbsoluteRangePicker({ range, settings, onChange }: AbsoluteRangePickerProps) {
  const { texts, timeInputFormat } = settings;
  const start = readIsoDate(range.start.date);
  const end = readIsoDate(range.end.date);
  // Of two grids the first shows the start.
  const getLastMonth = (day: Date) => addMonths(startOfMonth(day), settings.isSingleGrid ? 0 : 1);
  // Counts for the first render alone. With two grids a start in March puts April last; without a
  // start the end's month comes last, and without either the current one.
  const [lastMonth, setLastMonth] = useState(start ? getLastMonth(start) : startOfMonth(end ?? new Date()));
  const [announcement, setAnnouncement] = useState('');
  // A ref, because the change that a press sets off arrives before another render could pass on a
  // state.
  const isCalendarPressed = useRef(false);

  // Works the action out against the range of this render to learn the next start, but hands the
  // action itself on. An updater may thus run here and once more at the owner, so it must have no
  // side effects.
  function changeAndShowStart(action: SetStateAction<PendingAbsoluteRange>) {
    const next = typeof action === 'function' ? action(range) : action;
    onChange(action);
    // The press has completed a half-typed start. Turning the page would put another day under the pointer.
    if (isCalendarPressed.current) return;
    const day = parseIsoDate(next.start.date);
    // A text that is long enough can still name no day, which shows as an invalid time.
    if (next.start.date.length >= YEAR_AND_MONTH_LENGTH && !Number.isNaN(day.getTime())) {
      setLastMonth(getLastMonth(day));
    }
  }

  // The press moves the focus out of a field, and the change from that blur comes before the
  // timeout runs. Afterwards typing turns the page again.
  function notePress() {
    isCalendarPressed.current = true;
    setTimeout(() => {
      isCalendarPressed.current = false;
    });
  }

  function choose(day: Date) {
    const pick = pickRangeDay(range, day);
    onChange(pick.range);
    setAnnouncement(describePick(pick, settings));
  }

  function showInputs(side: keyof PendingAbsoluteRange) {
    // Keeps the other end and the other field of this end, so a typed time leaves its date alone.
    const withText = (text: Partial<DateAndTime>) => ({ ...range, [side]: { ...range[side], ...text } });
    // Of the four fields just the start's date turns the calendar.
    const changeDate = side === 'start' ? changeAndShowStart : onChange;
    return (
      <div className={styles.end}>
        <InternalFormField label={texts[sideLabels[side].date]} stretch>
          <InternalDateInput
            value={range[side].date}
            placeholder="YYYY/MM/DD"
            onChange={({ detail }) => changeDate(withText({ date: detail.value }))}
          />
        </InternalFormField>
        {!settings.dateOnly && (
          <InternalFormField label={texts[sideLabels[side].time]} stretch>
            <InternalTimeInput
              value={range[side].time}
              format={timeInputFormat}
              placeholder={timeInputFormat}
              onChange={({ detail }) => onChange(withText({ time: detail.value }))}
            />
          </InternalFormField>
        )}
      </div>
    );
  }

  return (
    <>
      <RangeCalendar
        start={start}
        end={end}
        lastMonth={lastMonth}
        settings={settings}
        onShow={setLastMonth}
        onChoose={choose}
        onPress={notePress}
      />
      <InternalFormField constraintText={texts.dateTimeConstraintText} stretch>
        <div className={styles.ends}>
          {showInputs('start')}
          {showInputs('end')}
        </div>
      </InternalFormField>
      {settings.customAbsoluteRangeControl?.(range, changeAndShowStart)}
      <LiveAnnouncer>{announcement}</LiveAnnouncer>
    </>
  );
}

/**
 * Gives the chosen end first, such as "End date, Tuesday, April 2, 2024, End time, 11:59 PM."
 * Labels that are missing drop out of the list.
 */
function describePick(
  { range, picked }: ReturnType<typeof pickRangeDay>,
  { texts, locale, timeInputFormat }: RangeSettings,
): string {
  const [start, end] = [range.start, range.end].map(({ date }) => {
    const day = readIsoDate(date);
    return day && getDateLabel(locale, day);
  });
  const pickedText = [
    texts[sideLabels[picked].date],
    picked === 'start' ? start : end,
    texts[sideLabels[picked].time],
    getTimeLabel(locale, new Date(joinDateTime(range[picked].date, range[picked].time)), timeInputFormat),
  ]
    .filter(Boolean)
    .join(', ');
  // The whole range is added once both ends name a day; after a first choice there is nothing to
  // add.
  if (!start || !end) return `${pickedText}.`;
  return `${pickedText}. ${texts.renderSelectedAbsoluteRangeAriaLive?.(start, end) ?? `${start} – ${end}`}`;
}
