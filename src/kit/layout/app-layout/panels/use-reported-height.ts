import { type RefCallback, useEffect } from 'react';
import { useContainerMeasure } from '#src/kit/core/dom/use-size-observer';

/** Tells the height (px) of the element that takes the ref, and 0 when it goes away. */
export function useReportedHeight(report: (height: number) => void): RefCallback<HTMLElement> {
  const [height, ref] = useContainerMeasure(({ borderBoxHeight }) => borderBoxHeight);
  useEffect(() => {
    report(height ?? 0);
    return () => report(0);
  }, [height, report]);
  return ref;
}
