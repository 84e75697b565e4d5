import { createContext, useContext, useSyncExternalStore } from 'react';
import { getHistory, type Location } from './hash-history';

/** A page that stays on screen until the next one has arrived goes on seeing its own address. */
export const HeldLocation = createContext<Location | undefined>(undefined);

/** The program's current address; the component renders again on every navigation. */
export function useLocation(): Location {
  const held = useContext(HeldLocation);
  return useSyncExternalStore(getHistory().listen, () => held ?? getHistory().location);
}
