/*
 * Shows the text filter empty, with a text and disabled, each with its own state so that the field
 * can be typed in.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { TextFilter } from './text-filter';

function Filter({ text = '', disabled = false }) {
  const [filteringText, setText] = useState(text);
  return (
    <TextFilter
      filteringText={filteringText}
      filteringPlaceholder="Find a machine"
      filteringAriaLabel="Find a machine"
      filteringClearAriaLabel="Clear"
      countText="12 matches"
      disabled={disabled}
      onChange={({ detail }) => setText(detail.filteringText)}
    />
  );
}

const entry: GalleryEntry = {
  family: 'Collections',
  title: 'Text filter',
  states: {
    // The count text is passed here too, but stays hidden until something is typed.
    Empty: () => <Filter />,
    'With matches': () => <Filter text="pump" />,
    // Being disabled hides the count even though there is a text.
    Disabled: () => <Filter text="pump" disabled />,
  },
};

export default entry;
