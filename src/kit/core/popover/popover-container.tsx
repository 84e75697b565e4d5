import { clsx } from 'clsx';
import { type ReactNode, type RefObject, useLayoutEffect, useRef } from 'react';
import { containsNode } from '../dom/nodes';
import { useSizeObserver } from '../dom/use-size-observer';
import { isVisualRefresh } from '../looks/visual-refresh';
import { useStacking } from '../overlay/use-stacking';
import type { InternalPosition, PopoverPosition } from './placement';
import styles from './popover.module.css';
import { usePopoverPlacement } from './use-popover-placement';

/** With "content" only the window limits the width. */
export type PopoverSize = 'small' | 'medium' | 'large' | 'content';

interface PopoverContainerProps {
  /** The preferred side of the trigger. */
  position: PopoverPosition;
  /** The trigger. */
  trackRef: RefObject<Element | null>;
  /** Names the trigger's place; a change places the popover again. */
  trackKey?: string | number | undefined;
  arrow: (position: InternalPosition | undefined) => ReactNode;
  size: PopoverSize;
  /** The body is as wide as its size allows. */
  fixedWidth?: boolean;
  variant?: 'annotation' | undefined;
  zIndex?: number | undefined;
  /** Nothing but the viewport clips the popover. */
  renderWithPortal?: boolean;
  /** Stay in place when the content grows or the page is clicked. */
  keepPosition?: boolean;
  /** Scroll the page to show a body that sticks out of the window. */
  allowScrollToFit?: boolean;
  /** Above and below the trigger the body may reach beyond the window, as far as the page does. */
  allowVerticalOverflow?: boolean;
  children: ReactNode;
}

/** The frame of everything that floats beside a trigger. It exists while it is shown. */
export function PopoverContainer({
  position,
  trackRef,
  trackKey,
  arrow,
  size,
  fixedWidth = false,
  variant,
  zIndex,
  renderWithPortal = false,
  keepPosition = false,
  allowScrollToFit = false,
  allowVerticalOverflow = false,
  children,
}: PopoverContainerProps) {
  const popoverRef = useRef<HTMLDivElement>(null);
  const bodyRef = useRef<HTMLDivElement>(null);
  const arrowRef = useRef<HTMLDivElement>(null);
  const contentRef = useRef<HTMLDivElement>(null);

  const { updatePositionHandler, positionHandlerRef, ...placement } = usePopoverPlacement({
    popoverRef,
    bodyRef,
    arrowRef,
    trackRef,
    contentRef,
    preferredPosition: position,
    allowScrollToFit,
    allowVerticalOverflow,
    renderWithPortal,
    keepPosition,
  });

  useStacking(popoverRef, renderWithPortal, 'popover');
  useLayoutEffect(() => updatePositionHandler(), [updatePositionHandler, trackKey]);
  useSizeObserver(contentRef, () => updatePositionHandler(true));

  useLayoutEffect(() => {
    const controller = new AbortController();
    const { signal } = controller;
    const onNextFrame = (place: () => void) =>
      requestAnimationFrame(() => {
        if (!signal.aborted) place();
      });
    const placeAgain = () => onNextFrame(() => updatePositionHandler());

    window.addEventListener(
      'click',
      ({ target }) => {
        if (!keepPosition && !containsNode(trackRef.current, target)) placeAgain();
      },
      { signal },
    );
    window.addEventListener('resize', placeAgain, { signal });
    // In the capture phase, as the scrolling of an element doesn't bubble.
    window.addEventListener('scroll', () => onNextFrame(positionHandlerRef.current), {
      capture: true,
      signal,
    });
    return () => controller.abort();
  }, [keepPosition, trackRef, positionHandlerRef, updatePositionHandler]);

  return (
    <div
      ref={popoverRef}
      className={clsx(
        styles.container,
        renderWithPortal && styles['over-page'],
        isVisualRefresh() && styles.refresh,
      )}
      style={{ ...placement.popoverStyle, zIndex }}
    >
      <div
        ref={arrowRef}
        className={clsx(
          styles['container-arrow'],
          styles[`container-arrow-position-${placement.internalPosition}`],
        )}
        style={{ insetInlineStart: placement.arrowInset }}
        aria-hidden="true"
      >
        {arrow(placement.internalPosition)}
      </div>
      <div
        ref={bodyRef}
        className={clsx(
          styles['container-body'],
          styles[`container-body-size-${size}`],
          fixedWidth && styles['fixed-width'],
          styles[`container-body-variant-${variant}`],
        )}
      >
        <div ref={contentRef}>{children}</div>
      </div>
    </div>
  );
}
