import type { ReactNode, Ref } from 'react';
import { joinClassNames } from '../../../core/dom/attribute-values';
import { type ComponentEventHandler, emitCancelableEvent } from '../../../core/events/component-event';
import { pickRootProps, type RootProps } from '../../../core/registration/root-props';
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
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
  /** The kind of popup that the trigger opens. */
  ariaHasPopup?: 'dialog' | 'listbox' | 'menu' | 'true';
  onClick?: ComponentEventHandler<object>;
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
  ariaLabel,
  ariaLabelledby,
  ariaDescribedby,
  ariaHasPopup,
  onClick,
  ...props
}: ButtonTriggerProps) {
  const { className, ...rootProps } = pickRootProps(props);
  return (
    <button
      {...rootProps}
      ref={ref}
      type="button"
      className={joinClassNames(
        className,
        styles.trigger,
        invalid && styles.invalid,
        warning && !invalid && styles.warning,
        (disabled || readOnly) && styles.inactive,
      )}
      disabled={disabled}
      // A button can't be announced as read-only; it stays in the tab order, so that its value can be read.
      aria-disabled={readOnly || undefined}
      aria-label={ariaLabel}
      aria-labelledby={ariaLabelledby}
      aria-describedby={ariaDescribedby}
      aria-haspopup={ariaHasPopup}
      onClick={readOnly ? undefined : (event) => emitCancelableEvent(onClick, {}, event)}
    >
      <span className={styles.value}>{children}</span>
      {!hideCaret && (
        <InternalIcon name="caret-down-filled" variant={disabled || readOnly ? 'disabled' : 'normal'} />
      )}
    </button>
  );
}
