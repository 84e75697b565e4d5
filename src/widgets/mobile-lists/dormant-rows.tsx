import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';

interface DormantRowsProps {
  scrollParentRef: RefObject<HTMLElement | null>;
  /** Lose their state when they fall asleep. */
  children: ReactNode;
}

/** Rows far out of sight keep only their height, so that no frame, poll or change of page has to visit them. */
export function DormantRows({ scrollParentRef, children }: DormantRowsProps) {
  const group = useRef<HTMLDivElement>(null);
  const [sleepingHeight, setSleepingHeight] = useState<number>();
  useEffect(() => {
    if (!group.current) return;
    const observer = new IntersectionObserver(
      (entries) => {
        for (const { isIntersecting, target, boundingClientRect } of entries) {
          // Hidden behind a dialog the rows have no height, and stay as they are.
          if (boundingClientRect.height === 0) continue;
          const isInUse = isIntersecting || target.contains(document.activeElement);
          setSleepingHeight(isInUse ? undefined : boundingClientRect.height);
        }
      },
      { root: scrollParentRef.current, rootMargin: '150% 0px' },
    );
    observer.observe(group.current);
    return () => observer.disconnect();
  }, [scrollParentRef]);
  return (
    // As a flow of its own it measures the same asleep and awake, whatever the margins of its rows.
    <div ref={group} style={{ display: 'flow-root', blockSize: sleepingHeight }}>
      {!sleepingHeight && children}
    </div>
  );
}
