/*
 * Builds the attribute and the selectors by which funnel code finds names, sub-steps and values on
 * the page, so that what marks an element and what looks for it agree. `selectorText` turns such a
 * selector into the text shown.
 */
import { getRenderedText } from '../dom/page-text';

/** What the text of a marked element names. */
type FunnelKey = 'funnel-name' | 'step-name' | 'substep-name';

export function funnelKeyAttribute(key: FunnelKey) {
  return { 'data-analytics-funnel-key': key };
}

export function funnelKeySelector(key: FunnelKey): string {
  return `[data-analytics-funnel-key="${key}"]`;
}

export function allSubStepsSelector(): string {
  return '[data-analytics-funnel-substep]';
}

export function subStepSelector(subStepId: string): string {
  return `[data-analytics-funnel-substep="${subStepId}"]`;
}

export function funnelValueSelector(value: string): string {
  return `[data-analytics-funnel-value="${value}"]`;
}

/**
 * The attribute form also takes ids that `#` would need escaped, such as one that starts with a
 * digit.
 */
export function idSelector(id: string | undefined): string | undefined {
  return id ? `[id="${id}"]` : undefined;
}

/** The rendered text of the first element found on the page. */
export function selectorText(selector: string | undefined): string | undefined {
  // A missing selector gives `undefined`, just like one that finds nothing.
  const element = selector ? document.querySelector<HTMLElement>(selector) : null;
  return element ? getRenderedText(element) : undefined;
}
