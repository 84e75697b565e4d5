import type { ReactNode } from 'react';
import styles from './empty-table-state.module.css';

interface EmptyTableStateProps {
  title?: ReactNode;
  description?: ReactNode;
  /** A CSS length. */
  maxWidth?: string;
  /** What the user can do about it. */
  children?: ReactNode;
}

/** Tells why a table or a list shows nothing. */
export function EmptyTableState({ title, description, maxWidth, children }: EmptyTableStateProps) {
  return (
    <div className={styles.block} style={{ maxInlineSize: maxWidth }} data-cy="empty-table">
      <b role="status" aria-live="polite">
        {title}
      </b>
      {description && <p className={styles.description}>{description}</p>}
      {children && <div className={styles.actions}>{children}</div>}
    </div>
  );
}
