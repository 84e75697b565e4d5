import { type RefObject, useEffect } from 'react';
import { useFunnelInfo } from '../contexts/funnel';

/**
 * Counts an error, while it is shown, in the funnel around it, whose task can't succeed meanwhile. It is
 * reported when it appears and with every attempt to submit, unless its element has no room on the page.
 */
export function useFunnelError(
  error: unknown,
  root: RefObject<HTMLElement | null> | undefined,
  report: () => void,
) {
  const { funnelInteractionId, funnelState, submissionAttempt, errorCount } = useFunnelInfo();

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new error or a new attempt is reported.
  useEffect(() => {
    if (!funnelInteractionId || !error || funnelState.current === 'complete') return;
    errorCount.current += 1;
    if (root?.current?.offsetWidth) report();
    return () => {
      errorCount.current -= 1;
    };
  }, [funnelInteractionId, error, submissionAttempt, errorCount]);
}
