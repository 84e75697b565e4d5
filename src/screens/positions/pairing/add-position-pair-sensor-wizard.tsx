import { useTranslation } from 'react-i18next';
import { useFeatureFlags } from '../../../access/use-feature-flags';
import { cameraOptions } from '../../../model/app-config';
import { pathsOfId } from '../../../model/record-converters';
import type { AssetRecord, PositionRecord } from '../../../model/records';
import { isPhoneShell } from '../../../platform/phone-shell';
import { getHistory } from '../../../routing/hash-history';
import { type AddPositionPairSensorProps, modalDefinitions } from '../../../routing/modal-definitions';
import { replaceHash } from '../../../routing/path-segments';
import { routes } from '../../../routing/routes';
import { onDemand } from '../../../shared/on-demand';
import { useIsMounted } from '../../../shared/use-is-mounted';
import { showSuccess } from '../../../store/flash-messages';
import { DialogOnDemand } from '../../../widgets/dialogs/dialog-on-demand';
import { setUploadImageData } from '../images/pending-upload';
import { useCamera } from '../images/use-camera';
import { AddPositionModal, AddPositionModalSimple } from '../position-dialogs/add-position-modal';

/** Positions are added at desks too, where nobody needs the code for NFC. */
const pairSensorModal = onDemand(
  async () => (await import('../../../commissioning/sensor/pairing/pair-sensor-modal')).PairSensorModal,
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
  const photos = useCamera(cameraOptions);
  const isMounted = useIsMounted();
  const Modal = useFeatureFlags().isFeatureFlagEnabled('assetMetadata')
    ? AddPositionModal
    : AddPositionModalSimple;

  function goOnWith({ Id: PositionId, DisplayName }: PositionRecord) {
    const { SitePath, AssetPath: PositionPath } = pathsOfId(PositionId);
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
    const { id } = modalDefinitions.addPositionPairSensor_pairSensorStep;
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
