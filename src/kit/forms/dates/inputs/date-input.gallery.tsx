/*
 * Lays out the states of the date input for the gallery, each as a change to one set of sample
 * props. The half-typed state needs the full placeholder, as its end, M/DD, is shown after 2024/0.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showWithText } from '#gallery/show-with-text';
import { DateInput } from './date-input';

const showInput = showWithText(
  DateInput,
  { value: '2024-02-15', ariaLabel: 'Date', placeholder: 'YYYY/MM/DD' },
  140,
);

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Date input',
  states: {
    'In use': showInput(),
    Empty: showInput({ value: '' }),
    'Half typed': showInput({ value: '2024-0' }),
    Month: showInput({ granularity: 'month', value: '2024-02', placeholder: 'YYYY/MM' }),
    Invalid: showInput({ invalid: true }),
    Warning: showInput({ warning: true }),
    'Read-only': showInput({ readOnly: true }),
    Disabled: showInput({ disabled: true }),
  },
};

export default entry;
