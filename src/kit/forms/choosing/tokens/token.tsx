/*
 * Draws one chosen thing as a labelled group, with its error or warning below the box and, if the
 * owner handles dismissal, a button to remove it. The token keeps no state: a click on the button
 * calls the owner, who has to take the token away. The ids of the hints tie their text to the
 * group as its description.
 */
import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { pickRootProps, type RootProps } from '#src/kit/core/registration/root-props';
import { InternalIcon } from '#src/kit/display/icon/icon';
import { FormFieldError, FormFieldWarning } from '../../field/form-field-hints';
import styles from './token.module.css';

interface DismissProps {
  disabled?: boolean;
  readOnly?: boolean;
  dismissLabel?: string;
  /**
   * Without it the token has no button at all, not even an inactive one.
   */
  onDismiss?: () => void;
}

interface TokenProps extends DismissProps, RootProps {
  children: ReactNode;
  ariaLabel?: string;
  errorText?: ReactNode;
  /** Shown only without an error. */
  warningText?: ReactNode;
  errorIconAriaLabel?: string;
  warningIconAriaLabel?: string;
}

/** A box for one chosen thing, with a button that takes it back. */
export function Token({
  children,
  disabled,
  readOnly,
  dismissLabel,
  onDismiss,
  errorText,
  ...props
}: TokenProps) {
  const errorId = usePrefixedId('error');
  const warningId = usePrefixedId('warning');
  // An error makes this false, so the class, the description and the hint of the warning all
  // disappear together.
  const warningText = !errorText && props.warningText;
  return (
    // biome-ignore lint/a11y/useSemanticElements: it is no set of form fields.
    <div
      {...pickRootProps(props)}
      className={clsx(props.className, styles.token)}
      role="group"
      aria-label={props.ariaLabel}
      aria-disabled={disabled}
      aria-describedby={errorText ? errorId : warningText ? warningId : undefined}
    >
      <div
        className={clsx(
          styles.box,
          disabled && styles.disabled,
          readOnly && styles.readonly,
          Boolean(errorText) && styles.error,
          Boolean(warningText) && styles.warning,
        )}
      >
        {children}
        {onDismiss && <TokenCloseButton {...{ disabled, readOnly, dismissLabel, onDismiss }} />}
      </div>
      {errorText && (
        <FormFieldError id={errorId} errorIconAriaLabel={props.errorIconAriaLabel}>
          {errorText}
        </FormFieldError>
      )}
      {warningText && (
        <FormFieldWarning id={warningId} warningIconAriaLabel={props.warningIconAriaLabel}>
          {warningText}
        </FormFieldWarning>
      )}
    </div>
  );
}

/**
 * A disabled or read-only token keeps its button, marked with aria-disabled instead of the native
 * attribute, so it can still take the focus. It gets neither the click handler nor the analytics
 * metadata, so pressing it does nothing.
 */
function TokenCloseButton({ disabled, readOnly, dismissLabel, onDismiss }: DismissProps) {
  return (
    <button
      type="button"
      className={styles.dismiss}
      aria-label={dismissLabel}
      {...(disabled || readOnly
        ? { 'aria-disabled': true }
        : {
            onClick: onDismiss,
            ...analyticsMetadataAttributes({ action: 'dismiss', detail: { label: { root: 'self' } } }),
          })}
    >
      <InternalIcon name="close" />
    </button>
  );
}
