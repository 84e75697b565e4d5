/*
 * Shows the checkbox in the gallery, both live and in fixed states. The live examples keep
 * `checked` in their own state and feed each reported change back, while the fixed rows stay as
 * drawn because nothing answers their clicks.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Checkbox, type CheckboxProps } from './checkbox';

const description = 'You can change it later in the settings.';

function showCheckbox(props: Partial<CheckboxProps>) {
  // What is returned is itself a component, so each state of the gallery holds its own `checked`.
  // The given props are spread last and can replace the defaults.
  return () => {
    const [checked, setChecked] = useState(false);
    return (
      <div style={{ inlineSize: 280 }}>
        <Checkbox checked={checked} onChange={({ detail }) => setChecked(detail.checked)} {...props}>
          {props.children ?? 'Notify me of alarms'}
        </Checkbox>
      </div>
    );
  };
}

function showAllStates(props: Partial<CheckboxProps>) {
  // In the third checkbox `checked` is set too, which shows that `indeterminate` wins.
  return () => (
    <>
      <Checkbox checked={false} {...props}>
        Off
      </Checkbox>
      <Checkbox checked {...props}>
        On
      </Checkbox>
      <Checkbox checked indeterminate {...props}>
        Some of the list
      </Checkbox>
    </>
  );
}

const entry: GalleryEntry = {
  family: 'Forms',
  title: 'Checkbox',
  states: {
    'In use': showCheckbox({}),
    'With description': showCheckbox({ description }),
    'Long label': showCheckbox({
      children: 'Notify me of alarms and warnings at every site that I can see, at night too',
    }),
    States: showAllStates({}),
    'Read-only': showAllStates({ readOnly: true, description: 'Set by your administrator' }),
    Disabled: showAllStates({ disabled: true, description: 'Set by your administrator' }),
    'Without label': () => <Checkbox checked ariaLabel="Choose the pump" />,
  },
};

export default entry;
