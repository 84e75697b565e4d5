import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import styles from './dormant-row.module.css';

interface DormantRowProps {
  /** All that is left of the row while it sleeps. */
  text?: string;
  /** Lose their state when the row falls asleep. */
  children: ReactNode;
}

/**
 * For lists that grow to thousands: a row far out of sight keeps only its height, so that no poll and no change of
 * page has to visit it. A browser that doesn't tell what it skips keeps all rows awake.
 */
export function DormantRow({ text, children }: DormantRowProps) {
  const row = useRef<HTMLDivElement>(null);
  const [sleepingHeight, setSleepingHeight] = useState(0);
  useLayoutEffect(() => {
    const element = row.current;
    // A list hidden behind a dialog has no heights, and stays awake for the focus to come back to it.
    element?.addEventListener('contentvisibilityautostatechange', (event) =>
      setSleepingHeight((event as ContentVisibilityAutoStateChangeEvent).skipped ? element.offsetHeight : 0),
    );
  }, []);
  return (
    <div ref={row} className={styles.row} style={sleepingHeight ? { blockSize: sleepingHeight } : undefined}>
      {sleepingHeight ? <div className={styles.text}>{text}</div> : children}
    </div>
  );
}
