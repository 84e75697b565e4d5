/*
 * Lays out the states of the date picker for the gallery. They share one set of sample props, and
 * each call names only what differs; the month state also shortens the placeholder, to fit a value
 * without a day.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showWithText } from '#gallery/show-with-text';
import { DatePicker } from './date-picker';

const showPicker = showWithText(
  DatePicker,
  {
    value: '2024-02-15',
    placeholder: 'YYYY/MM/DD',
    ariaLabel: 'Last service',
    previousMonthAriaLabel: 'Previous month',
    nextMonthAriaLabel: 'Next month',
    openCalendarAriaLabel: () => 'Choose a date',
  },
  220,
);

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Date picker',
  states: {
    'In use': showPicker(),
    Empty: showPicker({ value: '' }),
    Month: showPicker({ value: '2024-02', granularity: 'month', placeholder: 'YYYY/MM' }),
    Invalid: showPicker({ invalid: true }),
    Warning: showPicker({ warning: true }),
    'Read-only': showPicker({ readOnly: true }),
    Disabled: showPicker({ disabled: true }),
  },
};

export default entry;
