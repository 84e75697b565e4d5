import { createSharedStateHook } from '../hooks/shared-listeners';
import { MOBILE_MAX_WIDTH, matchBreakpoint } from './breakpoints';

export function isMobileViewport(): boolean {
  if (typeof window === 'undefined') return false;
  // A media query measures the page as the style sheets do, whatever a zoomed phone reports as its width.
  if (window.matchMedia) return window.matchMedia(`(max-width: ${MOBILE_MAX_WIDTH}px)`).matches;
  return matchBreakpoint(window.innerWidth, ['xs']) !== 'xs';
}

export const useMobileViewport = createSharedStateHook({
  initialState: isMobileViewport,
  factory: (setMobile) => {
    const update = () => setMobile(isMobileViewport());
    window.addEventListener('resize', update);
    return () => window.removeEventListener('resize', update);
  },
});
