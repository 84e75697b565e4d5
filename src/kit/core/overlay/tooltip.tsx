import { clsx } from 'clsx';
import type { HTMLAttributes, ReactNode, RefObject } from 'react';
import type { PopoverPosition } from '../popover/placement';
import { PopoverArrow } from '../popover/popover-arrow';
import { PopoverContainer, type PopoverSize } from '../popover/popover-container';
import { PopoverPanel } from '../popover/popover-panel';
import { Portal } from './portal';
import styles from './tooltip.module.css';

interface TooltipProps {
  value: ReactNode;
  /** The element that the tooltip points at. */
  trackRef: RefObject<HTMLElement | null>;
  /** Names the target, also for tests; a change places the tooltip again. */
  trackKey?: string | number;
  position?: PopoverPosition;
  size?: PopoverSize;
  className?: string | undefined;
  contentAttributes?: HTMLAttributes<HTMLDivElement>;
}

/** A short text beside its target, shown for as long as it is rendered. */
export function Tooltip({
  value,
  trackRef,
  trackKey = typeof value === 'string' || typeof value === 'number' ? value : undefined,
  position = 'top',
  size = 'small',
  className,
  contentAttributes,
}: TooltipProps) {
  return (
    <Portal>
      <div {...contentAttributes} className={clsx(styles.root, className)} data-testid={trackKey}>
        <PopoverContainer
          position={position}
          trackRef={trackRef}
          trackKey={trackKey}
          size={size}
          zIndex={7000}
          arrow={() => <PopoverArrow />}
        >
          <PopoverPanel>{value}</PopoverPanel>
        </PopoverContainer>
      </div>
    </Portal>
  );
}
