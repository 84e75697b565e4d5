/*
 * Draws one radio button as a switch row with a ring and a dot in SVG over which the native input
 * lies. Whether it is on is decided by the owner through `checked`. A click on the row, or the one
 * that the browser fires when an arrow key picks the input, focuses the input and reports `value`,
 * from which the owner works out the new choice.
 */
import { clsx } from 'clsx';
import { type ReactNode, type Ref, useRef } from 'react';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { useRovingFocus } from '#src/kit/core/focus/roving-focus';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { copyAnalyticsMetadataAttribute } from '#src/kit/core/registration/analytics-metadata';
import { useKitStyles } from '#src/kit/core/registration/kit-build';
import type { RootProps } from '#src/kit/core/registration/root-props';
import { AbstractSwitch } from '../abstract-switch';
import sheet from './radio-button.module.css';

interface RadioButtonProps extends RootProps {
  ref?: Ref<HTMLInputElement>;
  /** Of buttons with the same name only one is on. */
  name: string;
  value: string;
  checked: boolean;
  label?: ReactNode;
  description?: ReactNode;
  disabled?: boolean;
  readOnly?: boolean;
  controlId?: string;
  onChange?: ComponentEventHandler<{ value: string }>;
}

export function RadioButton({
  ref,
  name,
  value,
  checked,
  label,
  description,
  disabled = false,
  readOnly = false,
  controlId,
  className,
  onChange,
  ...props
}: RadioButtonProps) {
  const styles = useKitStyles(sheet);
  const input = useRef<HTMLInputElement>(null);
  // The input serves two holders: the local ref for focusing and roving focus, and the caller's,
  // through which a group or a tile reaches it.
  const inputRef = useMergeRefs(input, ref);
  const { tabIndex } = useRovingFocus(input);
  // Half of the stroke lies outside the radius, so the ring ends at the edge of the view box in
  // both looks: 44 + 12 / 2 = 50 and 46 + 8 / 2 = 50. Change the two numbers together, or the ring
  // is cut off or shrinks.
  const [borderRadius, borderWidth] = isVisualRefresh() ? [44, 12] : [46, 8];
  // Of the remaining props, only what `copyAnalyticsMetadataAttribute` returns is handed on to the
  // row.
  return (
    <AbstractSwitch
      {...copyAnalyticsMetadataAttribute(props)}
      className={className}
      controlId={controlId}
      label={label}
      description={description}
      disabled={disabled}
      readOnly={readOnly}
      onClick={() => {
        input.current?.focus();
        // A radio button can't be turned off by clicking it, so one that is already on takes the
        // focus but reports nothing.
        if (!checked) emitEvent(onChange, { value });
      }}
      controlClassName={clsx(
        styles.control,
        checked && styles.checked,
        readOnly && styles.readonly,
        disabled && styles.disabled,
      )}
      styledControl={
        <svg className={styles.drawing} viewBox="0 0 100 100" aria-hidden="true" focusable="false">
          <circle className={styles.border} cx="50" cy="50" r={borderRadius} strokeWidth={borderWidth} />
          <circle className={styles.fill} cx="50" cy="50" r="35" strokeWidth="30" />
        </svg>
      }
      nativeControl={(attributes) => (
        <input
          {...attributes}
          ref={inputRef}
          type="radio"
          name={name}
          value={value}
          checked={checked}
          tabIndex={tabIndex}
        />
      )}
    />
  );
}
