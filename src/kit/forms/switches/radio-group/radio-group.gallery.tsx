/*
 * Shows the radio group in the gallery, with a live choice held by each example and fed back from
 * `onChange`.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { RadioGroup, type RadioGroupItem, type RadioGroupProps } from './radio-group';

const items: RadioGroupItem[] = [
  { value: 'velocity', label: 'Velocity' },
  { value: 'acceleration', label: 'Acceleration' },
  { value: 'temperature', label: 'Temperature' },
];
const described = items.map((item) => ({ ...item, description: 'Measured every hour' }));

function showGroup(props: Partial<RadioGroupProps>) {
  // The returned function is a component with its own state. The given props come last, so an
  // entry can swap the items or make the group read-only.
  return () => {
    const [value, setValue] = useState('velocity');
    return (
      <div style={{ inlineSize: 240 }}>
        <RadioGroup
          ariaLabel="Measurement"
          value={value}
          items={items}
          onChange={({ detail }) => setValue(detail.value)}
          {...props}
        />
      </div>
    );
  };
}

/**
 * With `index !== 1` only Acceleration stays enabled, so that example starts with a disabled item,
 * Velocity, as the chosen one.
 */
const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Radio group',
  states: {
    'In use': showGroup({}),
    'With descriptions': showGroup({ items: described }),
    'Disabled items': showGroup({
      items: described.map((item, index) => ({ ...item, disabled: index !== 1 })),
    }),
    'Read-only': showGroup({ readOnly: true }),
  },
};

export default entry;
