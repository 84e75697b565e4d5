import { useEffect, useLayoutEffect, useRef } from 'react';
import { getHistory } from '#src/routing/hash-history';
import { useLocation } from '#src/routing/use-location';
import { dropCurrentAssetList } from '#src/store/slices/assets';
import { setCurrentLocationId } from '#src/store/slices/locations';
import { useAppDispatch, useAppSelector } from '#src/store/store';
import { chooseLocation } from './choose-location';
import { findCommissioningLocation, findListOfLocation, readNamedPlace } from './named-place';
import { useCurrentVirtualAsset } from './use-current-virtual-asset';
import { useNamedRecordLoading } from './use-named-record-loading';

interface PlaceKeeperProps {
  /** The locations are the service's, not only those saved by the last run: a link may name a newer one. */
  areLocationsListed?: boolean;
}

/** Owns the location, asset and position on screen: the address wins, and the store follows. */
export function PlaceKeeper({ areLocationsListed = false }: PlaceKeeperProps) {
  const dispatch = useAppDispatch();
  const address = useLocation();
  const named = readNamedPlace(address);
  const onScreen = useCurrentVirtualAsset();
  useNamedRecordLoading(named, onScreen);

  const locations = useAppSelector((state) => state.locations);
  const { currentLocationId } = locations;
  // A saved or listed copy may be from before the asset was moved.
  const assetLocationId = onScreen.isAssetLoading ? undefined : onScreen.asset?.ParentId;
  const locationId = chooseLocation(locations, named.LocationId, assetLocationId);
  useLayoutEffect(() => {
    if (locationId && locationId !== currentLocationId) dispatch(setCurrentLocationId({ locationId }));
  }, [locationId, currentLocationId, dispatch]);

  const listedLocationId = useRef(currentLocationId);
  useLayoutEffect(() => {
    if (listedLocationId.current !== currentLocationId) dispatch(dropCurrentAssetList());
    listedLocationId.current = currentLocationId;
  }, [currentLocationId, dispatch]);

  const isNamedOneGone =
    areLocationsListed && named.LocationId && locationId && named.LocationId !== locationId;
  // A link may lead to a gateway's commissioning where nothing can be added: only one that has begun goes on.
  const begunAt = useRef<string>(undefined);
  useEffect(() => {
    const commissioningId = findCommissioningLocation(address);
    if (named.LocationId === locationId) begunAt.current = commissioningId;
    const list = isNamedOneGone && findListOfLocation(address.pathname);
    if (list && (!commissioningId || commissioningId !== begunAt.current))
      getHistory().replace(list.url({ LocationId: locationId }));
  }, [isNamedOneGone, address, named.LocationId, locationId]);

  return null;
}
