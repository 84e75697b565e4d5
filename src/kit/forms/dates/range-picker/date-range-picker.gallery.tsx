/*
 * Lists the states of the date range picker for the gallery. Every state is a component with a
 * value of its own, so a choice made in one leaves the others as they are.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { DateRangePicker, type DateRangePickerProps } from './date-range-picker';
import { sampleRangeProps } from './range-samples';

/**
 * Returns a component and not an element, because the state hook needs one to belong to. The given
 * value is just where it starts.
 */
const showPicker = (props: DateRangePickerProps) => () => {
  const [value, setValue] = useState(props.value);
  return (
    <div style={{ inlineSize: props.absoluteFormat ? 560 : 420, maxInlineSize: '80vw' }}>
      <DateRangePicker
        {...sampleRangeProps}
        {...props}
        value={value}
        onChange={({ detail }) => setValue(detail.value)}
      />
    </div>
  );
};

const [preset] = sampleRangeProps.relativeOptions;
/**
 * Reaches from March into April, so the band crosses from one month to the next.
 */
const value = {
  type: 'absolute',
  startDate: '2024-03-13T06:00:00Z',
  endDate: '2024-04-09T14:00:00Z',
} as const;

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Date range picker',
  states: {
    Empty: showPicker({}),
    Relative: showPicker({ value: preset }),
    Absolute: showPicker({ value }),
    'In words': showPicker({ value, absoluteFormat: 'long-localized' }),
    'Whole days': showPicker({
      value: { type: 'absolute', startDate: '2024-03-13', endDate: '2024-03-20' },
      dateOnly: true,
      rangeSelectorMode: 'absolute-only',
    }),
    Invalid: showPicker({ value: preset, invalid: true }),
    Warning: showPicker({ value: preset, warning: true }),
    'Read-only': showPicker({ value: preset, readOnly: true }),
    Disabled: showPicker({ value: preset, disabled: true }),
  },
};

export default entry;
