import { type ReactNode, type RefObject, useContext, useEffect } from 'react';
import { funnelEvents } from '../../foundation/analytics/funnel-events';
import { FunnelSubStepContext, useFunnelInfo } from '../../foundation/contexts/funnel';
import { useFunnelPlace } from '../../layout/funnel/use-funnel-place';

/** What the program tells about a field, for reports. */
export interface FieldAnalytics {
  instanceIdentifier?: string;
  errorContext?: string;
}

interface FieldDescription {
  fieldErrorSelector?: string;
  fieldLabelSelector?: string;
  fieldIdentifier?: string;
  fieldErrorContext?: string;
}

/**
 * Counts the field's error in the funnel around it, whose task can't succeed meanwhile, and reports the error
 * again with every attempt to submit. A hidden field only counts.
 */
export function useFieldErrorReport(
  root: RefObject<HTMLElement | null> | undefined,
  errorText: ReactNode,
  field: FieldDescription,
) {
  const { funnelInteractionId, funnelState, submissionAttempt, errorCount } = useFunnelInfo();
  const { subStepErrorContext } = useContext(FunnelSubStepContext);
  const getFunnelPlace = useFunnelPlace();

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new error or a new attempt is reported.
  useEffect(() => {
    if (!funnelInteractionId || !errorText || funnelState.current === 'complete') return;
    errorCount.current += 1;
    if (root?.current?.offsetWidth) {
      funnelEvents.funnelSubStepError({ ...getFunnelPlace(), ...field, subStepErrorContext });
    }
    return () => {
      errorCount.current -= 1;
    };
  }, [funnelInteractionId, errorText, submissionAttempt, errorCount]);
}
