import { type ReactNode, useEffect, useRef, useState } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import { funnelEvents } from '../analytics/funnel-events';
import {
  type FunnelStep,
  FunnelStepContext,
  type SubStepConfiguration,
  useFunnelInfo,
  useFunnelStep,
} from '../contexts/funnel';
import { debounce } from '../events/debounce';
import { allSubStepsSelector, selectorText } from './funnel-selectors';
import { getSubStepConfiguration } from './sub-step-configuration';

/** In milliseconds. */
const SETTLING_TIME = 50;

interface AnalyticsFunnelStepProps {
  /** Counted from 1. */
  stepNumber: number;
  stepIdentifier?: string;
  stepErrorContext?: string;
  /** Selects the element whose text names the step; by default the one that names the funnel. */
  stepNameSelector?: string;
  children: ReactNode | ((step: FunnelStep) => ReactNode);
}

/** A step whose number tells it apart: with another number the old one ends and a new one starts. */
export function KeyedAnalyticsFunnelStep(props: AnalyticsFunnelStepProps) {
  return <AnalyticsFunnelStep key={props.stepNumber} {...props} />;
}

/** Makes its content one step of a funnel. Inside another step of it, as a form in a wizard, it is part of that. */
export function AnalyticsFunnelStep({ children, ...props }: AnalyticsFunnelStepProps) {
  const outer = useFunnelStep();
  const isPartOfOuter = outer.isInStep && Boolean(outer.funnelInteractionId);
  const own = useOwnStep(props, isPartOfOuter);
  const step = isPartOfOuter ? outer : own;
  return (
    <FunnelStepContext value={step}>
      {typeof children === 'function' ? children(step) : children}
    </FunnelStepContext>
  );
}

function useOwnStep(
  { stepNumber, stepIdentifier, stepErrorContext, ...props }: Omit<AnalyticsFunnelStepProps, 'children'>,
  isPartOfOuter: boolean,
): FunnelStep {
  const { funnelInteractionId, funnelIdentifier, funnelState, funnelNameSelector } = useFunnelInfo();
  const { stepNameSelector = funnelNameSelector } = props;
  const subStepCount = useRef(0);
  const place = {
    funnelInteractionId,
    funnelIdentifier,
    stepIdentifier,
    stepNumber,
    stepNameSelector,
    subStepAllSelector: allSubStepsSelector(),
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever else changes, the step goes on.
  useEffect(() => {
    if (!funnelInteractionId || isPartOfOuter) return;
    const stepName = selectorText(stepNameSelector);
    if (funnelState.current === 'default') {
      funnelEvents.funnelStepStart({
        ...place,
        stepName,
        totalSubSteps: subStepCount.current,
        subStepConfiguration: getSubStepConfiguration(),
      });
    }
    return () => {
      if (funnelState.current === 'cancelled') return;
      funnelEvents.funnelStepComplete({ ...place, stepName, totalSubSteps: subStepCount.current });
    };
  }, [funnelInteractionId, isPartOfOuter, stepIdentifier, stepNumber, stepNameSelector]);

  const { onStepChange, subStepConfiguration } = useStepChangeListener(stepNumber, (configuration) => {
    if (!funnelInteractionId) return;
    funnelEvents.funnelStepChange({
      ...place,
      totalSubSteps: subStepCount.current,
      subStepConfiguration: configuration,
    });
  });

  return {
    stepIdentifier,
    stepNumber,
    stepNameSelector,
    stepErrorContext,
    funnelStepProps: { 'data-analytics-funnel-step': stepNumber },
    subStepCount,
    isInStep: true,
    funnelInteractionId,
    onStepChange,
    subStepConfiguration,
  };
}

/** Keeps the list of the step's sub-steps, and reports it when one comes or goes. */
function useStepChangeListener(
  stepNumber: number,
  report: (configuration: readonly SubStepConfiguration[]) => void,
) {
  const subStepConfiguration = useRef<Record<number, readonly SubStepConfiguration[]>>({});
  const readSubSteps = useEventCallback(() => {
    const configuration = getSubStepConfiguration();
    subStepConfiguration.current[stepNumber] = configuration;
    return configuration;
  });

  // The sub-steps that come with the step itself are no change of it.
  const isSettled = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each step settles by itself.
  useEffect(() => {
    const timer = setTimeout(() => {
      isSettled.current = true;
      readSubSteps();
    }, SETTLING_TIME);
    return () => {
      clearTimeout(timer);
      isSettled.current = false;
    };
  }, [stepNumber]);

  const reportChange = useEventCallback(() => {
    if (isSettled.current) report(readSubSteps());
  });
  const [onStepChange] = useState(() => debounce(reportChange, SETTLING_TIME));

  return { onStepChange, subStepConfiguration };
}
