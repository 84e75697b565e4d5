import { mergeAnalyticsMetadata } from '../registration/analytics-metadata';
import { useComponentRegistration } from '../registration/use-component-registration';

/** What the program tells about a form or a wizard, for the reports of its funnel. */
export interface TaskAnalytics {
  instanceIdentifier?: string;
  flowType?: string;
  errorContext?: string;
  resourceType?: string;
}

/** Registers a component whose user goes through a funnel, and describes that funnel. */
export function useTaskRegistration(
  name: string,
  props: { analyticsMetadata?: TaskAnalytics },
  reportedProps: Readonly<Record<string, unknown>>,
) {
  const analytics = mergeAnalyticsMetadata(props);
  const { instanceIdentifier, flowType, errorContext, resourceType } = analytics;
  const metadata = {
    hasResourceType: Boolean(resourceType),
    hasInstanceIdentifier: Boolean(instanceIdentifier),
  };
  return {
    registration: useComponentRegistration(
      name,
      { props: { ...reportedProps, flowType }, metadata },
      { ...analytics },
    ),
    funnel: {
      funnelIdentifier: instanceIdentifier,
      funnelFlowType: flowType,
      funnelErrorContext: errorContext,
      funnelResourceType: resourceType,
    },
  };
}
