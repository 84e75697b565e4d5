import { t } from 'i18next';
import { type CameraSource, cameraSources, getPhoneShell } from '#src/platform/phone-shell';

/** Asks whether to take a photo or to pick one. Any answer but the first opens the library. */
export async function askImageSource<Photo>(
  takePhoto: (sourceType: CameraSource) => Photo | Promise<Photo>,
): Promise<Photo | undefined> {
  const dialogs = getPhoneShell()?.dialogs;
  if (!dialogs) return undefined;
  const answer = await dialogs.confirm(t('position.images.confirm'), t('position.images.add'), [
    t('position.images.take_photo'),
    t('position.images.upload_photo'),
  ]);
  return takePhoto(answer === 1 ? cameraSources.camera : cameraSources.photoLibrary);
}
