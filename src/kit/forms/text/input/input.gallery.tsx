import { useState } from 'react';
import type { GalleryEntry } from '../../../../../gallery/gallery-entry';
import { Input, type InputProps } from './input';

function showInput(props: InputProps) {
  return () => {
    const [value, setValue] = useState(props.value ?? 'Cooling water pump');
    return (
      <div style={{ inlineSize: 220 }}>
        <Input
          ariaLabel="Name"
          clearAriaLabel="Clear"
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
  title: 'Input',
  states: {
    'In use': showInput({}),
    Empty: showInput({ value: '', placeholder: 'Name of the asset' }),
    Invalid: showInput({ invalid: true }),
    Warning: showInput({ warning: true }),
    'Read-only': showInput({ readOnly: true }),
    Disabled: showInput({ disabled: true }),
    Search: showInput({ type: 'search' }),
    'Empty search': showInput({ type: 'search', value: '', placeholder: 'Find assets' }),
    'Disabled search': showInput({ type: 'search', disabled: true }),
    Number: showInput({ type: 'number', value: '12.5' }),
  },
};

export default entry;
