/*
 * Shows Toggle in the gallery, either holding its own state so that it can be clicked, or as fixed
 * pairs of off and on. Both helpers return a component for the given props, which is what lets the
 * first use state.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Toggle, type ToggleProps } from './toggle';

function showToggle(props: Partial<ToggleProps>) {
  return () => {
    const [checked, setChecked] = useState(true);
    return (
      <div style={{ inlineSize: 280 }}>
        <Toggle checked={checked} onChange={({ detail }) => setChecked(detail.checked)} {...props}>
          Night mode
        </Toggle>
      </div>
    );
  };
}

/**
 * The props come last, so a given checked would make both alike.
 */
function showBothStates(props: Partial<ToggleProps>) {
  return () => (
    <>
      <Toggle checked={false} {...props}>
        Off
      </Toggle>
      <Toggle checked {...props}>
        On
      </Toggle>
    </>
  );
}

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Toggle',
  states: {
    'In use': showToggle({}),
    'With description': showToggle({ description: 'Between 22:00 and 6:00 only alarms are sent.' }),
    States: showBothStates({}),
    'Read-only': showBothStates({ readOnly: true }),
    Disabled: showBothStates({ disabled: true }),
  },
};

export default entry;
