/*
 * Lays out a form from top to bottom: header, content, error and buttons. A part that isn't given
 * leaves no empty wrapper behind. An error is shown in an alert and also announced, and both use
 * the same label for its icon. State and submission are not handled here: the component around it
 * supplies the root ref and any further attributes.
 */
import { clsx } from 'clsx';
import { type ReactNode, useRef } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { type InternalRootProps, pickRootProps, type RootProps } from '#src/kit/core/registration/root-props';
import { InternalAlert } from '#src/kit/display/messages/alert/alert';
import { InternalBox } from '#src/kit/display/text/box/internal-box';
import styles from './form.module.css';

export interface FormContent extends RootProps {
  header?: ReactNode;
  /** Usually form fields. */
  children?: ReactNode;
  /** An error that belongs to no single field. */
  errorText?: ReactNode;
  /**
   * Names the alert's icon, and is spoken before the error's text.
   */
  errorIconAriaLabel?: string;
  /** The buttons that end the task. */
  actions?: ReactNode;
  /**
   * Enough to make the footer appear, even without main actions.
   */
  secondaryActions?: ReactNode;
}

interface InternalFormProps extends FormContent, InternalRootProps {
  /**
   * Off unless asked for, so that a layout used inside another component isn't marked as a Form of
   * its own.
   */
  __injectAnalyticsComponentMetadata?: boolean;
}

/** The layout of a form, also for the steps of a wizard. */
export function InternalForm({
  header,
  children,
  errorText,
  errorIconAriaLabel,
  actions,
  secondaryActions,
  __injectAnalyticsComponentMetadata = false,
  __internalRootRef,
  ...props
}: InternalFormProps) {
  // Used twice below. Without a label, the announcement consists of the text alone.
  const iconLabel = useKitI18n('form')('errorIconAriaLabel', errorIconAriaLabel);
  // Points at the error as it is rendered. The announcer takes its text from there, so that links
  // in the error are not rendered a second time.
  const error = useRef<HTMLDivElement>(null);
  // The class is taken out to be merged with the form's own. Left among the other props, it would
  // be overwritten.
  const { className, ...rootProps } = pickRootProps(props);
  return (
    <div
      {...rootProps}
      ref={__internalRootRef}
      className={clsx(className, styles.root)}
      {...(__injectAnalyticsComponentMetadata &&
        analyticsMetadataAttributes({
          component: { name: 'kelvraui.Form', label: `.${styles.header} :is(h1, h2, h3)` },
        }))}
    >
      {header && <div className={styles.header}>{header}</div>}
      {children && <div className={styles.content}>{children}</div>}
      {errorText && (
        <InternalBox margin={{ top: 'l' }}>
          <InternalAlert type="error" statusIconAriaLabel={iconLabel}>
            <div ref={error}>{errorText}</div>
          </InternalAlert>
        </InternalBox>
      )}
      {(actions || secondaryActions) && (
        <div className={styles.footer}>
          <div className={styles['actions-section']}>
            {actions && <div className={styles.actions}>{actions}</div>}
            {secondaryActions && <div className={styles['secondary-actions']}>{secondaryActions}</div>}
          </div>
        </div>
      )}
      {errorText && <LiveAnnouncer assertive source={[iconLabel && `${iconLabel},`, error]} />}
    </div>
  );
}
