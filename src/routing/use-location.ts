import { useSyncExternalStore } from 'react';
import { getHistory, type Location } from './hash-history';

/** The program's current address; the component renders again on every navigation. */
export function useLocation(): Location {
  return useSyncExternalStore(getHistory().listen, () => getHistory().location);
}
