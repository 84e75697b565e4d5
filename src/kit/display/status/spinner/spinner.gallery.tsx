/*
 * Shows the spinner in each size and variant, the inverted one on a background in the text colour
 * so that it stands out.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Spinner } from './spinner';

const entry: GalleryEntry = {
  family: 'Buttons',
  title: 'Spinner',
  states: {
    Normal: () => <Spinner />,
    Big: () => <Spinner size="big" />,
    Large: () => <Spinner size="large" />,
    Disabled: () => <Spinner variant="disabled" />,
    Inverted: () => (
      <div style={{ padding: 4, background: 'var(--kelvraui-color-text-body)' }}>
        <Spinner variant="inverted" />
      </div>
    ),
  },
};

export default entry;
