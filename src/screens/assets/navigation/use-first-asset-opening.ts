import { useEffect } from 'react';
import { useStore } from 'react-redux';
import { getHistory } from '#src/routing/hash-history';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { routes } from '#src/routing/routes';
import { useLocation } from '#src/routing/use-location';
import type { RootState } from '#src/store/root-reducer';
import { useAppSelector } from '#src/store/store';

/** At a desk the bare list leads on to its first asset, leaving no step for the Back button to be caught in. */
export function useFirstAssetOpening() {
  const store = useStore<RootState>();
  const { pathname, search, hash } = useLocation();
  const locationId = useAppSelector(({ locations }) => locations.currentLocationId);
  const AssetId = useAppSelector(({ assets }) => assets.currentAssetList[0]?.Id);

  const isInPlace = (routes.assetList.parsePath(search).LocationId ?? locationId) === locationId;
  // Leaving the list would close the dialog that adds an asset.
  const isAdding = hash === `#${modalDefinitions.addAsset.id}`;
  const isDue = routes.assetList.match(pathname) && isInPlace && !isAdding;
  useEffect(() => {
    // Right after a change of location this render still saw the list of the one before.
    const isStillFirst = store.getState().assets.currentAssetList[0]?.Id === AssetId;
    if (isDue && AssetId && isStillFirst) getHistory().replace(routes.assetDetails.url({ AssetId }));
  }, [isDue, AssetId, store]);
}
