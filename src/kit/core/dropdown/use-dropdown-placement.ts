import { type RefObject, useCallback, useLayoutEffect, useRef, useState } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useSizeObserver } from '../dom/use-size-observer';
import { useMobileViewport } from '../looks/use-mobile-viewport';
import {
  anchorToViewport,
  type DropdownPlacementOptions,
  limitWidthToTrigger,
  placeDropdown,
} from './dropdown-placement';
import { type DropdownSide, getDropdownSide } from './dropdown-side';
import type { DropdownPosition } from './dropdown-space';

interface DropdownPlacementInput extends Omit<DropdownPlacementOptions, 'isMobile'> {
  open: boolean;
  /** A change of it places the panel again. */
  contentKey: unknown;
  triggerRef: RefObject<HTMLElement | null>;
}

/** Keeps an open panel in its place, and tells on which side of the trigger that is. */
export function useDropdownPlacement({ open, contentKey, triggerRef, ...options }: DropdownPlacementInput) {
  const { interior, expandToViewport, stretchWidth, stretchBeyondTriggerWidth } = options;
  const panelRef = useRef<HTMLDivElement>(null);
  const verticalContainerRef = useRef<HTMLDivElement>(null);
  const lastPosition = useRef<DropdownPosition>(undefined);
  const isMobile = useMobileViewport();
  const isFixed = expandToViewport && !interior;
  const [side, setSide] = useState<DropdownSide>('bottom-right');

  const place = useEventCallback(() => {
    const [panel, trigger, verticalContainer] = [panelRef, triggerRef, verticalContainerRef].map(
      (ref) => ref.current,
    );
    if (!panel || !trigger || !verticalContainer) return;
    const position = placeDropdown({ panel, trigger, verticalContainer }, { ...options, isMobile });
    lastPosition.current = position;
    if (!isFixed) setSide(getDropdownSide(position));
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: other changes don't move an open panel.
  useLayoutEffect(() => {
    if (!open) return;
    place();
    // Opening can make the page scroll, as when a phone shows its keyboard. Later the panel just moves with it.
    window.addEventListener('scroll', place);
    const stopPlacing = () => window.removeEventListener('scroll', place);
    const timer = setTimeout(stopPlacing, 500);
    return () => {
      clearTimeout(timer);
      stopPlacing();
    };
  }, [open, contentKey, isMobile, interior, expandToViewport, stretchWidth, stretchBeyondTriggerWidth]);

  useLayoutEffect(() => {
    if (!open || !isFixed) return;
    // The page can move the trigger in many ways, most of which nothing tells of.
    let frame = requestAnimationFrame(function followTrigger() {
      frame = requestAnimationFrame(followTrigger);
      if (!panelRef.current || !triggerRef.current || !lastPosition.current) return;
      anchorToViewport(panelRef.current, triggerRef.current, lastPosition.current);
    });
    return () => cancelAnimationFrame(frame);
  }, [open, isFixed, triggerRef]);

  const growsBeyondTrigger = open && stretchBeyondTriggerWidth;
  const getGrowingPanel = useCallback(
    () => (growsBeyondTrigger ? panelRef.current : null),
    [growsBeyondTrigger],
  );
  useSizeObserver(getGrowingPanel, ({ target: panel }) => {
    if (triggerRef.current) limitWidthToTrigger(panel, triggerRef.current, { ...options, isMobile });
  });

  return { side, panelRef, verticalContainerRef };
}
