/*
 * Lays out one entry of a form from top to bottom: label, hint, content and a second hint. The
 * label and the hints take no room when they aren't given.
 */
import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import { useIsMobile } from '#src/store/use-is-mobile';
import styles from './form-section.module.css';

interface FormSectionProps {
  /**
   * Its `label` element doesn't enclose the content, so only `labelFor` ties it to the control.
   */
  label?: ReactNode;
  /** The id of the control that the label names. */
  labelFor?: string;
  /**
   * Shows without a label too.
   */
  hintTextAbove?: ReactNode;
  hintTextBelow?: ReactNode;
  dataCy?: string;
  className?: string;
  /**
   * Its wrapper is drawn even when there is nothing in it.
   */
  children?: ReactNode;
}

/** A value or a control under its label. */
export function FormSection({
  label,
  labelFor,
  hintTextAbove,
  hintTextBelow,
  dataCy,
  className,
  children,
}: FormSectionProps) {
  const isMobile = useIsMobile();
  return (
    <div
      className={clsx('kelvraui-util-spacing-v-s', styles.section, isMobile && styles.mobile, className)}
      data-cy={dataCy}
    >
      {(label || hintTextAbove) && (
        <div>
          {label && (
            <label className={styles.label} htmlFor={labelFor}>
              {label}
            </label>
          )}
          {hintTextAbove && <div className={clsx(styles.hint, styles.above)}>{hintTextAbove}</div>}
        </div>
      )}
      <div className={styles.content}>{children}</div>
      {hintTextBelow && <div className={styles.hint}>{hintTextBelow}</div>}
    </div>
  );
}
