import { type ReactNode, useEffect, useRef, useState } from 'react';
import styles from './mobile-list.module.css';

interface DormantRowProps {
  /** All that is left of the row while it sleeps. */
  text?: string;
  /** Lose their state when the row falls asleep. */
  children: ReactNode;
}

/**
 * For a `MobileList` that grows to thousands: a row far out of sight keeps only its height, so that no poll and no
 * change of page has to visit it.
 */
export function DormantRow({ text, children }: DormantRowProps) {
  const row = useRef<HTMLDivElement>(null);
  const [sleepingHeight, setSleepingHeight] = useState(0);
  useEffect(() => {
    if (!row.current) return;
    return watchNearness(row.current, ({ isIntersecting, target, boundingClientRect }) => {
      const isInUse = isIntersecting || target.contains(document.activeElement);
      // A list hidden behind a dialog has no heights, and so stays awake for the focus to come back to it.
      setSleepingHeight(isInUse ? 0 : boundingClientRect.height);
    });
  }, []);
  return (
    <div
      ref={row}
      className={sleepingHeight ? styles.dormant : undefined}
      style={sleepingHeight ? { blockSize: sleepingHeight } : undefined}
    >
      {sleepingHeight ? text : children}
    </div>
  );
}

type Listener = (entry: IntersectionObserverEntry) => void;

const listeners = new WeakMap<Element, Listener>();
/** One for each list: an observer for each row would cost every frame more than the rows do. */
const observers = new WeakMap<Element, IntersectionObserver>();

function watchNearness(row: Element, listener: Listener): () => void {
  const root = row.closest(`.${styles.area}`) ?? document.documentElement;
  const observer = observers.get(root) ?? new IntersectionObserver(report, { root, rootMargin: '150%' });
  observers.set(root, observer);
  listeners.set(row, listener);
  observer.observe(row);
  return () => observer.unobserve(row);
}

function report(entries: IntersectionObserverEntry[]) {
  for (const entry of entries) listeners.get(entry.target)?.(entry);
}
