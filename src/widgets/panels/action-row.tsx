/*
 * Lays out the given buttons in one element, with the desktop style added unless `useIsMobile`
 * reports a phone.
 */
import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import { useIsMobile } from '#src/store/use-is-mobile';
import styles from './action-row.module.css';

/** The buttons beside a title. */
export function ActionRow({ className, children }: { className?: string; children: ReactNode }) {
  const isMobile = useIsMobile();
  return <div className={clsx(styles.actions, !isMobile && styles.desktop, className)}>{children}</div>;
}
