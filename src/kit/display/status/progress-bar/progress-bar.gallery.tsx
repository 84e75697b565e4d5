/*
 * Shows the progress bar while it runs, after it has ended and in its variants. A helper turns
 * sets of props into a state that stacks the bars in a grid at most 300 pixels wide.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { ProgressBar, type ProgressBarProps } from './progress-bar';

/**
 * Returns a function, which a state can take as it is. The flash message calls it at once instead,
 * to place the bar inside its own coloured box.
 */
function show(...bars: ProgressBarProps[]) {
  return () => (
    <div style={{ inlineSize: 300, maxInlineSize: '100%', display: 'grid', gap: 16 }}>
      {bars.map((props, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they never change.
        <ProgressBar key={index} {...props} />
      ))}
    </div>
  );
}

const label = 'Sensor firmware';

/**
 * The ended bars give no value, since any status but "in-progress" replaces the track with the
 * result.
 */
const entry: GalleryEntry = {
  family: 'Status',
  title: 'Progress bar',
  states: {
    'In progress': show(
      { label, value: 0 },
      { label, value: 37, description: 'Stay close to the machine.', additionalInfo: 'About a minute left' },
      { label, value: 100 },
    ),
    Ended: show(
      { label, status: 'success', resultText: 'The sensor is up to date.' },
      {
        label,
        status: 'error',
        resultText: 'The connection was lost.',
        resultButtonText: 'Try again',
        additionalInfo: 'The sensor works on with its old firmware.',
      },
    ),
    'With a link in its label': show({ label: <a href="#sensor">Firmware of sensor 7</a>, value: 37 }),
    'Key and value': show({ variant: 'key-value', label, value: 64 }),
    'In a flash message': () => (
      <div style={{ padding: 16, background: 'var(--kelvraui-color-text-info)', color: 'white' }}>
        {show({ variant: 'flash', label: 'Uploading images', description: '3 of 8', value: 37 })()}
      </div>
    ),
  },
};

export default entry;
