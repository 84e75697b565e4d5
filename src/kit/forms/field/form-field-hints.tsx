/*
 * Renders the texts below a control: an error or else a warning, and the constraint in either
 * case. FormFieldHints chooses what shows and hands on the ids, by which the control can refer to
 * the texts. The error and the warning each find the label of their icon and then share
 * ValidationText, which draws the line and has it announced. In a reduced build the error has
 * another icon and nothing is announced.
 */
import { clsx } from 'clsx';
import { type ReactNode, useContext, useRef } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { KitBuildContext, useKitStyles } from '#src/kit/core/registration/kit-build';
import { type IconName, InternalIcon } from '#src/kit/display/icon/icon';
import sheet from './form-field.module.css';

interface FormFieldHintsProps {
  errorText?: ReactNode;
  /** Shown only without an error. */
  warningText?: ReactNode;
  constraintText?: ReactNode;
  /**
   * The ids are set on the elements of the texts, so a caller can name them in aria-describedby.
   * An id is of use only while its text is shown.
   */
  errorId?: string;
  warningId?: string;
  constraintId?: string;
  i18nStrings?: { errorIconAriaLabel?: string; warningIconAriaLabel?: string };
}

/** What stands below a control: what is wrong with its value, and what it may be. */
export function FormFieldHints({
  errorText,
  warningText,
  constraintText,
  i18nStrings,
  ...ids
}: FormFieldHintsProps) {
  // The hook stands before the early return, because React needs the same hooks in each render.
  const styles = useKitStyles(sheet);
  // Without any text there is no wrapper either. An empty string counts as no text.
  if (!errorText && !warningText && !constraintText) return null;
  return (
    <div className={styles.hints}>
      {errorText && (
        <FormFieldError id={ids.errorId} errorIconAriaLabel={i18nStrings?.errorIconAriaLabel}>
          {errorText}
        </FormFieldError>
      )}
      {!errorText && warningText && (
        <FormFieldWarning id={ids.warningId} warningIconAriaLabel={i18nStrings?.warningIconAriaLabel}>
          {warningText}
        </FormFieldWarning>
      )}
      {constraintText && (
        <FormFieldConstraint id={ids.constraintId} hasValidationText={Boolean(errorText || warningText)}>
          {constraintText}
        </FormFieldConstraint>
      )}
    </div>
  );
}

interface HintProps {
  id?: string;
  children: ReactNode;
}

export function FormFieldError({
  errorIconAriaLabel,
  ...props
}: HintProps & { errorIconAriaLabel?: string }) {
  // The hook returns the function that looks up the label, which gets the caller's own label along
  // with the key.
  const iconLabel = useKitI18n('form-field')('i18nStrings.errorIconAriaLabel', errorIconAriaLabel);
  const { reduced } = useContext(KitBuildContext);
  return (
    <ValidationText
      {...props}
      kind="error"
      iconName={reduced ? 'status-warning' : 'status-negative'}
      iconLabel={iconLabel}
    />
  );
}

export function FormFieldWarning({
  warningIconAriaLabel,
  ...props
}: HintProps & { warningIconAriaLabel?: string }) {
  const iconLabel = useKitI18n('form-field')('i18nStrings.warningIconAriaLabel', warningIconAriaLabel);
  return <ValidationText {...props} kind="warning" iconName="status-warning" iconLabel={iconLabel} />;
}

interface ValidationTextProps extends HintProps {
  /**
   * Also the name of a class in the style sheet, so a new kind needs a class there.
   */
  kind: 'error' | 'warning';
  iconName: IconName;
  /**
   * Without a label the icon gets neither a role nor a name, and only the message is left to be
   * read.
   */
  iconLabel: string | undefined;
}

/**
 * The id covers both icon and message, so a control described by it reads "Error Name is taken."
 * The announcer stands outside that element, which keeps its text out of the description.
 */
function ValidationText({ id, kind, iconName, iconLabel, children }: ValidationTextProps) {
  const styles = useKitStyles(sheet);
  const { reduced } = useContext(KitBuildContext);
  // The announcer gets this ref and not the children, which may be any node and not just a string.
  // The icon lies outside the ref, so its label is passed separately and comes first.
  const message = useRef<HTMLSpanElement>(null);
  return (
    <>
      <div id={id} className={clsx(styles.validation, styles[kind])}>
        <span className={styles['icon-shake']}>
          <span
            className={styles['icon-pop-in']}
            {...(iconLabel && { role: 'img', 'aria-label': iconLabel })}
          >
            <InternalIcon name={iconName} size="small" />
          </span>
        </span>
        <span ref={message} className={styles.message}>
          {children}
        </span>
      </div>
      {!reduced && <LiveAnnouncer assertive source={[iconLabel, message]} />}
    </>
  );
}

/**
 * The constraint stays visible next to an error or a warning, and an extra class then adapts its
 * look to the text above it.
 */
function FormFieldConstraint({
  id,
  hasValidationText,
  children,
}: HintProps & { hasValidationText: boolean }) {
  const styles = useKitStyles(sheet);
  return (
    <div
      id={id}
      className={clsx(styles.constraint, hasValidationText && styles['constraint-has-validation-text'])}
    >
      {children}
    </div>
  );
}
