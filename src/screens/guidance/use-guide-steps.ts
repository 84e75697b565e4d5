/*
 * Turns each step of the guide into an address to go to and a state to store. The stored state is
 * what `useNextStepOffers` later compares with a success message to tell whether it belongs to the
 * step.
 */
import { useMemo } from 'react';
import { useCurrentLocation } from '#src/access/use-locations';
import { getHistory } from '#src/routing/hash-history';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { replaceHash } from '#src/routing/path-segments';
import { routes } from '#src/routing/routes';
import { type GettingStartedState, setGettingStartedState } from '#src/store/slices/user-settings';
import { useAppDispatch } from '#src/store/store';

/** What the user can be sent to do. Each leads to its dialog or page, and notes that it is under way. */
export function useGuideSteps() {
  const dispatch = useAppDispatch();
  const LocationId = useCurrentLocation()?.Id;
  return useMemo(() => {
    // The guide's dialog is drawn only in the state SHOW, so storing another state here also
    // closes it.
    function begin(state: GettingStartedState, address: string) {
      getHistory().push(address);
      dispatch(setGettingStartedState(state));
    }
    return {
      addGateway: () => begin('EXECUTE_STEP1', modalDefinitions.addGateway.path({ LocationId })),
      addAsset: () => begin('EXECUTE_STEP2', modalDefinitions.addAsset.path({ LocationId })),
      chooseAsset: () => begin('EXECUTE_STEP3', routes.assetList.url({ LocationId })),
      // For the asset `pump` this leads to `/assets/pump` with the hash `#addPosition`. Its own
      // state keeps the hint to select an asset away, as the asset is already known.
      addPosition: (AssetId: string) =>
        begin(
          'ADD_SENSOR_CLICKED',
          replaceHash(
            routes.assetDetails.url({ AssetId }),
            modalDefinitions.addPositionPairSensor_addPositionStep.id,
          ),
        ),
    };
  }, [LocationId, dispatch]);
}
