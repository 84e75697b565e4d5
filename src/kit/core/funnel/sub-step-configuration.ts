/*
 * Reads the list of sub-steps from the page instead of from React, so that names and order are
 * those shown at the time of the call. Nested sub-steps are left out, as `useFunnelSubStep`
 * doesn't give them the attribute.
 */
import type { SubStepConfiguration } from '../contexts/funnel';
import { getRenderedText } from '../dom/page-text';
import { allSubStepsSelector, funnelKeySelector } from './funnel-selectors';

/**
 * Both levels are optional: an element without registered analytics gives an undefined identifier.
 */
type RegisteredElement = HTMLElement & {
  __kelvrauiMetadata__?: { analytics?: { instanceIdentifier?: string } };
};

/** Every sub-step that the page shows, in its order. */
export function getSubStepConfiguration(): SubStepConfiguration[] {
  const subSteps = document.querySelectorAll<RegisteredElement>(allSubStepsSelector());
  return [...subSteps].map((subStep, index) => ({
    name: getRenderedText(subStep.querySelector<HTMLElement>(funnelKeySelector('substep-name'))),
    number: index + 1,
    subStepIdentifier: subStep.__kelvrauiMetadata__?.analytics?.instanceIdentifier,
  }));
}
