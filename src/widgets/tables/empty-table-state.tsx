import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import styles from './empty-table-state.module.css';

interface EmptyTableStateProps {
  title?: ReactNode;
  description?: ReactNode;
  /** A CSS length. */
  maxWidth?: string;
  className?: string;
  /** What the user can do about it. */
  children?: ReactNode;
}

/** Tells why a table or a list shows nothing. */
export function EmptyTableState({ title, description, maxWidth, className, children }: EmptyTableStateProps) {
  return (
    <div className={clsx(styles.block, className)} style={{ maxInlineSize: maxWidth }} data-cy="empty-table">
      <b role="status" aria-live="polite">
        {title}
      </b>
      {description && <p className={styles.description}>{description}</p>}
      {children && <div className={styles.actions}>{children}</div>}
    </div>
  );
}
