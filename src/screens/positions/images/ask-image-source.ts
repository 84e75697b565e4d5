import { t } from 'i18next';
import { type CameraSource, cameraSources, getPhoneShell } from '#src/platform/phone-shell';

/** Asks whether to take a photo or to pick one. Any answer but the first opens the library. */
export async function askImageSource(takePhoto: (sourceType: CameraSource) => unknown): Promise<void> {
  const dialogs = getPhoneShell()?.dialogs;
  if (!dialogs) return;
  const answer = await dialogs.confirm(t('position.images.confirm'), t('position.images.add'), [
    t('position.images.take_photo'),
    t('position.images.upload_photo'),
  ]);
  takePhoto(answer === 1 ? cameraSources.camera : cameraSources.photoLibrary);
}
