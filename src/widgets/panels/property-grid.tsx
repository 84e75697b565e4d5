import { clsx } from 'clsx';
import type { CSSProperties, ReactNode } from 'react';
import styles from './property-grid.module.css';

interface PropertyGridProps {
  /** At most: a narrow page has fewer. */
  columns: number;
  separators?: boolean;
  children: ReactNode;
}

/** Labelled values, row by row. */
export function PropertyGrid({ columns, separators = true, children }: PropertyGridProps) {
  return (
    <div>
      <div
        className={clsx(styles.grid, separators && styles.separated)}
        style={{ '--columns': columns } as CSSProperties}
      >
        {children}
      </div>
    </div>
  );
}
