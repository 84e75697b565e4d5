import { useEffect, useState } from 'react';

/**
 * Makes an element a tab stop while it has something to scroll: not every browser does so by itself, and without
 * the focus the arrow keys can't reach what is hidden.
 */
export function useScrollTabStop(mayScroll: boolean) {
  const [element, ref] = useState<HTMLElement | null>(null);
  const [scrolls, setScrolls] = useState(false);
  // After every render, as the content may be another.
  useEffect(() => {
    if (!element) return;
    const observer = new ResizeObserver(() =>
      setScrolls(element.scrollHeight > element.clientHeight || element.scrollWidth > element.clientWidth),
    );
    for (const observed of [element, ...element.children]) observer.observe(observed);
    return () => observer.disconnect();
  });
  return mayScroll ? { ref, tabIndex: scrolls ? 0 : undefined } : undefined;
}
