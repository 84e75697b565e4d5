import { useContext, useEffect } from 'react';
import { HeaderHeightReportContext } from '#src/kit/core/contexts/second-build-layout';
import { useContainerMeasure } from '#src/kit/core/dom/use-size-observer';

/** Tells the layout how high an element is, as long as it is there. Returns the element's reference. */
export function useHeaderHeightReport({ disabled }: { disabled: boolean }) {
  const report = useContext(HeaderHeightReportContext);
  const [height, measure] = useContainerMeasure(({ contentBoxHeight }) => contentBoxHeight, [disabled]);
  useEffect(() => {
    if (disabled || height === null) return;
    report(height);
    return () => report(0);
  }, [disabled, height, report]);
  return measure;
}
