import { useContext, useEffect } from 'react';
import { FunnelContext } from '#src/kit/core/contexts/funnel';
import { AnalyticsFunnelWrapper } from '#src/kit/core/funnel/analytics-funnel';
import { mergeAnalyticsMetadata } from '#src/kit/core/registration/analytics-metadata';
import { getExternalProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { useComponentRegistration } from '#src/kit/core/registration/use-component-registration';
import { InternalWizard, type WizardProps } from './internal-wizard';

/** A task in several steps, of which one is shown at a time. */
export function Wizard({ isLoadingNextStep = false, allowSkipTo = false, ...props }: WizardProps) {
  const { steps } = props;
  const analytics = mergeAnalyticsMetadata(props);
  const { instanceIdentifier, flowType, errorContext, resourceType } = analytics;
  const registration = useComponentRegistration(
    'Wizard',
    {
      props: { allowSkipTo, flowType },
      metadata: {
        hasInstanceIdentifier: Boolean(instanceIdentifier),
        hasResourceType: Boolean(resourceType),
      },
    },
    analytics,
  );

  const { wizardCount } = useContext(FunnelContext);
  useEffect(() => {
    wizardCount.current += 1;
    return () => {
      wizardCount.current -= 1;
    };
  }, [wizardCount]);

  const stepConfiguration = steps.map(({ title, isOptional = false, analyticsMetadata }, index) => ({
    name: title,
    number: index + 1,
    isOptional,
    stepIdentifier: analyticsMetadata?.instanceIdentifier,
  }));
  return (
    <AnalyticsFunnelWrapper
      funnelIdentifier={instanceIdentifier}
      funnelFlowType={flowType}
      funnelErrorContext={errorContext}
      funnelResourceType={resourceType}
      funnelType="multi-page"
      funnelNameSelectors={[]}
      optionalStepNumbers={stepConfiguration.flatMap(({ isOptional, number }) =>
        isOptional ? [number] : [],
      )}
      totalFunnelSteps={steps.length}
      stepConfiguration={stepConfiguration}
    >
      <InternalWizard
        isLoadingNextStep={isLoadingNextStep}
        allowSkipTo={allowSkipTo}
        {...getExternalProps(props)}
        {...registration}
        stepConfiguration={stepConfiguration}
      />
    </AnalyticsFunnelWrapper>
  );
}
setDisplayName(Wizard, 'Wizard');
