/*
 * Lays out the states of the time input for the gallery, each as a change to one set of sample
 * props. The twelve-hour state changes format, value and placeholder together, as all three must
 * leave out the seconds.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showWithText } from '#gallery/show-with-text';
import { TimeInput } from './time-input';

const showInput = showWithText(
  TimeInput,
  { value: '14:30:00', ariaLabel: 'Time', placeholder: 'hh:mm:ss' },
  140,
);

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Time input',
  states: {
    'In use': showInput(),
    Empty: showInput({ value: '' }),
    'Half typed': showInput({ value: '14:3' }),
    'Twelve hours': showInput({ format: 'hh:mm', use24Hour: false, value: '02:30', placeholder: 'hh:mm' }),
    Invalid: showInput({ invalid: true }),
    Warning: showInput({ warning: true }),
    'Read-only': showInput({ readOnly: true }),
    Disabled: showInput({ disabled: true }),
  },
};

export default entry;
