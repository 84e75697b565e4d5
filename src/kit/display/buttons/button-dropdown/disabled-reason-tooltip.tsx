/*
 * Wraps a menu entry and shows a popover with a reason beside it while the entry has the focus. A
 * hook owns the open state and one timer, and returns listeners for the wrapping element; the
 * popover is drawn through a portal and placed by a ref to that element.
 */
import { type KeyboardEvent, type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';
import { prefersNoMotion, useInheritedModeClasses } from '#src/kit/core/looks/mode-classes';
import { Portal } from '#src/kit/core/overlay/portal';
import { PopoverArrow } from '#src/kit/core/popover/popover-arrow';
import { PopoverContainer } from '#src/kit/core/popover/popover-container';
import { PopoverPanel } from '#src/kit/core/popover/popover-panel';

interface DisabledReasonTooltipProps {
  reason: string;
  position?: 'left' | 'right';
  className?: string;
  children: ReactNode;
}

/** Says why the entry inside is disabled, while that has the focus. */
export function DisabledReasonTooltip({
  reason,
  position = 'right',
  className,
  children,
}: DisabledReasonTooltipProps) {
  const entryRef = useRef<HTMLSpanElement>(null);
  // React's focus events bubble, so the listeners on the span hear of the focus on the entry
  // inside it.
  const { isOpen, ...listeners } = useFocusTooltip();
  return (
    <span ref={entryRef} className={className} {...listeners}>
      {children}
      {isOpen && <ReasonPopover reason={reason} position={position} entryRef={entryRef} />}
    </span>
  );
}

interface ReasonPopoverProps {
  reason: string;
  position: 'left' | 'right';
  entryRef: RefObject<HTMLElement | null>;
}

function ReasonPopover({ reason, position, entryRef }: ReasonPopoverProps) {
  // The portal puts the popover outside the entry's ancestors, so their mode classes have to be
  // set again around it.
  const modeClasses = useInheritedModeClasses(entryRef);
  return (
    <Portal>
      <span className={modeClasses}>
        <PopoverContainer
          size="small"
          position={position}
          trackRef={entryRef}
          arrow={() => <PopoverArrow />}
          renderWithPortal
        >
          <PopoverPanel overflowVisible="both">
            <span data-testid="button-dropdown-disabled-reason" role="tooltip">
              {reason}
            </span>
          </PopoverPanel>
        </PopoverContainer>
      </span>
    </Portal>
  );
}

/** Opens shortly after the focus has come, so that passing by doesn't make it flicker. */
function useFocusTooltip() {
  const [isOpen, setIsOpen] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // An entry can leave the page while the delay runs; its timer must not fire after that.
  useEffect(() => () => clearTimeout(timer.current), []);

  return {
    isOpen,
    onFocus({ currentTarget }: { currentTarget: HTMLElement }) {
      clearTimeout(timer.current);
      // If the focus moves on after 80 of the 120 milliseconds, the blur clears the timer and
      // nothing appears. Without motion the delay is 0.
      timer.current = setTimeout(() => setIsOpen(true), prefersNoMotion(currentTarget) ? 0 : 120);
    },
    onBlur() {
      clearTimeout(timer.current);
      setIsOpen(false);
    },
    onKeyDown(event: KeyboardEvent) {
      // While the tooltip is closed or still waiting, Escape passes through to the menu.
      if (!isOpen || !['Escape', 'Esc'].includes(event.key)) return;
      // The menu stays open; the next press closes that.
      event.preventDefault();
      // The focus stays on the entry, so the tooltip remains closed until the focus comes anew.
      event.stopPropagation();
      setIsOpen(false);
    },
  };
}
