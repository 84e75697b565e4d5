/*
 * Shows the gaps of the eight sizes as rows and as columns, and three alignments across a row,
 * with every state a plain function in the gallery entry.
 */
import type { GalleryEntry } from '#gallery/gallery-entry';
import { Button } from '#src/kit/display/buttons/button/button';
import { SpaceBetween, type SpaceBetweenProps } from './space-between';

const sizes = ['xxxs', 'xxs', 'xs', 's', 'm', 'l', 'xl', 'xxl'] as const;

/**
 * The size is taken out of the props because it also serves as the first button's label. The rest
 * is spread last, so a caller can replace the horizontal direction.
 */
function Row({ size, ...props }: SpaceBetweenProps) {
  return (
    <SpaceBetween direction="horizontal" size={size} {...props}>
      <Button>{size}</Button>
      <Button>Cancel</Button>
      <Button variant="primary">Save</Button>
    </SpaceBetween>
  );
}

const entry: GalleryEntry = {
  family: 'Layout',
  title: 'Space between',
  states: {
    Rows: () => (
      <SpaceBetween size="xs">
        {sizes.map((size) => (
          <Row key={size} size={size} />
        ))}
      </SpaceBetween>
    ),
    // The inner lists name no direction and so use the default, vertical.
    Columns: () => (
      <SpaceBetween direction="horizontal" size="l">
        {sizes.map((size) => (
          <SpaceBetween key={size} size={size}>
            <Button>{size}</Button>
            <Button>{size}</Button>
          </SpaceBetween>
        ))}
      </SpaceBetween>
    ),
    Aligned: () => (
      <SpaceBetween size="m">
        {(['start', 'center', 'end'] as const).map((alignItems) => (
          <SpaceBetween key={alignItems} direction="horizontal" size="s" alignItems={alignItems}>
            <Button>{alignItems}</Button>
            <div style={{ inlineSize: 60, blockSize: 60, background: 'var(--kelvraui-color-divider)' }} />
          </SpaceBetween>
        ))}
      </SpaceBetween>
    ),
  },
};

export default entry;
