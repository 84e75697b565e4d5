import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';
import { Spinner } from '#src/kit/display/status/spinner/spinner';
import type { ListLoader } from '#src/service/hooks/use-list-loader';
import { DormantRows } from './dormant-rows';
import styles from './mobile-list.module.css';

interface InfiniteListProps {
  items: ReactNode[];
  listLoader?: ListLoader;
  scrollParentRef: RefObject<HTMLElement | null>;
  hasDormantRows?: boolean;
}

const infiniteListStep = 20;

/** Reveals its rows step by step as their end comes near, and asks for another page when all are shown. */
export function InfiniteList({ items, listLoader, scrollParentRef, hasDormantRows }: InfiniteListProps) {
  const end = useRef<HTMLDivElement>(null);
  const [revealed, setRevealed] = useState(infiniteListStep);
  const hasHiddenRows = revealed < items.length;
  const fetchMore = listLoader?.canFetchMore ? listLoader.fetchMore : undefined;

  // A new observer reports at once, so the list goes on growing for as long as its end stays in sight.
  useEffect(() => {
    if (!end.current) return;
    const observer = new IntersectionObserver(
      (entries) => {
        if (!entries.at(-1)?.isIntersecting) return;
        if (hasHiddenRows) setRevealed(revealed + infiniteListStep);
        else fetchMore?.();
      },
      { root: scrollParentRef.current, rootMargin: '250px' },
    );
    observer.observe(end.current);
    return () => observer.disconnect();
  }, [revealed, hasHiddenRows, fetchMore, scrollParentRef]);

  const shown = items.slice(0, revealed);
  return (
    <>
      {hasDormantRows
        ? inSteps(shown).map(({ start, rows }) => (
            <DormantRows key={start} scrollParentRef={scrollParentRef}>
              {rows}
            </DormantRows>
          ))
        : shown}
      {(hasHiddenRows || fetchMore) && (
        <div ref={end} className={styles.loading}>
          <Spinner data-cy="offline-infinite-scroll-spinner" />
        </div>
      )}
    </>
  );
}

function inSteps(rows: ReactNode[]) {
  return Array.from({ length: Math.ceil(rows.length / infiniteListStep) }, (_, step) => {
    const start = step * infiniteListStep;
    return { start, rows: rows.slice(start, start + infiniteListStep) };
  });
}
