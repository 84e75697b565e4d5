/*
 * Measures the region around the stack in a layout effect, so that the first guess is corrected
 * before the browser paints. Window resizes measure again, throttled to 100 ms.
 */
import { type RefObject, useLayoutEffect, useState } from 'react';
import { findAncestor, isHtmlElement } from '#src/kit/core/dom/nodes';
import { throttle } from '#src/kit/core/events/throttle';

/** Whether the stack ends above the bottom of the window. A collapsed one counts as if it did. */
export function useFloating(root: RefObject<HTMLElement | null>, isExpanded: boolean): boolean {
  const [isFloating, setFloating] = useState(true);

  useLayoutEffect(() => {
    function check() {
      const region = root.current && (findAncestor(root.current, isRegion) ?? root.current);
      const bottom = isHtmlElement(region) ? Math.ceil(region.getBoundingClientRect().bottom) : 0;
      // In a window 800 px high, an expanded region that ends at 799.2 is rounded up to 800 and
      // doesn't float.
      setFloating(!isExpanded || bottom < window.innerHeight);
    }
    check();
    const checkSometimes = throttle(check, 100);
    window.addEventListener('resize', checkSometimes);
    return () => {
      window.removeEventListener('resize', checkSometimes);
      // A check still waiting would otherwise run with the old `isExpanded`.
      checkSometimes.cancel();
    };
  }, [root, isExpanded]);

  return isFloating;
}

function isRegion(node: Node): boolean {
  return isHtmlElement(node) && node.matches('[role="region"], section[aria-label]');
}
