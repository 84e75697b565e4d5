/*
 * Shows one step: its title and description in a header, and its content in a form with the
 * wizard's buttons. The outer component opens a funnel step around the body, so that the body can
 * read that step's props and spread them on the form. Whenever the step index changes, the focus
 * moves to the title.
 */
import { type ReactNode, type RefCallback, useEffect, useRef } from 'react';
import { useFunnelStep } from '#src/kit/core/contexts/funnel';
import { KeyedAnalyticsFunnelStep } from '#src/kit/core/funnel/analytics-funnel-step';
import { funnelKeyAttribute, funnelKeySelector } from '#src/kit/core/funnel/funnel-selectors';
import { mergeAnalyticsMetadata } from '#src/kit/core/registration/analytics-metadata';
import { PACKAGE_VERSION } from '#src/kit/core/registration/kit-identity';
import { useMetadataRootRef } from '#src/kit/core/registration/use-metadata-root-ref';
import { InternalHeader } from '#src/kit/display/panels/header/header';
import { InternalForm } from '#src/kit/forms/form/internal-form';
import { OptionalMark } from './optional-mark';
import type { WizardStep } from './step-rules';
import styles from './wizard.module.css';
import type { WizardTexts } from './wizard-texts';

/**
 * Matches the element around the bare title, so the mark of an optional step is no part of the
 * name it finds.
 */
export const STEP_NAME_SELECTOR = funnelKeySelector('step-name');

interface WizardFormProps {
  step: WizardStep;
  /**
   * Counts from 0; the funnel and the collapsed label get it plus 1, so index 2 of 4 steps is told
   * as 3 of 4.
   */
  stepIndex: number;
  stepsCount: number;
  /** Tells how far the user is, in place of the list of steps. */
  showCollapsedSteps: boolean;
  texts: WizardTexts;
  actions: ReactNode;
  secondaryActions: ReactNode;
}

/** The current step. */
export function WizardForm(props: WizardFormProps) {
  const analytics = mergeAnalyticsMetadata(props.step);
  return (
    <KeyedAnalyticsFunnelStep
      stepIdentifier={analytics.instanceIdentifier}
      stepErrorContext={analytics.errorContext}
      stepNameSelector={STEP_NAME_SELECTOR}
      stepNumber={props.stepIndex + 1}
    >
      <WizardFormBody {...props} formRef={useMetadataRootRef('WizardForm', PACKAGE_VERSION, analytics)} />
    </KeyedAnalyticsFunnelStep>
  );
}

function WizardFormBody({
  step,
  stepIndex,
  stepsCount,
  showCollapsedSteps,
  texts,
  actions,
  secondaryActions,
  formRef,
}: WizardFormProps & { formRef: RefCallback<HTMLElement> }) {
  // Has to be called below KeyedAnalyticsFunnelStep: a component can't read a context that it
  // provides itself further down.
  const { funnelStepProps } = useFunnelStep();
  // Its tabIndex of -1 lets code focus it without making it a stop for Tab. The effect depends on
  // the index alone, so new content or an error at the same step doesn't move the focus.
  const title = useRef<HTMLSpanElement>(null);
  // So that a screen reader goes on from there, and the keyboard from the step's first field.
  useEffect(() => title.current?.focus(), [stepIndex]);
  return (
    <div className={styles.form}>
      <div className={styles['form-header']}>
        {showCollapsedSteps && (
          <div className={styles['collapsed-steps']}>
            {texts.collapsedStepsLabel?.(stepIndex + 1, stepsCount)}
          </div>
        )}
        <InternalHeader variant="h1" description={step.description} info={step.info}>
          <span ref={title} tabIndex={-1} className={styles['form-title']}>
            <span {...funnelKeyAttribute('step-name')}>{step.title}</span>
            {step.isOptional && <OptionalMark text={texts.optional} />}
          </span>
        </InternalHeader>
      </div>
      <InternalForm
        {...funnelStepProps}
        __internalRootRef={formRef}
        errorText={step.errorText}
        errorIconAriaLabel={texts.errorIconAriaLabel}
        actions={actions}
        secondaryActions={secondaryActions}
      >
        {step.content}
      </InternalForm>
    </div>
  );
}
