import { sendAnalyticsEvent } from './send-analytics-event';

type Selector = string | undefined;

/** Where selectors are looked up. Anything that can't look them up stands for the page's document. */
export type SelectorRoot = Partial<Pick<ParentNode, 'querySelector' | 'querySelectorAll'>>;

/** The text of the first match on one line, without that of links. */
export const extractText = contain('extractText', (selector: Selector, root?: SelectorRoot) => {
  const element = findFirst(selector, root);
  return element ? joinTexts(element).trim() : '';
});

export const extractTextContent = contain(
  'extractTextContent',
  (selector: Selector, root?: SelectorRoot) => findFirst(selector, root)?.textContent ?? '',
);

export const extractNumberOfElements = contain(
  'extractNumberOfElements',
  (selector: Selector, root?: SelectorRoot) => findAll(selector, root).length,
);

/** The sub-step's place among all of them, from 1; 0 when it isn't there. */
export const extractSubStepNumberFromSelector = contain(
  'extractSubStepNumberFromSelector',
  (selector: Selector, allSelector: Selector, root?: SelectorRoot) => {
    const subStep = findFirst(selector, root);
    return subStep ? findAll(allSelector, root).indexOf(subStep) + 1 : 0;
  },
);

function joinTexts(node: Node): string {
  if (node.nodeName === 'A') return '';
  if (node.nodeType === Node.TEXT_NODE) return (node.nodeValue ?? '').replace(/\s+/g, ' ');
  return [...node.childNodes].map(joinTexts).join('');
}

function findAll(selector: Selector, root?: SelectorRoot): Element[] {
  if (!selector) return [];
  return [
    ...(root?.querySelectorAll ? root.querySelectorAll(selector) : document.querySelectorAll(selector)),
  ];
}

function findFirst(selector: Selector, root?: SelectorRoot): Element | undefined {
  return findAll(selector, root)[0];
}

/** What goes wrong while reading the page is reported, and never reaches the component that asked. */
function contain<Arguments extends unknown[], Result>(name: string, extract: (...args: Arguments) => Result) {
  return (...args: Arguments): Result | undefined => {
    try {
      return extract(...args);
    } catch (error) {
      reportFailure(name, error);
      return undefined;
    }
  };
}

function reportFailure(name: string, error: unknown) {
  try {
    sendAnalyticsEvent({
      eventContext: name,
      eventSource: 'vistrelInternal',
      eventDetail: error ? String(error) : '',
    });
  } catch {
    // The host can't take it.
  }
}
