/*
 * Shows the popover's arrow, body and container working together, with gallery states that differ
 * in side, size or header. Every state renders the same Example, which holds the open state and
 * the wrapper element that the container is placed against.
 */
import { useRef, useState } from 'react';
import type { GalleryEntry } from '../../../../gallery/gallery-entry';
import { InternalButton } from '../button/button';
import { PopoverArrow } from './popover-arrow';
import { PopoverBody } from './popover-body';
import { PopoverContainer } from './popover-container';

type ContainerProps = Parameters<typeof PopoverContainer>[0];

export default {
  family: 'Overlays',
  title: 'Popover parts',
  states: {
    Top: () => <Example position="top" />,
    Right: () => <Example position="right" />,
    Bottom: () => <Example position="bottom" />,
    Left: () => <Example position="left" />,
    Large: () => <Example position="bottom" size="large" fixedWidth />,
    'Without header': () => <Example position="bottom" size="small" header="" />,
  },
} satisfies GalleryEntry;

/**
 * The props are spread after the defaults, so a state overrides what it names: Large turns right
 * and medium into bottom and large. The header is taken out first, because it goes to the body and
 * not to the container.
 */
function Example({ header = 'Drive end', ...props }: Partial<ContainerProps> & { header?: string }) {
  const trigger = useRef<HTMLDivElement>(null);
  const [open, setOpen] = useState(false);
  return (
    <div ref={trigger} style={{ display: 'inline-block' }}>
      <InternalButton onClick={() => setOpen(true)}>Show</InternalButton>
      {open && (
        <PopoverContainer
          position="right"
          size="medium"
          trackRef={trigger}
          arrow={() => <PopoverArrow />}
          {...props}
        >
          <PopoverBody
            header={header}
            dismissButton
            dismissAriaLabel="Close"
            onDismiss={() => setOpen(false)}
            overflowVisible="both"
          >
            The bearing on the side of the motor that drives the machine.
          </PopoverBody>
        </PopoverContainer>
      )}
    </div>
  );
}
