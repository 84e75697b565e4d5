import { useFreshList } from '#src/service/hooks/use-fresh-list';
import type { Page } from '#src/service/hooks/use-list-loader';
import { useNextPage } from '#src/service/hooks/use-next-page';
import type { RequestHandle } from '#src/service/request-handle';

interface WholeListOptions<Body, Data> {
  /** A request builder that stores its pages itself. */
  api: (body: Body) => RequestHandle<Data>;
  body: Body;
  refreshInterval?: number;
  isDisabled?: boolean;
  autoRefreshActive?: boolean;
}

/** Loads page after page of a list, without waiting for the user to come to its end. */
export function useWholeList<Body extends Page, Data extends Page>(options: WholeListOptions<Body, Data>) {
  const { isLoaded, ...list } = useFreshList(options);
  useNextPage(list.listLoader, true);
  return { ...list, displayItems: isLoaded };
}
