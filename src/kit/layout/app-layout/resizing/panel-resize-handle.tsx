/*
 * Draws the grip by which a panel is resized: a focusable element with the slider role, styled by
 * the panel's position. It keeps no state and works out no size; key presses and pointer presses
 * go straight to the handlers it is given.
 */
import { clsx } from 'clsx';
import type { KeyboardEventHandler, PointerEventHandler, Ref } from 'react';
import type { PanelPosition } from './resize-settings';
import styles from './resizing.module.css';

interface PanelResizeHandleProps {
  ref?: Ref<HTMLDivElement>;
  className?: string;
  ariaLabel?: string;
  /** In percent. */
  ariaValuenow: number;
  position: PanelPosition;
  onKeyDown: KeyboardEventHandler;
  onPointerDown: PointerEventHandler;
}

export function PanelResizeHandle({
  className,
  ariaLabel,
  ariaValuenow,
  position,
  ...props
}: PanelResizeHandleProps) {
  // What is left in props is the ref and the two handlers. They are spread first, so they can't
  // replace the role, the tab stop or the aria values set after them.
  return (
    <div
      {...props}
      className={clsx(className, styles.slider, styles[`slider-${position}`])}
      role="slider"
      tabIndex={0}
      aria-label={ariaLabel}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={ariaValuenow}
    >
      <ResizeHandleIcon className={clsx(styles.icon, styles[`icon-${position}`])} />
    </div>
  );
}

function ResizeHandleIcon({ className }: { className: string }) {
  return (
    <svg
      className={className}
      width={16}
      height={16}
      viewBox="0 0 16 16"
      focusable="false"
      aria-hidden="true"
    >
      <path d="M2 5H14M14 10H2" strokeWidth={2} />
    </svg>
  );
}
