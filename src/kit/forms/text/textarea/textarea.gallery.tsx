/*
 * Shows the multi-line text field in the gallery in its various states, which share a note and a
 * label and name only the props that differ.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showWithText } from '#gallery/show-with-text';
import { Textarea } from './textarea';

const showTextarea = showWithText(
  Textarea,
  { value: 'Replaced the bearing at the drive end.', ariaLabel: 'Note' },
  240,
);

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Textarea',
  states: {
    'In use': showTextarea(),
    Empty: showTextarea({ value: '', placeholder: 'What was done?' }),
    Invalid: showTextarea({ invalid: true }),
    Warning: showTextarea({ warning: true }),
    'Read-only': showTextarea({ readOnly: true }),
    Disabled: showTextarea({ disabled: true }),
  },
};

export default entry;
