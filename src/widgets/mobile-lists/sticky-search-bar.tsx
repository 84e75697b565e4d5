import { clsx } from 'clsx';
import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import styles from './mobile-list.module.css';
import { type Search, SearchField } from './search-field';

interface StickySearchBarProps extends Search {
  scrollAreaRef: RefObject<HTMLElement | null>;
  /** Holds the list's own search field. */
  headerRef: RefObject<HTMLElement | null>;
}

/** Pixels by which the bar overlaps the header's end when it comes forward: both fields then stand in one place. */
const stickySearchThreshold = 11;

/** Stands in for the list's search field, focus included, while that is scrolled out of sight. */
export function StickySearchBar({ scrollAreaRef, headerRef, ...search }: StickySearchBarProps) {
  const bar = useRef<HTMLDivElement>(null);
  const edges = useEdgesOnScroll(scrollAreaRef, headerRef);
  const [isInFront, setInFront] = useState(false);

  useLayoutEffect(() => {
    if (!edges || !bar.current) return;
    setInFront(edges.headerBottom <= bar.current.getBoundingClientRect().bottom - stickySearchThreshold);
  }, [edges]);

  useLayoutEffect(() => {
    const [main, own] = [headerRef, bar].map(({ current }) =>
      current?.querySelector<HTMLElement>('input[type=search]'),
    );
    const [from, to] = isInFront ? [main, own] : [own, main];
    if (from === document.activeElement) to?.focus({ preventScroll: true });
  }, [isInFront, headerRef]);

  if (!edges) return null;
  return (
    // biome-ignore lint/a11y: a short cut for a finger; the keyboard finds the field in it
    <div
      ref={bar}
      className={clsx(styles.bar, !isInFront && styles.behind)}
      style={{ insetBlockStart: edges.contentTop }}
      inert={!isInFront}
      onClick={() => scrollAreaRef.current?.scrollTo({ top: 0 })}
    >
      <SearchField {...search} />
    </div>
  );
}

/** Unknown until the first scroll. Kept here, so that scrolling doesn't render the rows. */
function useEdgesOnScroll(
  scrollAreaRef: RefObject<HTMLElement | null>,
  headerRef: RefObject<HTMLElement | null>,
) {
  const [edges, setEdges] = useState<{ contentTop: number; headerBottom: number }>();
  useEffect(() => {
    const [area, header] = [scrollAreaRef.current, headerRef.current];
    if (!area || !header) return;
    const measure = () =>
      setEdges({
        contentTop: area.getBoundingClientRect().top,
        headerBottom: header.getBoundingClientRect().bottom,
      });
    // A message above the list moves it without a scroll.
    const resizes = new ResizeObserver(measure);
    const onScroll = () => {
      resizes.observe(area);
      measure();
    };
    area.addEventListener('scroll', onScroll, { passive: true });
    return () => {
      area.removeEventListener('scroll', onScroll);
      resizes.disconnect();
    };
  }, [scrollAreaRef, headerRef]);
  return edges;
}
