/*
 * Shows the calendar in three states, each wrapped in a component that holds the value as an owner
 * would.
 */
import { isWeekend } from 'date-fns';
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Calendar, type CalendarProps } from './calendar';

const i18nStrings = {
  previousMonthAriaLabel: 'Previous month',
  nextMonthAriaLabel: 'Next month',
  previousYearAriaLabel: 'Previous year',
  nextYearAriaLabel: 'Next year',
};

/**
 * The value in `props` is only the first one: the state's value comes after the spread and
 * replaces it.
 */
const showCalendar = (props: CalendarProps) => () => {
  const [value, setValue] = useState(props.value);
  return (
    <Calendar
      {...props}
      i18nStrings={i18nStrings}
      value={value}
      onChange={({ detail }) => setValue(detail.value)}
    />
  );
};

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Calendar',
  states: {
    Today: showCalendar({}),
    'Working days in German': showCalendar({
      value: '2024-02-15',
      locale: 'de-DE',
      // Weekends have a reason below, so the arrow keys stop on them too: Right from Friday,
      // 2024-02-16, leads to the 17th.
      isDateEnabled: (date) => !isWeekend(date),
      dateDisabledReason: () => 'Das Werk ist geschlossen',
    }),
    Months: showCalendar({ value: '2024-02', granularity: 'month' }),
  },
};

export default entry;
