/*
 * Shows the copy button's variants in the gallery, all with the same messages. The last state puts
 * a long text into a box with its own overflow, where a result drawn inside could be clipped.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { showInRoom } from '#gallery/show-in-room';
import { CopyToClipboard } from './copy-to-clipboard';

/**
 * Spread first in each state, so that a state can set its own text after it.
 */
const texts = {
  textToCopy: '0C:8B:95:4A:11:F2',
  copySuccessText: 'Address copied',
  copyErrorText: 'The address could not be copied',
};

const entry: GalleryEntry = {
  family: 'Buttons',
  title: 'Copy to clipboard',
  states: showInRoom(320, {
    Button: () => <CopyToClipboard {...texts} copyButtonText="Copy address" />,
    // No text is visible here, so the label has to be given.
    Icon: () => <CopyToClipboard {...texts} variant="icon" copyButtonAriaLabel="Copy address" />,
    'Beside the text': () => (
      <CopyToClipboard {...texts} variant="inline" copyButtonAriaLabel="Copy address" />
    ),
    'Beside a long text, in a portal': () => (
      <div style={{ overflow: 'auto' }}>
        <CopyToClipboard
          {...texts}
          textToCopy="https://plant.example.com/sites/north-works/boiler-house/feed-pump-7/drive-end"
          variant="inline"
          copyButtonAriaLabel="Copy address"
          popoverRenderWithPortal
        />
      </div>
    ),
  }),
};

export default entry;
