/*
 * Puts the wizard into a funnel of several pages and leaves the steps themselves to
 * InternalWizard. Two defaults are set here, and the list of step facts is built once per render
 * for both the funnel and the inner wizard.
 */
import { useContext, useEffect } from 'react';
import { FunnelContext } from '#src/kit/core/contexts/funnel';
import { AnalyticsFunnelWrapper } from '#src/kit/core/funnel/analytics-funnel';
import { useTaskRegistration } from '#src/kit/core/funnel/use-task-registration';
import { getExternalProps, setDisplayName } from '#src/kit/core/registration/root-props';
import { InternalWizard, type WizardProps } from './internal-wizard';

/** A task in several steps, of which one is shown at a time. */
export function Wizard({ isLoadingNextStep = false, allowSkipTo = false, ...props }: WizardProps) {
  const { steps } = props;
  const { registration, funnel } = useTaskRegistration('Wizard', props, { allowSkipTo });

  // Read from the context around this wizard, not from the wrapper that it renders below.
  const { wizardCount } = useContext(FunnelContext);
  useEffect(() => {
    wizardCount.current += 1;
    // Undoes the count on unmount, so a wizard counts only while it is mounted.
    return () => {
      wizardCount.current -= 1;
    };
  }, [wizardCount]);

  // Numbers count from 1: with only the second step optional, the funnel gets [2] as
  // optionalStepNumbers.
  const stepConfiguration = steps.map(({ title, isOptional = false, analyticsMetadata }, index) => ({
    name: title,
    number: index + 1,
    isOptional,
    stepIdentifier: analyticsMetadata?.instanceIdentifier,
  }));
  return (
    <AnalyticsFunnelWrapper
      {...funnel}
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
