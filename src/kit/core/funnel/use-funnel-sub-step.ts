import { type FocusEvent, useContext } from 'react';
import { funnelEvents } from '../analytics/funnel-events';
import { type FunnelSubStep, FunnelSubStepContext, useFunnelInfo, useFunnelStep } from '../contexts/funnel';
import { belongsToTree } from '../dom/nodes';
import { allSubStepsSelector, selectorText } from './funnel-selectors';

/** Spread on a sub-step's root element. Empty outside a funnel. */
interface FunnelSubStepProps {
  'data-analytics-funnel-substep'?: string;
  onFocus?(event: FocusEvent): void;
  onBlur?(event: FocusEvent): void;
}

/** The sub-step around a component, and what makes an element report when the user enters and leaves it. */
export function useFunnelSubStep(): FunnelSubStep & { funnelSubStepProps: FunnelSubStepProps } {
  const subStep = useContext(FunnelSubStepContext);
  const { funnelInteractionId, funnelState, latestFocusCleanupFunction } = useFunnelInfo();
  const { stepNumber, stepNameSelector, subStepConfiguration } = useFunnelStep();
  if (subStep.isNestedSubStep || !funnelInteractionId) return { ...subStep, funnelSubStepProps: {} };

  const { subStepId, subStepSelector, subStepNameSelector, subStepRef } = subStep;
  const { mousePressed, isFocusedSubStep, focusCleanupFunction } = subStep;

  function enter() {
    isFocusedSubStep.current = true;
    latestFocusCleanupFunction.current?.();

    const subStepName = selectorText(subStepNameSelector);
    const stepName = selectorText(stepNameSelector);
    const describe = () => ({
      funnelInteractionId,
      subStepSelector,
      subStepNameSelector,
      subStepName,
      subStepNumber: subStepConfiguration.current[stepNumber]?.find(({ name }) => name === subStepName)
        ?.number,
      stepNumber,
      stepName,
      stepNameSelector,
      subStepAllSelector: allSubStepsSelector(),
    });
    funnelEvents.funnelSubStepStart(describe());

    let hasLeft = false;
    function leave() {
      if (hasLeft) return;
      hasLeft = true;
      if (funnelState.current !== 'cancelled') funnelEvents.funnelSubStepComplete(describe());
    }
    focusCleanupFunction.current = leave;
    latestFocusCleanupFunction.current = leave;
  }

  return {
    ...subStep,
    funnelSubStepProps: {
      'data-analytics-funnel-substep': subStepId,
      onFocus({ target }) {
        // The focus may only pass through, as when a dialog gives it back.
        setTimeout(() => {
          if (document.activeElement === target && !isFocusedSubStep.current) enter();
        }, 1);
      },
      onBlur({ relatedTarget }) {
        // With the mouse it is decided when the button is released.
        if (mousePressed.current || belongsToTree(subStepRef.current, relatedTarget)) return;
        isFocusedSubStep.current = false;
        if (funnelState.current !== 'cancelled') focusCleanupFunction.current?.();
      },
    },
  };
}
