import { type ReactNode, type RefObject, useContext } from 'react';
import { funnelEvents } from '#src/kit/core/analytics/funnel-events';
import { FunnelSubStepContext } from '#src/kit/core/contexts/funnel';
import { useFunnelError } from '#src/kit/core/funnel/use-funnel-error';
import { useFunnelPlace } from '#src/kit/core/funnel/use-funnel-place';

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

/** Counts the field's error in the funnel around it and reports it there. */
export function useFieldErrorReport(
  root: RefObject<HTMLElement | null> | undefined,
  errorText: ReactNode,
  field: FieldDescription,
) {
  const { subStepErrorContext } = useContext(FunnelSubStepContext);
  const getFunnelPlace = useFunnelPlace();
  useFunnelError(errorText, root, () =>
    funnelEvents.funnelSubStepError({ ...getFunnelPlace(), ...field, subStepErrorContext }),
  );
}
