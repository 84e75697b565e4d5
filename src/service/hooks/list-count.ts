import type { ListLoader } from './use-list-loader';

/** How many there are, with a "+" while the service has more. */
export function listCount(count: number | string, listLoader?: ListLoader): string {
  const hasMore = listLoader?.canFetchMore || (listLoader?.isLoading && listLoader.isHighVolume);
  return `${count}${hasMore ? '+' : ''}`;
}
