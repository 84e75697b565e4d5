/*
 * Renders one selection control, a checkbox for multi selection and a radio button otherwise,
 * inside a label that also carries the mouse and keyboard handlers. A multi control reports the
 * state of the shift key before the change it causes, so that useSelection can read that change as
 * a range. Arrow up and down hand over to moveSelectionFocus, unless the roving focus context says
 * that its own navigation is active.
 */
import { type KeyboardEvent, type MouseEvent, useContext } from 'react';
import { RovingFocusContext } from '#src/kit/core/focus/roving-focus';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { KitBuildContext, useKitStyles } from '#src/kit/core/registration/kit-build';
import { InternalCheckbox } from '#src/kit/forms/switches/checkbox/checkbox';
import { RadioButton } from '#src/kit/forms/switches/radio-group/radio-button';
import sheet from './selection-control.module.css';
import { moveSelectionFocus } from './selection-focus';
import type { SelectionControlState } from './use-selection';

/**
 * Written to the checkbox as data-focus-id and compared with focusedComponent, so both must keep
 * using the same string.
 */
const FOCUS_ID = 'selection-control';
/**
 * A key that is not listed yields undefined, and onKeyDown then leaves it to the browser.
 */
const directions: Partial<Record<string, 1 | -1>> = { ArrowUp: -1, ArrowDown: 1 };

interface SelectionControlProps extends SelectionControlState {
  onChange(): void;
  onShiftToggle?(isHeld: boolean): void;
  /** The focus id of the control that is to look focused. */
  focusedComponent?: string | null;
  tabIndex?: number;
  /**
   * Counted from zero, while analytics reports row 0 as position 1. Without it no analytics
   * attributes are written.
   */
  rowIndex?: number;
  itemKey?: string;
}

/** A checkbox or a radio button whose label fills the cell around it, so that a glove can hit it. */
export function SelectionControl({
  selectionType,
  indeterminate,
  ariaLabel,
  onShiftToggle,
  focusedComponent,
  tabIndex,
  rowIndex,
  itemKey = '',
  ...control
}: SelectionControlProps) {
  const styles = useKitStyles(sheet);
  const { reduced } = useContext(KitBuildContext);
  const { navigationActive } = useContext(RovingFocusContext);
  const controlId = usePrefixedId();
  const isMulti = selectionType === 'multi';

  // Releases report as well as presses, so that letting go of shift on the control clears the flag
  // again.
  const reportShift = ({ shiftKey }: KeyboardEvent | MouseEvent) => onShiftToggle?.(shiftKey);
  const multiHandlers = {
    onKeyUp: reportShift,
    onMouseUp: reportShift,
    // Cancelling the mouse down does not cancel the click, so the label still toggles its control.
    onMouseDown(event: MouseEvent) {
      reportShift(event);
      // With shift held the browser would select the text of the rows between.
      event.preventDefault();
    },
    onKeyDown(event: KeyboardEvent<HTMLElement>) {
      reportShift(event);
      const direction = directions[event.key];
      if (!direction || navigationActive) return;
      // Without this the arrow key would scroll the page as well as move the focus.
      event.preventDefault();
      moveSelectionFocus(event.currentTarget, direction);
    },
  };

  return (
    <>
      <label
        htmlFor={controlId}
        className={styles.label}
        aria-label={ariaLabel}
        title={ariaLabel}
        {...(isMulti && multiHandlers)}
        {...(rowIndex !== undefined &&
          !control.disabled &&
          !reduced &&
          analyticsMetadataAttributes({ detail: { position: `${rowIndex + 1}`, item: itemKey } }))}
      >
        {isMulti ? (
          <InternalCheckbox
            {...control}
            controlId={controlId}
            indeterminate={indeterminate}
            tabIndex={tabIndex}
            showOutline={focusedComponent === FOCUS_ID}
            data-focus-id={FOCUS_ID}
          />
        ) : (
          <RadioButton {...control} controlId={controlId} value="" />
        )}
      </label>
      <span aria-hidden="true">&nbsp;</span>
    </>
  );
}
