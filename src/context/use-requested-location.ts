import { useEffect, useState } from 'react';
import { ancestorLocationIds } from '../model/location-tree';
import { setCurrentLocationId } from '../store/slices/locations';
import { useAppDispatch, useAppSelector } from '../store/store';

/**
 * Moves the program to the location of something that was opened by its address, unless the current location
 * already holds it. The wish waits until there is a current location.
 */
export function useRequestedLocation(): { setRequestedLocationId: (locationId: string | undefined) => void } {
  const dispatch = useAppDispatch();
  const { locationsById, currentLocationId } = useAppSelector(({ locations }) => locations);
  const [requestedLocationId, setRequestedLocationId] = useState<string>();

  useEffect(() => {
    if (!requestedLocationId || !currentLocationId || !locationsById[currentLocationId]) return;
    const isHeld =
      requestedLocationId === currentLocationId ||
      ancestorLocationIds(requestedLocationId, locationsById).has(currentLocationId);
    if (!isHeld) dispatch(setCurrentLocationId({ locationId: requestedLocationId }));
    setRequestedLocationId(undefined);
  }, [requestedLocationId, currentLocationId, locationsById, dispatch]);

  return { setRequestedLocationId };
}
