import { useLayoutEffect, useRef } from 'react';
import { isIos } from '#src/platform/phone-shell';
import { useVisibilityState } from '#src/shared/use-visibility-state';

const systemTextStyle = '-apple-system-body';

/**
 * Follows the text size that the user has chosen for the whole phone: all lengths of the program's styles take
 * one tenth of it for 1rem. iOS tells that size only through the font of an element.
 */
export function IosFontScaling() {
  const pageVisibility = useVisibilityState();
  const probe = useRef<HTMLSpanElement>(null);
  useLayoutEffect(() => {
    // The size can only have changed while another app was on screen.
    if (pageVisibility !== 'visible' || !probe.current) return;
    const { fontSize } = getComputedStyle(probe.current);
    document.documentElement.style.fontSize = `calc(${fontSize} * 0.625)`;
  }, [pageVisibility]);

  // Anywhere else the probe would measure what it has set itself, and shrink the text each time.
  const isSupported = isIos() && CSS.supports('font', systemTextStyle);
  return isSupported && <span ref={probe} style={{ font: systemTextStyle }} />;
}
