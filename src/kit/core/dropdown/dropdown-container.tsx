/*
 * Renders a dropdown's panel as three nested elements and turns its flags into classes, data
 * attributes and ARIA attributes. The outer element takes both the dropdown ref and the transition
 * ref; the innermost takes the vertical container ref and directly holds header, content and
 * footer. No offset is worked out here: the side comes in as a prop and is only handed on, through
 * a context, to what the panel holds.
 */
import { clsx } from 'clsx';
import type { KeyboardEvent, MouseEventHandler, ReactNode, Ref } from 'react';
import { useMergeRefs } from '../hooks/use-refs';
import { CSS_CUSTOM_PROPERTIES } from '../looks/custom-properties';
import { isVisualRefresh } from '../looks/visual-refresh';
import type { TransitionState } from '../overlay/kit-transition';
import styles from './dropdown.module.css';
import { DropdownPositionContext, type DropdownSide } from './dropdown-side';
import { MAX_WIDTH_BEYOND_TRIGGER } from './dropdown-space';

interface DropdownContainerProps {
  dropdownRef: Ref<HTMLDivElement>;
  transitionRef: Ref<HTMLDivElement>;
  /**
   * Placement limits this element's height and restores the scroll offsets of its direct children,
   * so a wrapper around header, content and footer would hide the scrolled list from it.
   */
  verticalContainerRef: Ref<HTMLDivElement>;
  open: boolean;
  /**
   * Every state but `exited` sets `data-animating`, which can thus be true while `open` is already
   * false.
   */
  state: TransitionState;
  /** On which side of its trigger the panel lies. */
  position: DropdownSide;
  interior: boolean;
  /**
   * Adds no class where `interior` is set too.
   */
  expandToViewport: boolean;
  stretchWidth: boolean;
  stretchBeyondTriggerWidth: boolean;
  /**
   * Without header and children the panel is marked as empty, even if it has a footer.
   */
  header?: ReactNode;
  children?: ReactNode;
  footer?: ReactNode;
  onMouseDown?: MouseEventHandler;
  id?: string;
  role?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
}

/** The panel of a dropdown. Its placement adds classes and styles of its own to those named here. */
export function DropdownContainer({
  dropdownRef,
  transitionRef,
  verticalContainerRef,
  open,
  state,
  position,
  interior,
  expandToViewport,
  stretchWidth,
  stretchBeyondTriggerWidth,
  header,
  children,
  footer,
  onMouseDown,
  id,
  role,
  ariaLabelledby,
  ariaDescribedby,
}: DropdownContainerProps) {
  const refresh = isVisualRefresh() && styles.refresh;
  return (
    // biome-ignore lint/a11y/useAriaPropsSupportedByRole: who names the panel gives it a role too.
    <div
      ref={useMergeRefs(dropdownRef, transitionRef)}
      id={id}
      role={role}
      aria-labelledby={ariaLabelledby}
      aria-describedby={ariaDescribedby}
      aria-hidden={!open || undefined}
      data-open={open}
      data-animating={state !== 'exited'}
      className={clsx(
        styles.dropdown,
        open && styles.open,
        stretchWidth ? styles['hide-block-border'] : styles['with-limited-width'],
        interior && styles.interior,
        refresh,
        expandToViewport && !interior && styles['use-portal'],
        stretchBeyondTriggerWidth && styles['stretch-beyond-trigger-width'],
      )}
      style={
        stretchBeyondTriggerWidth
          ? { [CSS_CUSTOM_PROPERTIES.dropdownDefaultMaxWidth]: `${MAX_WIDTH_BEYOND_TRIGGER}px` }
          : undefined
      }
      onMouseDown={onMouseDown}
      onKeyDown={keepEnterFromFormAround}
    >
      <div
        className={clsx(
          styles['dropdown-content-wrapper'],
          !header && !children && styles['is-empty'],
          refresh,
        )}
      >
        <div ref={verticalContainerRef} className={styles['dropdown-content']}>
          <DropdownPositionContext value={position}>
            {header}
            {children}
            {footer}
          </DropdownPositionContext>
        </div>
      </div>
    </div>
  );
}

/** A field in the panel is the component's own. The page's form, with which it would be sent, knows nothing of it. */
function keepEnterFromFormAround(event: KeyboardEvent) {
  const { key, target, currentTarget } = event;
  // Other elements give null, so Enter still breaks a line in a textarea and presses a button.
  const form = target instanceof HTMLInputElement ? target.form : null;
  // A form inside the panel doesn't contain the panel, so Enter still submits that one.
  if (key === 'Enter' && form?.contains(currentTarget)) event.preventDefault();
}
