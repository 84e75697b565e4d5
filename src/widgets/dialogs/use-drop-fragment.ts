import { useEffect } from 'react';
import { getHistory } from '#src/routing/hash-history';

/**
 * Takes a dialog out of the address once it has nothing to be about, as after a reload or a deletion. Left
 * there, it would spring open for the next row that is selected.
 */
export function useDropFragment(isStale: boolean) {
  useEffect(() => {
    if (isStale) dropFragment();
  }, [isStale]);
}

/** For a dialog that may go without having been closed: it would spring open once its reason is back. */
export function useDropFragmentAtEnd() {
  useEffect(() => {
    const { hash } = getHistory().location;
    return () => {
      if (hash && getHistory().location.hash === hash) dropFragment();
    };
  }, []);
}

/** For a dialog that works as soon as it opens, or is there only once: Back must not lead to it when it is over. */
export function dropFragment() {
  const { pathname, search } = getHistory().location;
  getHistory().replace(pathname + search);
}
