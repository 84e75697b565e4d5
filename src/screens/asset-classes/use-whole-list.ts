import { useState } from 'react';
import { useListLoader } from '../../service/hooks/use-list-loader';
import { useNextPage } from '../../service/hooks/use-next-page';
import type { RequestHandle } from '../../service/request-handle';

interface Page {
  NextToken?: string;
}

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
  // Until a load has ended, what is stored may be from another day.
  const [displayItems, setDisplayItems] = useState(false);
  const { listLoader } = useListLoader({
    ...options,
    onBeforeInitialRequest(isHighVolume) {
      if (isHighVolume) setDisplayItems(false);
    },
    onRequestFinished: () => setDisplayItems(true),
  });
  useNextPage(listLoader, true);
  return { listLoader, displayItems };
}
