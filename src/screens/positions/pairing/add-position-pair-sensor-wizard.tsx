/*
 * Shows either the dialog that adds a position or the one that pairs a sensor, as `initialStep`
 * says. Once a position is created, `goOnWith` hands its photos to the shared upload and, on a
 * phone, pushes an address that names the pairing step. The steps thus share no component state,
 * and the upload goes on without this dialog.
 */
import { useTranslation } from 'react-i18next';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { cameraOptions } from '#src/model/app-config';
import { pathsOfId } from '#src/model/record-converters';
import type { AssetRecord, PositionRecord } from '#src/model/records';
import { isPhoneShell } from '#src/platform/phone-shell';
import { getHistory } from '#src/routing/hash-history';
import { type AddPositionPairSensorProps, modalDefinitions } from '#src/routing/modal-definitions';
import { replaceHash } from '#src/routing/path-segments';
import { routes } from '#src/routing/routes';
import { onDemand } from '#src/shared/on-demand';
import { useIsMounted } from '#src/shared/use-is-mounted';
import { showSuccess } from '#src/store/flash-messages';
import { DialogOnDemand } from '#src/widgets/dialogs/dialog-on-demand';
import { dropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { setUploadImageData } from '../images/pending-upload';
import { useCamera } from '../images/use-camera';
import { AddPositionModal, AddPositionModalSimple } from '../position-dialogs/add-position-modal';

/** Positions are added at desks too, where nobody needs the code for NFC. */
const pairSensorModal = onDemand(
  async () => (await import('#src/commissioning/sensor/pairing/pair-sensor-modal')).PairSensorModal,
);

/** One step of adding a position and pairing its sensor. On a phone the first leads to the second. */
export function AddPositionPairSensorWizard({
  initialStep,
  parentAsset,
  initialPairingPosition,
  onDismiss,
}: AddPositionPairSensorProps & { onDismiss: () => void }) {
  return initialStep === 'ADD_POSITION' ? (
    <AddPositionStep parentAsset={parentAsset} onDismiss={onDismiss} />
  ) : (
    <DialogOnDemand code={pairSensorModal} props={{ pairingPosition: initialPairingPosition, onDismiss }} />
  );
}

function AddPositionStep({ parentAsset, onDismiss }: { parentAsset?: AssetRecord; onDismiss: () => void }) {
  const { t } = useTranslation();
  // An upload needs the id of its position, so the photos wait here until the service has created
  // it. Held outside the modal, they also survive a change of the feature flag, which would mount
  // the other modal afresh.
  const photos = useCamera(cameraOptions);
  const isMounted = useIsMounted();
  const Modal = useFeatureFlags().isFeatureFlagEnabled('assetMetadata')
    ? AddPositionModal
    : AddPositionModalSimple;

  // The order matters: the photos are handed over and the success is told before the check for
  // being mounted, so both happen even if the user has left the dialog meanwhile.
  function goOnWith({ Id: PositionId, DisplayName }: PositionRecord) {
    const { SitePath, AssetPath: PositionPath } = pathsOfId(PositionId);
    // Even an empty list would replace the pending upload, and `useImageUpload` cancels a running
    // one as soon as it is replaced.
    if (photos.imageData.length > 0) {
      setUploadImageData({ PositionId, PositionPath, SitePath, ImageData: photos.imageData });
    }
    void showSuccess('position.add_success', {
      positionDisplayName: DisplayName,
      assetDisplayName: parentAsset?.DisplayName ?? '',
    });

    // Whoever has left before the answer came stays where they went.
    if (!isMounted.current) return;
    if (!isPhoneShell()) return onDismiss();
    // The next step takes its position from this address, not from the props of this dialog.
    const { id } = modalDefinitions.addPositionPairSensor_pairSensorStep;
    dropFragment();
    getHistory().push(replaceHash(routes.positionDetails.url({ PositionId }), id));
  }

  return (
    <Modal
      {...photos}
      parentAsset={parentAsset}
      confirmText={t(isPhoneShell() ? 'common.next' : 'common.save')}
      onPositionCreateSuccess={goOnWith}
      onDismiss={onDismiss}
    />
  );
}
