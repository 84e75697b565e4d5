import { type DependencyList, type RefObject, useEffect } from 'react';
import { useInModal } from '../contexts/in-modal';
import { useInstanceId } from './use-ids';
import { useUpdateEffect } from './use-update-effect';

/**
 * Sets a performance mark when the element was first shown, and one whenever the dependencies changed. The
 * returned attributes let the mark's reader find the element.
 */
export function useRenderMarks(
  name: string,
  isEnabled: boolean,
  element: RefObject<HTMLElement | null>,
  getDetails: () => object,
  dependencies: DependencyList,
) {
  const instanceIdentifier = useInstanceId();
  const { isInModal } = useInModal();
  const mark = (event: 'Rendered' | 'Updated') => {
    if (!isEnabled || isInModal || !isVisible(element.current)) return;
    performance.mark(name + event, { detail: { source: 'kelvraui', instanceIdentifier, ...getDetails() } });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, after the first render.
  useEffect(() => mark('Rendered'), []);
  useUpdateEffect(() => mark('Updated'), dependencies);
  return { 'data-analytics-performance-mark': instanceIdentifier };
}

function isVisible(element: HTMLElement | null): boolean {
  if (!element || element.offsetWidth === 0 || element.offsetHeight === 0) return false;
  return getComputedStyle(element).visibility !== 'hidden';
}
