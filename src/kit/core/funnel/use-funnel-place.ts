/*
 * Collects the ids, selectors and names of the funnel, step and sub-step around a component, for
 * use in an event.
 */
import { useContext } from 'react';
import { FunnelSubStepContext, useFunnelInfo, useFunnelStep } from '../contexts/funnel';
import { allSubStepsSelector, selectorText } from './funnel-selectors';

/** Returns a function that tells the funnel's events where in it the component stands; nothing outside one. */
export function useFunnelPlace() {
  const { funnelInteractionId, funnelIdentifier } = useFunnelInfo();
  const { stepIdentifier, stepNumber, stepNameSelector } = useFunnelStep();
  const { subStepIdentifier, subStepSelector, subStepNameSelector } = useContext(FunnelSubStepContext);
  // The names are read from the page at the call, not at the render, so a heading that has changed
  // since is reported as it now stands.
  return () =>
    funnelInteractionId && {
      funnelInteractionId,
      funnelIdentifier,
      stepIdentifier,
      stepNumber,
      stepName: selectorText(stepNameSelector),
      stepNameSelector,
      subStepIdentifier,
      subStepSelector,
      subStepName: selectorText(subStepNameSelector),
      subStepNameSelector,
      subStepAllSelector: allSubStepsSelector(),
    };
}
