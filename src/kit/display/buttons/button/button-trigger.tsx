import { clsx } from 'clsx';
import type { MouseEventHandler, ReactNode, Ref } from 'react';
import {
  type ComponentEventHandler,
  emitCancelableEvent,
  emitKeyEvent,
  type KeyEventDetail,
} from '#src/kit/core/events/component-event';
import { pickRootProps, type RootProps } from '#src/kit/core/registration/root-props';
import { InternalIcon } from '../../icon/icon';
import styles from './button-trigger.module.css';

interface ButtonTriggerProps extends RootProps {
  ref?: Ref<HTMLButtonElement>;
  children?: ReactNode;
  invalid?: boolean;
  warning?: boolean;
  disabled?: boolean;
  readOnly?: boolean;
  hideCaret?: boolean;
  autoFocus?: boolean;
  /** Whether its popup is open. */
  pressed?: boolean;
  ariaControls?: string;
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
  /** The kind of popup that the trigger opens. */
  ariaHasPopup?: 'dialog' | 'listbox' | 'menu' | 'true';
  onClick?: ComponentEventHandler<object>;
  onKeyDown?: ComponentEventHandler<KeyEventDetail>;
  onMouseDown?: MouseEventHandler;
  onFocus?: () => void;
}

/** A form control that shows its value like a text field and opens a popup to change it. */
export function ButtonTrigger({
  ref,
  children,
  invalid = false,
  warning = false,
  disabled = false,
  readOnly = false,
  hideCaret = false,
  autoFocus,
  pressed,
  ariaControls,
  ariaLabel,
  ariaLabelledby,
  ariaDescribedby,
  ariaHasPopup,
  onClick,
  onKeyDown,
  onMouseDown,
  onFocus,
  ...props
}: ButtonTriggerProps) {
  const { className, ...rootProps } = pickRootProps(props);
  const isInactive = disabled || readOnly;
  return (
    <button
      {...rootProps}
      ref={ref}
      type="button"
      className={clsx(
        className,
        styles.trigger,
        invalid && styles.invalid,
        warning && !invalid && styles.warning,
        isInactive && styles.inactive,
        pressed && styles.pressed,
      )}
      disabled={disabled}
      // A button can't be announced as read-only; it stays in the tab order, so that its value can be read.
      aria-disabled={readOnly || undefined}
      aria-label={ariaLabel}
      aria-labelledby={ariaLabelledby}
      aria-describedby={ariaDescribedby}
      aria-haspopup={ariaHasPopup}
      aria-expanded={pressed}
      aria-controls={ariaControls}
      // biome-ignore lint/a11y/noAutofocus: only where the owner asks for it.
      autoFocus={autoFocus}
      onFocus={onFocus}
      {...(!isInactive && {
        onClick: (event) => emitCancelableEvent(onClick, {}, event),
        onKeyDown: (event) => emitKeyEvent(onKeyDown, event),
        onMouseDown,
      })}
    >
      <span className={styles.value}>{children}</span>
      {!hideCaret && (
        <InternalIcon
          className={styles.caret}
          name="caret-down-filled"
          variant={isInactive ? 'disabled' : 'normal'}
        />
      )}
    </button>
  );
}
