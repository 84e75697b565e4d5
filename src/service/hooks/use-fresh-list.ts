import { useState } from 'react';
import { type ListLoaderOptions, type Page, useListLoader } from './use-list-loader';

/**
 * The loader of a page whose rows stay in the store when it is left. They are to be shown only while `isLoaded`,
 * so that what an earlier visit has left doesn't pass for new.
 */
export function useFreshList<Body extends Page, Data extends Page>(
  options: Omit<ListLoaderOptions<Body, Data>, 'defaultIsLoading' | 'onBeforeInitialRequest'>,
) {
  const [lastLoad, setLastLoad] = useState<'succeeded' | 'failed'>();
  const { listLoader, forceReload } = useListLoader({
    ...options,
    defaultIsLoading: true,
    onBeforeInitialRequest(isHighVolume) {
      // The reload takes the further pages away, so the list begins anew.
      if (isHighVolume) setLastLoad(undefined);
    },
    onRequestFinished(body, data, isAutoRefresh) {
      setLastLoad(data ? 'succeeded' : 'failed');
      options.onRequestFinished?.(body, data, isAutoRefresh);
    },
  });
  return { listLoader, isLoaded: Boolean(lastLoad), hasFailed: lastLoad === 'failed', reload: forceReload };
}
