import type { ReactNode } from 'react';
import { useLocation } from '#src/routing/use-location';

export const pauseHash = '#pauseApplication';

/** Clears the page while its address ends with `pauseHash`, and starts the program anew after that. */
export function PauseGate({ children }: { children: ReactNode }) {
  return useLocation().hash === pauseHash ? null : children;
}
