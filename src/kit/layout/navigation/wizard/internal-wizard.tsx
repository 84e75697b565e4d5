/*
 * Runs a wizard: it settles the active step, draws the navigation and the form for it, and turns
 * clicks into events for the program and for the funnel. Every change of step goes through one
 * function, which reports to the funnel, sets the index and then emits onNavigate. The active
 * index and the farthest one reached feed the status of each step. In a narrow container the
 * navigation is left out and the form is told to show the collapsed steps.
 */
import { clsx } from 'clsx';
import { type ReactNode, useState } from 'react';
import { funnelEvents } from '#src/kit/core/analytics/funnel-events';
import { useFunnelInfo } from '#src/kit/core/contexts/funnel';
import { type ComponentEventHandler, emitEvent } from '#src/kit/core/events/component-event';
import { allSubStepsSelector, selectorText } from '#src/kit/core/funnel/funnel-selectors';
import type { TaskAnalytics } from '#src/kit/core/funnel/use-task-registration';
import { useControlledState } from '#src/kit/core/hooks/use-controlled-state';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { useContainerBreakpoint } from '#src/kit/core/looks/breakpoints';
import { isVisualRefresh } from '#src/kit/core/looks/visual-refresh';
import { devWarnOnce, IS_DEV_BUILD } from '#src/kit/core/registration/dev-warnings';
import { type InternalRootProps, pickRootProps, type RootProps } from '#src/kit/core/registration/root-props';
import { getSkipToIndex, getStepStatus, type WizardStep } from './step-rules';
import { type StepConfiguration, useErrorReport, useStepsChangeReport } from './use-funnel-reports';
import styles from './wizard.module.css';
import { WizardActions } from './wizard-actions';
import { STEP_NAME_SELECTOR, WizardForm } from './wizard-form';
import { WizardNavigation } from './wizard-navigation';
import { useWizardTexts, type WizardTexts } from './wizard-texts';

/**
 * `step` comes from a click in the navigation. `skip` comes from there as well as from the button
 * below the form.
 */
export type NavigationReason = 'next' | 'previous' | 'step' | 'skip';

export interface WizardProps extends RootProps {
  steps: readonly WizardStep[];
  /** Counted from 0. Without it the wizard keeps it itself. */
  activeStepIndex?: number;
  /** By default the text of the submit button. */
  submitButtonText?: string;
  isLoadingNextStep?: boolean;
  /** Lets the user pass over optional steps. */
  allowSkipTo?: boolean;
  /** Stand beside the wizard's own buttons. */
  secondaryActions?: ReactNode;
  i18nStrings?: WizardTexts;
  analyticsMetadata?: TaskAnalytics;
  /**
   * Carries the index asked for. Where activeStepIndex is given, the wizard moves only when the
   * program passes the new one.
   */
  onNavigate?: ComponentEventHandler<{ requestedStepIndex: number; reason: NavigationReason }>;
  onCancel?: ComponentEventHandler;
  /**
   * Comes from the primary button on the last step, where no onNavigate is sent.
   */
  onSubmit?: ComponentEventHandler;
}

interface InternalWizardProps extends WizardProps, InternalRootProps {
  /** The steps, as the funnel is told of them. */
  stepConfiguration: StepConfiguration;
}

