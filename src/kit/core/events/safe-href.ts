import { type RefObject, useLayoutEffect } from 'react';
import { devWarnOnce } from '../registration/dev-warnings';

const blocked = 'A javascript: URL was blocked as a security precaution.';

/** Keeps a component with a script address from rendering. Scripts that do nothing are let through. */
export function assertSafeHref(componentName: string, href: string | undefined) {
  if (!href || isHarmlessScript(href) || getScheme(href) !== 'javascript:') return;
  devWarnOnce(componentName, `${blocked} The address was "${href}".`);
  throw new Error(blocked);
}

/**
 * The address to render on an anchor. React replaces every script address by one that throws, the harmless
 * ones too, so these are put on the element by hand.
 */
export function useAnchorHref(anchor: RefObject<Element | null>, href: string | undefined) {
  const isHarmless = href !== undefined && isHarmlessScript(href);
  useLayoutEffect(() => {
    if (isHarmless) anchor.current?.setAttribute('href', href);
  }, [anchor, isHarmless, href]);
  return isHarmless ? '#' : href;
}

function isHarmlessScript(href: string): boolean {
  return ['javascript:void(0)', 'javascript:void(0);', 'javascript:;'].includes(href.toLowerCase());
}

function getScheme(href: string): string | undefined {
  try {
    return new URL(href).protocol;
  } catch {
    return undefined;
  }
}
