/*
 * Shows the dropdown in the gallery, with a state for each of several ways to size and place its
 * panel. The states share one example, which starts closed and keeps its own open flag. Its button
 * toggles the flag, and a click outside clears it through the close callback.
 */
import { type ReactNode, useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { Dropdown, type DropdownProps } from './dropdown';
import { OptionsList } from './options-list';

/**
 * The names double as React keys, so they must differ from each other.
 */
const machines = ['Pump 1', 'Pump 2', 'Fan in the east hall', 'Compressor', 'Gearbox', 'Conveyor drive'];

export default {
  family: 'Overlays',
  title: 'Dropdown',
  states: {
    'Own width': () => <Example stretchWidth={false} />,
    'Of its trigger': () => <Example />,
    'Grows beyond its trigger': () => <Example stretchBeyondTriggerWidth />,
    Centred: () => <Example stretchWidth={false} preferCenter />,
    'Clipped, in a portal': () => (
      <div style={{ overflow: 'auto', blockSize: 60, inlineSize: 150 }}>
        <Example expandToViewport stretchWidth={false} />
        <p>The panel follows its trigger when this text is scrolled.</p>
      </div>
    ),
    'Long list': () => (
      <Example stretchWidth={false} options={Array.from({ length: 60 }, (_, i) => `Sensor ${i}`)} />
    ),
  },
} satisfies GalleryEntry;

/**
 * Whatever is not an option goes to the dropdown after the example's own props, so a state could
 * even replace the trigger or the open flag.
 */
function Example({
  options = machines,
  ...props
}: Partial<DropdownProps> & { options?: string[] }): ReactNode {
  const [open, setOpen] = useState(false);
  return (
    <Dropdown
      open={open}
      onDropdownClose={() => setOpen(false)}
      trigger={
        <InternalButton ariaExpanded={open} onClick={() => setOpen(!open)}>
          Machines
        </InternalButton>
      }
      {...props}
    >
      <OptionsList open={open} role="list" ariaLabel="Machines">
        {options.map((option) => (
          <li key={option} style={{ padding: '4px 20px' }}>
            {option}
          </li>
        ))}
      </OptionsList>
    </Dropdown>
  );
}
