import { createSharedStateHook } from '../hooks/shared-listeners';
import { MOBILE_MAX_WIDTH, matchBreakpoint } from './breakpoints';

/** Measures the page as the style sheets do, whatever a zoomed phone reports as its width. */
const phoneQuery = globalThis.matchMedia?.(`(max-width: ${MOBILE_MAX_WIDTH}px)`);

export function isMobileViewport(): boolean {
  if (typeof window === 'undefined') return false;
  if (phoneQuery) return phoneQuery.matches;
  return matchBreakpoint(window.innerWidth, ['xs']) !== 'xs';
}

export const useMobileViewport = createSharedStateHook({
  initialState: isMobileViewport,
  factory: (setMobile) => {
    const update = () => setMobile(isMobileViewport());
    // The page may have changed its width while nobody listened.
    update();
    window.addEventListener('resize', update);
    return () => window.removeEventListener('resize', update);
  },
});
