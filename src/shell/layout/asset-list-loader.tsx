/*
 * Loads the current location's assets into the store and publishes the loader's controls for
 * others to page and reload with. The outer component mounts the loader only on asset pages with a
 * root and a current location, so leaving them also withdraws the controls. Each answer replaces
 * the list or extends it, and a high-volume list mounts a helper that works with the same request
 * body.
 */
import { useEffect, useLayoutEffect, useState } from 'react';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { useCurrentLocation, useRootLocation } from '#src/access/use-locations';
import { setAssetListLoader } from '#src/context/use-asset-list-loader';
import { toSitePath } from '#src/model/identifiers';
import { toAssetRecord } from '#src/model/record-converters';
import type { ServiceRequest } from '#src/model/wire-operations';
import { isAssetNavigationPath } from '#src/routing/routes';
import { useLocation } from '#src/routing/use-location';
import { useListLoader } from '#src/service/hooks/use-list-loader';
import { useWorstAssets } from '#src/service/hooks/use-worst-assets';
import { listAssetsRequest } from '#src/service/requests/assets';
import { addToCurrentAssetList, setAssetFilter, setCurrentAssetList } from '#src/store/slices/assets';
import { useAppDispatch, useAppSelector } from '#src/store/store';

/** Keeps the assets of the current location listed while a page shows them. */
export function AssetListLoader() {
  const dispatch = useAppDispatch();
  const { pathname } = useLocation();
  const rootLocation = useRootLocation();
  const locationId = useCurrentLocation()?.Id;
  const isAssetPage = isAssetNavigationPath(pathname);

  // The bare start address doesn't end a search, so a filter outlives a pass through it.
  const isFilterOver = !isAssetPage && pathname !== '/';
  useEffect(() => {
    if (isFilterOver) dispatch(setAssetFilter({ assetFilter: '' }));
  }, [isFilterOver, dispatch]);

  return isAssetPage && rootLocation && locationId && <ListLoader SitePath={toSitePath(locationId)} />;
}

/** Lists all assets of a location, or those that the user searches for. */
function ListLoader({ SitePath }: { SitePath: string }) {
  const dispatch = useAppDispatch();
  const { isFeatureFlagEnabled } = useFeatureFlags();
  const assetFilter = useAppSelector(({ assets }) => assets.assetFilter);
  const DisplayNamePrefix = isFeatureFlagEnabled('assetSearch') && assetFilter ? assetFilter : undefined;

  const body = { SitePath, Recursive: false, DisplayNamePrefix };
  const [hasFailed, setFailed] = useState(false);
  const { listLoader, forceReload: reload } = useListLoader({
    api: listAssetsRequest,
    body,
    defaultIsLoading: true,
    onRequestFinished({ NextToken }, data, isAutoRefresh) {
      // A failed request only sets the flag; the assets listed so far stay.
      setFailed(!data);
      if (!data) return;
      const page = { AssetList: data.AssetList.map(toAssetRecord), hasNextToken: Boolean(data.NextToken) };
      // This token is the request's, not the answer's: without one the first page was asked for
      // and replaces the list, with one the page is appended.
      dispatch(NextToken ? addToCurrentAssetList(page) : setCurrentAssetList({ ...page, isAutoRefresh }));
    },
  });
  // While a new loader's first answer is awaited, the list is as long as the one before has left it.
  const isPartial = useAppSelector(({ assets }) => assets.expectNewPages);
  const { fetchMore, canFetchMore, isLoading, hasMore } = listLoader;
  const isHighVolume = listLoader.isHighVolume || isPartial;
  // Any changed control first withdraws the old set in the cleanup and then publishes the new one,
  // before the browser paints.
  useLayoutEffect(() => {
    setAssetListLoader({ fetchMore, canFetchMore, isLoading, hasMore, isHighVolume, hasFailed, reload });
    return () => setAssetListLoader(undefined);
  }, [fetchMore, canFetchMore, isLoading, hasMore, isHighVolume, hasFailed, reload]);
  // The key mounts the helper anew for another location or search, so no state carries over from
  // the former body.
  return listLoader.isHighVolume && <WorstAssets key={JSON.stringify(body)} body={body} />;
}

/**
 * A component of its own, because a hook can't be called conditionally.
 */
function WorstAssets({ body }: { body: ServiceRequest<'ListAssets'> }) {
  useWorstAssets(body);
  return null;
}
