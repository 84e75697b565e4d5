import { clsx } from 'clsx';
import { type RefObject, useEffect, useLayoutEffect, useState } from 'react';
import { findAncestor } from '../dom/nodes';
import { createSharedListenerHook } from '../hooks/shared-listeners';
import { CONTEXT_CLASS_PATTERN, contextClassName } from './visual-context';
import { isVisualRefresh } from './visual-refresh';

const darkClasses = 'kelvraui-corvexa-dark-mode kelvraui-dark-mode';
const compactClasses = 'kelvraui-corvexa-compact-mode kelvraui-compact-mode';

type ElementRef = RefObject<HTMLElement | null>;

/** Whether nothing may move: asked for by the system or by a class around the element. */
export function prefersNoMotion(element: HTMLElement): boolean {
  if (element.closest('.kelvraui-motion-disabled')) return true;
  return window.matchMedia?.('(prefers-reduced-motion: reduce)').matches ?? false;
}

export function useColorMode(element: ElementRef): 'light' | 'dark' {
  return useElementAnswer(element, 'light', (found) => (isInside(found, darkClasses) ? 'dark' : 'light'));
}

export function useDensity(element: ElementRef): 'comfortable' | 'compact' {
  return useElementAnswer(element, 'comfortable', (found) =>
    isInside(found, compactClasses) ? 'compact' : 'comfortable',
  );
}

export function useNoMotion(element: ElementRef): boolean {
  return useElementAnswer(element, false, prefersNoMotion);
}

/** The classes that content shown elsewhere on the page needs, so as to look like the place of the element. */
export function useInheritedModeClasses(element: ElementRef): string {
  const colorMode = useColorMode(element);
  const density = useDensity(element);
  const [contextName, setContextName] = useState('');
  useLayoutEffect(() => {
    setContextName(element.current ? findContextName(element.current) : '');
  }, [element]);
  return clsx(
    colorMode === 'dark' && darkClasses,
    density === 'compact' && compactClasses,
    isVisualRefresh() && 'kelvraui-visual-refresh',
    contextName && contextClassName(contextName),
  );
}

function findContextName(element: HTMLElement): string {
  const region = findAncestor(element, ({ className }) => CONTEXT_CLASS_PATTERN.test(className));
  return region?.className.match(CONTEXT_CLASS_PATTERN)?.[1] ?? '';
}

function isInside(element: HTMLElement, classes: string): boolean {
  return element.closest(`.${classes.replace(' ', ',.')}`) !== null;
}

/** One observer of the whole page serves all components. Classes are all that the answers depend on. */
const useClassChanges = createSharedListenerHook<void>((notify) => {
  const observer = new MutationObserver(() => notify());
  observer.observe(document.body, { attributes: true, attributeFilter: ['class'], subtree: true });
  return () => observer.disconnect();
});

function useElementAnswer<Answer>(
  element: ElementRef,
  first: Answer,
  answer: (element: HTMLElement) => Answer,
): Answer {
  const [value, setValue] = useState(first);
  const update = () => setValue(element.current ? answer(element.current) : first);
  // biome-ignore lint/correctness/useExhaustiveDependencies: later answers follow changes of the page.
  useEffect(update, []);
  useClassChanges(update);
  return value;
}
