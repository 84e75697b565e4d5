import { useEffect, useLayoutEffect, useState } from 'react';
import { useStore } from 'react-redux';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { useCurrentLocation, useRootLocation } from '#src/access/use-locations';
import { setAssetListLoader } from '#src/context/use-asset-list-loader';
import { defaultRefreshInterval } from '#src/model/app-config';
import { toSitePath } from '#src/model/identifiers';
import { toAssetRecord } from '#src/model/record-converters';
import type { AssetRecord } from '#src/model/records';
import type { ServiceRequest } from '#src/model/wire-operations';
import { isAssetNavigationPath } from '#src/routing/routes';
import { useLocation } from '#src/routing/use-location';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { useListLoader } from '#src/service/hooks/use-list-loader';
import { useRequest } from '#src/service/hooks/use-request';
import {
  findUnlistedIll,
  listAssetsRequest,
  listWorstAssetsRequest,
  reviewAssetRequest,
} from '#src/service/requests/assets';
import { isRecordMissing } from '#src/service/service-errors';
import type { RootState } from '#src/store/root-reducer';
import {
  addToCurrentAssetList,
  deleteAsset,
  setAssetFilter,
  setCurrentAssetList,
} from '#src/store/slices/assets';
import { useAppDispatch, useAppSelector } from '#src/store/store';

/** Keeps the assets of the current location listed while a page shows them. */
export function AssetListLoader() {
  const dispatch = useAppDispatch();
  const { pathname } = useLocation();
  const rootLocation = useRootLocation();
  const locationId = useCurrentLocation()?.Id;
  const isAssetPage = isAssetNavigationPath(pathname);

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
      setFailed(!data);
      if (!data) return;
      const page = { AssetList: data.AssetList.map(toAssetRecord), hasNextToken: Boolean(data.NextToken) };
      dispatch(NextToken ? addToCurrentAssetList(page) : setCurrentAssetList({ ...page, isAutoRefresh }));
    },
  });
  // While a new loader's first answer is awaited, the list is as long as the one before has left it.
  const isPartial = useAppSelector(({ assets }) => assets.expectNewPages);
  const { fetchMore, canFetchMore, isLoading, hasMore } = listLoader;
  const isHighVolume = listLoader.isHighVolume || isPartial;
  useLayoutEffect(() => {
    setAssetListLoader({ fetchMore, canFetchMore, isLoading, hasMore, isHighVolume, hasFailed, reload });
    return () => setAssetListLoader(undefined);
  }, [fetchMore, canFetchMore, isLoading, hasMore, isHighVolume, hasFailed, reload]);
  return listLoader.isHighVolume && <WorstAssets key={JSON.stringify(body)} body={body} />;
}

/** A long list is reloaded seldom. Its alarms and its recoveries are read as often as those of a short one. */
function WorstAssets({ body }: { body: ServiceRequest<'ListAssets'> }) {
  const store = useStore<RootState>();
  const { doRequest, cancel, status } = useRequest(listWorstAssetsRequest);
  const review = (asset: AssetRecord) =>
    reviewAssetRequest(asset)
      .doRequest()
      .catch((error: unknown) => {
        if (!isRecordMissing(error)) throw error;
        store.dispatch(deleteAsset({ asset }));
      });
  useAutoRefresh(
    async (isImmediate) => {
      // Whatever calls at once reloads the list itself.
      if (isImmediate) cancel();
      // Many pages may take longer than the interval: begun anew each time, they would never be read to the end.
      if (isImmediate || status === 'LOADING') return;
      const readList = () => store.getState().assets.currentAssetList;
      const worst = await doRequest({ ...body, shown: readList() });
      await Promise.all(findUnlistedIll(readList(), worst).map(review));
    },
    { interval: defaultRefreshInterval },
  );
  return null;
}
