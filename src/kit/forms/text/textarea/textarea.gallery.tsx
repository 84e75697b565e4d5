import { useState } from 'react';
import type { GalleryEntry } from '../../../../../gallery/gallery-entry';
import { Textarea, type TextareaProps } from './textarea';

function showTextarea(props: TextareaProps) {
  return () => {
    const [value, setValue] = useState(props.value ?? 'Replaced the bearing at the drive end.');
    return (
      <div style={{ inlineSize: 240 }}>
        <Textarea
          ariaLabel="Note"
          {...props}
          value={value}
          onChange={({ detail }) => setValue(detail.value)}
        />
      </div>
    );
  };
}

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Textarea',
  states: {
    'In use': showTextarea({}),
    Empty: showTextarea({ value: '', placeholder: 'What was done?' }),
    Invalid: showTextarea({ invalid: true }),
    'Read-only': showTextarea({ readOnly: true }),
    Disabled: showTextarea({ disabled: true }),
  },
};

export default entry;
