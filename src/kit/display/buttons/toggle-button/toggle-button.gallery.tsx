/*
 * Lists the looks of the toggle button for the gallery. Every state is a component made by show,
 * which draws the same props twice and keeps both presses in its own state, so that the buttons
 * answer to clicks.
 */
import { useState } from 'react';
import type { GalleryEntry } from '#gallery/gallery-entry';
import { ToggleButton, type ToggleButtonProps } from './toggle-button';

const show = (props: ToggleButtonProps) => () => {
  const [isFirstPressed, setFirstPressed] = useState(false);
  // Starts pressed, so that the released and the pressed look stand side by side before anyone
  // clicks.
  const [isSecondPressed, setSecondPressed] = useState(true);
  return (
    <div style={{ display: 'flex', flexWrap: 'wrap', gap: 8 }}>
      <ToggleButton
        {...props}
        pressed={isFirstPressed}
        onChange={({ detail }) => setFirstPressed(detail.pressed)}
      />
      <ToggleButton
        {...props}
        pressed={isSecondPressed}
        onChange={({ detail }) => setSecondPressed(detail.pressed)}
      />
    </div>
  );
};

const favourite: ToggleButtonProps = {
  iconName: 'star',
  pressedIconName: 'star-filled',
  children: 'Favourite',
};
/**
 * Built on favourite, so it keeps both star drawings; only the variant and the spoken label are
 * its own.
 */
const icon: ToggleButtonProps = { ...favourite, variant: 'icon', ariaLabel: 'Favourite' };

const entry: GalleryEntry = {
  family: 'Buttons',
  title: 'Toggle button',
  states: {
    'With icon': show(favourite),
    'Text only': show({ children: 'Live values' }),
    'Icon only': show(icon),
    Loading: show({ ...favourite, loading: true, loadingText: 'Saving' }),
    Disabled: show({ ...favourite, disabled: true }),
    'Icon only, disabled': show({ ...icon, disabled: true }),
    'Disabled for a reason': show({
      ...favourite,
      disabled: true,
      disabledReason: 'You can only read this site.',
    }),
  },
};

export default entry;
