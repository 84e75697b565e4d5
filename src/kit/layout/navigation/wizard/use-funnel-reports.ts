import { useEffect, useRef } from 'react';
import { funnelEvents } from '#src/kit/core/analytics/funnel-events';
import { useFunnelInfo } from '#src/kit/core/contexts/funnel';
import { useUpdateEffect } from '#src/kit/core/hooks/use-update-effect';
import type { WizardStep } from './step-rules';

export type StepConfiguration = ReadonlyArray<{ name: string; stepIdentifier?: string }>;

/** Tells the funnel when steps come, go or get other titles. */
export function useStepsChangeReport(stepConfiguration: StepConfiguration) {
  const { funnelInteractionId, funnelIdentifier } = useFunnelInfo();
  // Those with which the funnel starts are no change of it.
  const isSettled = useRef(false);
  useEffect(() => {
    if (!funnelInteractionId) return;
    const timer = setTimeout(() => {
      isSettled.current = true;
    }, 0);
    return () => {
      clearTimeout(timer);
      isSettled.current = false;
    };
  }, [funnelInteractionId]);
  useUpdateEffect(() => {
    if (!isSettled.current) return;
    funnelEvents.funnelChange({ funnelInteractionId, funnelIdentifier, stepConfiguration });
  }, [stepConfiguration.map(({ name }) => name).join()]);
}

/** Reports the error with which the last step is shown. While there is one, the task can't be completed. */
export function useErrorReport(lastStep: WizardStep | undefined) {
  const { funnelInteractionId, funnelIdentifier, errorCount } = useFunnelInfo();
  const error = lastStep?.errorText;
  const funnelErrorContext = lastStep?.analyticsMetadata?.errorContext;
  useEffect(() => {
    if (!funnelInteractionId || !error) return;
    errorCount.current += 1;
    funnelEvents.funnelError({ funnelInteractionId, funnelIdentifier, funnelErrorContext });
    return () => {
      errorCount.current -= 1;
    };
  }, [funnelInteractionId, funnelIdentifier, error, funnelErrorContext, errorCount]);
}
