/*
 * Lays out the head of a table: the title with its count, then the actions, whose row is left out
 * when there are no children.
 */
import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import { ActionRow } from '../panels/action-row';
import { HeadingWithCount } from '../panels/heading-with-count';
import styles from './table-title.module.css';

interface TableTitleProps {
  title: ReactNode;
  /** Shown even if it is 0. */
  count?: number | string;
  isPageTitle?: boolean;
  className?: string;
  /** The actions. */
  children?: ReactNode;
}

/**
 * `count?.toString()` hands 0 on as the non-empty string "0", while a missing count stays
 * undefined.
 */
export function TableTitle({ title, count, isPageTitle, className, children }: TableTitleProps) {
  return (
    <div className={clsx(styles.row, className)}>
      <div className={styles.title} data-cy="table-title">
        <HeadingWithCount title={title} count={count?.toString()} isPageTitle={isPageTitle} />
      </div>
      {children && <ActionRow>{children}</ActionRow>}
    </div>
  );
}
