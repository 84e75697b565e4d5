import type { ReactNode } from 'react';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import styles from './text-filter.module.css';

/** In ms. A screen reader says the count once the user has finished typing. */
const ANNOUNCEMENT_DELAY = 2000;

/** The number of matches beside a filter. */
export function TextFilterCounter({ id, children }: { id: string; children: ReactNode }) {
  return (
    <LiveAnnouncer visible delay={ANNOUNCEMENT_DELAY}>
      <span id={id} className={styles.count}>
        {children}
      </span>
    </LiveAnnouncer>
  );
}
