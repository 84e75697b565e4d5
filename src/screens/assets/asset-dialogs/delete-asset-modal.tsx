/*
 * Confirms and carries out the deletion of one asset. On opening, the dialog fetches the asset's
 * positions and sensors into the store, and then reads both back from there through selectors. The
 * delete button stays disabled until that fetch has succeeded and the stored position list is
 * empty, so DeleteSensorsButton, which gets the same lists, comes first. Once the asset is
 * deleted, the user is taken to the asset list of the current location.
 */
import { useEffect, useLayoutEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { shallowEqual } from 'react-redux';
import { useWriteDisabled } from '#src/access/use-access-right';
import { useCurrentLocation } from '#src/access/use-locations';
import { readNamedPlace } from '#src/context/place/named-place';
import { toAssetId } from '#src/model/identifiers';
import { pathsOfId } from '#src/model/record-converters';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';
import { useLeavePage } from '#src/routing/use-leave-page';
import { ignoreFailure } from '#src/service/ignore-failure';
import { deleteAssetRequest, listPositionsRequest } from '#src/service/requests/assets';
import { listSensorsRequest } from '#src/service/requests/sensors';
import { selectPositionSensors } from '#src/store/selectors';
import { deleteAsset } from '#src/store/slices/assets';
import { setSensors } from '#src/store/slices/sensors';
import { useAppDispatch, useAppSelector } from '#src/store/store';
import { AppModal } from '#src/widgets/dialogs/app-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';
import { withSubject } from '#src/widgets/dialogs/with-subject';
import { DeleteSensorsButton } from '../../positions/position-dialogs/delete-sensors-button';

export const DeleteAssetModal = withSubject('asset', Dialog);

/**
 * One shared array, because a fresh [] from the selector would be a new reference on each run and
 * would cause needless renders.
 */
const noPositions: PositionRecord[] = [];

/** An asset goes in two moves: first its sensors and positions, then itself. */
function Dialog({ asset, onDismiss }: { asset: AssetRecord; onDismiss: () => void }) {
  const { t } = useTranslation();
  const isWriteDisabled = useWriteDisabled('ASSET');
  const LocationId = useCurrentLocation()?.Id;
  const leavePage = useLeavePage();
  const isLoaded = useLoadedContents(asset.Id);
  useAssetPage(asset.Id);
  const positions = useAppSelector(({ assets }) => assets.positionLists[asset.Id] ?? noPositions);
  // flatMap builds a new array on each run, so the elements are compared instead of the reference.
  // Without shallowEqual, each store change would render the dialog again.
  const sensors = useAppSelector(
    (state) => positions.flatMap(({ Id }) => selectPositionSensors(state, Id)),
    shallowEqual,
  );
  // Once true, this keeps the body text on its sensor wording even after the sensors list has
  // become empty.
  const [hadSensor, setHadSensor] = useState(false);
  const name = asset.DisplayName;

  const { loading, onConfirm } = useConfirmRequest({
    request: deleteAssetRequest(pathsOfId(asset.Id)),
    action: deleteAsset({ asset }),
    successPhrase: 'asset.removed',
    successArgs: { name },
    onSuccess: () => leavePage(routes.assetList.url({ LocationId })),
    onDismiss,
  });

  return (
    <AppModal
      header={t('common.delete_modal_header', { name })}
      cancelText={t('common.cancel')}
      confirmText={t('common.delete')}
      confirmDisabled={!isLoaded || positions.length > 0 || isWriteDisabled}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    >
      {t(
        sensors.length > 0 || hadSensor ? 'asset.delete_modal_body_with_sensor' : 'asset.delete_modal_body',
        { name },
      )}
      <DeleteSensorsButton
        asset={asset}
        sensors={sensors}
        positions={positions}
        setHadSensor={setHadSensor}
        hideButton={!isLoaded}
      />
    </AppModal>
  );
}

/** Leaves a position's page for the asset's: it would go with the position, and take the dialog along too early. */
function useAssetPage(AssetId: string) {
  // A layout effect runs before the browser paints and before the ordinary effects of the same
  // commit, so the address is changed ahead of the loading below.
  useLayoutEffect(() => {
    const address = getHistory().location;
    if (!readNamedPlace(address).PositionId) return;
    // Replacing the history entry means that Back doesn't return to the position's page. The hash
    // is carried over unchanged.
    getHistory().replace(routes.assetDetails.url({ AssetId }) + address.hash);
  }, [AssetId]);
}

/** Brings the asset's positions and their sensors into the store. Stays false after a failure. */
function useLoadedContents(assetId: string): boolean {
  const dispatch = useAppDispatch();
  // The Id is kept instead of a flag: if the asset changes from A to B, 'A' === 'B' is false at
  // once, with no reset needed.
  const [loadedId, setLoadedId] = useState<string>();
  useEffect(() => {
    // Both handles are made outside load, so that the cleanup can cancel them whichever one is
    // running.
    const positions = listPositionsRequest(pathsOfId(assetId));
    const sensors = listSensorsRequest({ ...pathsOfId(assetId), Recursive: true });
    async function load() {
      const { data } = await positions.doRequest();
      // Without positions the sensor request is skipped. Otherwise each sensor is reduced to the
      // Id of its position: with positions P1 and P2 and sensors on P1 alone, named holds just P1,
      // and P2 gets an empty list below.
      const named = data.AssetList.length > 0 ? (await sensors.doRequest()).data.Sensors.map(toAssetId) : [];
      // The answer doesn't name positions without a sensor: one that is still stored there could never be deleted.
      for (const PositionId of data.AssetList.map(toAssetId)) {
        if (!named.includes(PositionId)) dispatch(setSensors({ PositionId, sensors: [] }));
      }
      // This comes last: a failure in either request skips it, and the delete button stays
      // disabled.
      setLoadedId(assetId);
    }
    load().catch(ignoreFailure);
    return () => {
      positions.cancel();
      sensors.cancel();
    };
  }, [assetId, dispatch]);
  return loadedId === assetId;
}
