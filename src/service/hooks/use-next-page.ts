import { useEffect } from 'react';
import type { ListLoader } from './use-list-loader';

/** Fetches page after page for as long as more is needed. Returns whether another one is about to be asked for. */
export function useNextPage(listLoader: ListLoader | undefined, isNeeded: boolean): boolean {
  const isDue = isNeeded && Boolean(listLoader?.canFetchMore);
  useEffect(() => {
    if (isDue) listLoader?.fetchMore();
  }, [isDue, listLoader]);
  return isDue;
}
