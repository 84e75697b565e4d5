import { type RefCallback, useEffect, useRef } from 'react';
import { useMergeRefs } from '../hooks/use-refs';

/** A ref for a component's root element, which tools can then recognise by its `__kelvrauiMetadata__`. */
export function useMetadataRootRef(
  name: string,
  version: string,
  analytics?: Readonly<Record<string, unknown>>,
): RefCallback<HTMLElement> {
  const root = useRef<HTMLElement>(null);
  useEffect(() => {
    if (!root.current) return;
    const hasAnalytics = analytics && Object.keys(analytics).length > 0;
    Object.defineProperty(root.current, '__kelvrauiMetadata__', {
      value: Object.freeze(hasAnalytics ? { name, version, analytics } : { name, version }),
      configurable: true,
    });
  });
  return useMergeRefs(root);
}