export function InternalWizard({
  steps,
  activeStepIndex: givenIndex,
  submitButtonText,
  isLoadingNextStep = false,
  allowSkipTo = false,
  secondaryActions,
  i18nStrings,
  onNavigate,
  onCancel,
  onSubmit,
  stepConfiguration,
  __internalRootRef,
  ...props
}: InternalWizardProps) {
  const texts = useWizardTexts(i18nStrings);
  const [wantedIndex, setWantedIndex] = useControlledState(givenIndex, onNavigate, 0, {
    componentName: 'Wizard',
    controlledProp: 'activeStepIndex',
    changeHandler: 'onNavigate',
  });
  const lastIndex = steps.length - 1;
  // Keeps the index within the steps: of three steps, 7 gives 2 and -1 gives 0. Without any steps
  // there is no active step, and the form is left out.
  const activeIndex = wantedIndex > 0 ? Math.min(wantedIndex, lastIndex) : 0;
  // Only ever grows, so going back from step 4 to step 2 does not make the later steps count as
  // unvisited. Setting it while rendering makes React render again at once, before the old
  // statuses can be seen.
  const [farthestIndex, setFarthestIndex] = useState(activeIndex);
  if (activeIndex > farthestIndex) setFarthestIndex(activeIndex);
  // With `>=` this also holds for an empty list, where the last index is -1.
  const isLastStep = activeIndex >= lastIndex;
  const activeStep = steps[activeIndex];

  // Splits the attributes for the root element from the functions that report to the funnel.
  const { funnelProps, ...funnel } = useFunnelInfo();
  const { funnelInteractionId } = funnel;
  useStepsChangeReport(stepConfiguration);
  // On other steps the hook still has to run, as hooks keep their order, but it gets no step.
  useErrorReport(isLastStep ? activeStep : undefined);
  const [breakpoint, breakpointRef] = useContainerBreakpoint(['xs']);
  // No breakpoint yet counts as not small, so the navigation is there until a narrow width is
  // known.
  const isSmall = breakpoint === 'default';
  // Takes the index from before it was limited, or one that is too high would go unnoticed.
  if (IS_DEV_BUILD) warnOfMisuse(wantedIndex, steps.length, allowSkipTo && !texts.skipToButtonLabel);

  function navigate(requestedStepIndex: number, reason: NavigationReason) {
    // Reports only within a funnel interaction. It comes before the change, as the name of the
    // step is read from the page, which still shows the step being left. Numbers count from 1
    // here: going on from index 0 reports step 1 and destination 2.
    if (funnelInteractionId) {
      funnelEvents.funnelStepNavigation({
        navigationType: reason,
        funnelInteractionId,
        stepNumber: activeIndex + 1,
        stepName: selectorText(STEP_NAME_SELECTOR),
        stepNameSelector: STEP_NAME_SELECTOR,
        destinationStepNumber: requestedStepIndex + 1,
        subStepAllSelector: allSubStepsSelector(),
      });
    }
    setWantedIndex(requestedStepIndex);
    emitEvent(onNavigate, { requestedStepIndex, reason });
  }

  // The attempt is reported on every step, before it is known what follows. Then the click either
  // moves on or, on the last step, reports the submit and emits onSubmit.
  function handlePrimaryClick() {
    funnel.funnelNextOrSubmitAttempt();
    if (!isLastStep) return navigate(activeIndex + 1, 'next');
    funnel.funnelSubmit();
    emitEvent(onSubmit, null);
  }

  // Leaves the active step as it is; what follows a cancel is up to the program.
  function handleCancelClick() {
    funnel.funnelCancel();
    emitEvent(onCancel, null);
  }

  // With no step to skip to, -1 finds no step in the list, and so the text stays undefined.
  // Otherwise the label gets the number counted from 1: index 3 is passed as 4.
  const skipToIndex = getSkipToIndex(steps, activeIndex) ?? -1;
  const skipToStep = steps[skipToIndex];
  const skipToText =
    allowSkipTo && skipToStep ? texts.skipToButtonLabel?.(skipToStep, skipToIndex + 1) : undefined;

  // The class name is taken out so that it joins the wizard's own classes instead of being
  // replaced by them.
  const { className, ...rootProps } = pickRootProps(props);
  // Shared by all calls of getStepStatus in a render, so every step is judged by the same
  // progress.
  const progress = { steps, activeIndex, farthestIndex, allowSkipTo, isLoadingNextStep };
  return (
    <div
      {...rootProps}
      {...funnelProps}
      ref={useMergeRefs<HTMLElement>(breakpointRef, __internalRootRef)}
      className={clsx(className, styles.root)}
    >
      <div className={clsx(styles.wizard, isVisualRefresh() && styles.refresh)}>
        {!isSmall && (
          <WizardNavigation
            steps={steps}
            getStatus={(index) => getStepStatus(index, progress)}
            texts={texts}
            onStepClick={(index) => navigate(index, 'step')}
            onSkipToClick={(index) => navigate(index, 'skip')}
          />
        )}
        {activeStep && (
          <WizardForm
            step={activeStep}
            stepIndex={activeIndex}
            stepsCount={steps.length}
            showCollapsedSteps={isSmall}
            texts={texts}
            secondaryActions={secondaryActions}
            actions={
              <WizardActions
                isFirstStep={activeIndex === 0}
                isLastStep={isLastStep}
                isLoadingNextStep={isLoadingNextStep}
                skipToText={skipToText}
                submitButtonText={submitButtonText}
                texts={texts}
                onCancelClick={handleCancelClick}
                onSkipToClick={() => navigate(skipToIndex, 'skip')}
                onPreviousClick={() => navigate(activeIndex - 1, 'previous')}
                onPrimaryClick={handlePrimaryClick}
              />
            }
          />
        )}
      </div>
    </div>
  );
}

/**
 * Runs on each render of a development build, so it relies on devWarnOnce to keep from repeating
 * itself. An index of 3 with three steps is already too high, and the message names 2 as the one
 * used.
 */
function warnOfMisuse(index: number, count: number, lacksSkipToLabel: boolean) {
  if (index >= count) {
    devWarnOnce(
      'Wizard',
      `You have set \`activeStepIndex\` to ${index} but you have provided only ${count} steps. Its value is ignored and the component uses ${count - 1} instead.`,
    );
  }
  if (lacksSkipToLabel) {
    devWarnOnce(
      'Wizard',
      'You have set `allowSkipTo` but you have not provided `i18nStrings.skipToButtonLabel`. The skip-to button will not be rendered.',
    );
  }
}
