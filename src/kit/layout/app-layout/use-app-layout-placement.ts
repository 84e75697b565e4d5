import { type RefObject, useCallback, useEffect, useRef, useState } from 'react';
import { getLogicalRect } from '#src/kit/core/dom/logical-geometry';
import { useSizeObserver } from '#src/kit/core/dom/use-size-observer';
import { isSameData } from '#src/shared/is-same-data';

/** The room that the page leaves to the layout, in px from the edges of the viewport. */
export interface AppLayoutPlacement {
  /** The height of the page's header. */
  insetBlockStart: number;
  /** The height of the page's footer. */
  insetBlockEnd: number;
  insetInlineStart: number;
  insetInlineEnd: number;
  inlineSize: number;
}

type RootRef = RefObject<HTMLElement | null>;

export function useAppLayoutPlacement(
  headerSelector: string,
  footerSelector: string,
): [RootRef, AppLayoutPlacement] {
  const root = useRef<HTMLElement>(null);
  const insetBlockStart = useObservedElementHeight(root, headerSelector);
  const insetBlockEnd = useObservedElementHeight(root, footerSelector);
  const [inline, setInline] = useState({
    insetInlineStart: 0,
    insetInlineEnd: 0,
    inlineSize: Number.POSITIVE_INFINITY,
  });

  const measure = useCallback(() => {
    if (!root.current) return;
    const { insetInlineStart, insetInlineEnd: end, inlineSize } = getLogicalRect(root.current);
    // A layout that is hidden for a while comes back as it was.
    if (inlineSize === 0) return;
    const measured = {
      insetInlineStart,
      insetInlineEnd: document.documentElement.clientWidth - end,
      inlineSize,
    };
    setInline((previous) => (isSameData(previous, measured) ? previous : measured));
  }, []);
  useSizeObserver(root, measure);
  // The window can move the layout without changing its size.
  useEffect(() => {
    window.addEventListener('resize', measure);
    return () => window.removeEventListener('resize', measure);
  }, [measure]);

  return [root, { insetBlockStart, insetBlockEnd, ...inline }];
}

function useObservedElementHeight(root: RootRef, selector: string): number {
  const [height, setHeight] = useState(0);
  const findElement = useCallback(
    () => (root.current?.ownerDocument ?? document).querySelector(selector),
    [root, selector],
  );
  useSizeObserver(findElement, ({ borderBoxHeight }) => setHeight(borderBoxHeight));
  return height;
}
