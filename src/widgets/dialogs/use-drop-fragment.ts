import { useEffect } from 'react';
import { getHistory } from '#src/routing/hash-history';

/**
 * Takes a dialog out of the address once it has nothing to be about, as after a reload or a deletion. Left
 * there, it would spring open for the next row that is selected.
 */
export function useDropFragment(isStale: boolean) {
  useEffect(() => {
    const { pathname, search } = getHistory().location;
    if (isStale) getHistory().replace(pathname + search);
  }, [isStale]);
}
