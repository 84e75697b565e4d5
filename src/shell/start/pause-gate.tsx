import type { ReactNode } from 'react';
import { useLocation } from '#src/routing/use-location';

/** Clears the page while its address ends with "#pauseApplication", and starts anew after that. */
export function PauseGate({ children }: { children: ReactNode }) {
  return useLocation().hash === '#pauseApplication' ? null : children;
}
