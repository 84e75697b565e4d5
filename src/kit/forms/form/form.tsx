import { useRef } from 'react';
import { funnelEvents } from '#src/kit/core/analytics/funnel-events';
import { ButtonTriggerContext } from '#src/kit/core/contexts/button-trigger';
import { useFunnelInfo, useFunnelNameSelector, useFunnelStep } from '#src/kit/core/contexts/funnel';
import { AnalyticsFunnelWrapper } from '#src/kit/core/funnel/analytics-funnel';
import { KeyedAnalyticsFunnelStep } from '#src/kit/core/funnel/analytics-funnel-step';
import { useFunnelError } from '#src/kit/core/funnel/use-funnel-error';
import { type TaskAnalytics, useTaskRegistration } from '#src/kit/core/funnel/use-task-registration';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { type InternalRootProps, setDisplayName } from '#src/kit/core/registration/root-props';
import headerStyles from '#src/kit/display/panels/header/header.module.css';
import styles from './form.module.css';
import { type FormContent, InternalForm } from './internal-form';

export interface FormProps extends FormContent {
  /** Only told to the hosting page: both look the same. */
  variant?: 'full-page' | 'embedded';
  analyticsMetadata?: TaskAnalytics;
}

/** A task on one page: its fields under a header, an error that concerns all of them, and its buttons. */
export function Form({ variant = 'full-page', ...props }: FormProps) {
  const { registration, funnel } = useTaskRegistration('Form', props, { variant });
  const headingSelector = useFunnelNameSelector() ?? `.${headerStyles['heading-text']}`;
  return (
    <AnalyticsFunnelWrapper
      {...funnel}
      funnelType="single-page"
      optionalStepNumbers={[]}
      totalFunnelSteps={1}
      funnelNameSelectors={[headingSelector, `.${styles.header}`]}
    >
      <KeyedAnalyticsFunnelStep
        stepIdentifier={funnel.funnelIdentifier}
        stepErrorContext={funnel.funnelErrorContext}
        stepNumber={1}
      >
        <FormWithAnalytics {...props} {...registration} />
      </KeyedAnalyticsFunnelStep>
    </AnalyticsFunnelWrapper>
  );
}
setDisplayName(Form, 'Form');

/** Tells the funnel around it of the form's error and of each attempt to submit. */
function FormWithAnalytics({ __internalRootRef, ...props }: FormContent & InternalRootProps) {
  const { funnelInteractionId, funnelIdentifier, funnelErrorContext, funnelProps, ...funnel } =
    useFunnelInfo();
  const { funnelStepProps } = useFunnelStep();
  const root = useRef<HTMLElement>(null);
  useFunnelError(props.errorText, root, () =>
    funnelEvents.funnelError({ funnelInteractionId, funnelIdentifier, funnelErrorContext }),
  );

  function handleButtonClick({ variant }: { variant: string }) {
    if (variant !== 'primary') return;
    funnel.funnelNextOrSubmitAttempt();
    // The form in a step of a wizard is not the wizard's end.
    if (funnel.funnelType === 'single-page') funnel.funnelSubmit();
  }

  return (
    <ButtonTriggerContext value={{ onClick: handleButtonClick }}>
      <InternalForm
        {...props}
        {...funnelProps}
        {...funnelStepProps}
        __internalRootRef={useMergeRefs(root, __internalRootRef)}
        __injectAnalyticsComponentMetadata
      />
    </ButtonTriggerContext>
  );
}
