import { cameraOptions } from '#src/model/app-config';
import { pathsOfId } from '#src/model/record-converters';
import { askImageSource } from './ask-image-source';
import { type PendingImageUpload, setUploadImageData } from './pending-upload';
import { takePicture } from './use-camera';

type AwaitedPhoto = Promise<PendingImageUpload | undefined>;

const awaited = new Set<AwaitedPhoto>();

/**
 * Lets the user take or pick a photo for a position, and hands it to the upload. The screen that asked may have gone
 * by then: behind the open camera the program goes on.
 */
export async function addPhoto(PositionId: string): Promise<void> {
  const photo = requestPhoto(PositionId);
  awaited.add(photo);
  const upload = await photo;
  const isOurs = awaited.delete(photo);
  if (isOurs && upload) setUploadImageData(upload);
}

/** For the end of a session: what still comes from the camera is the caller's. */
export function takeOverAwaitedPhotos(): AwaitedPhoto[] {
  const photos = [...awaited];
  awaited.clear();
  return photos;
}

async function requestPhoto(PositionId: string): AwaitedPhoto {
  const image = await askImageSource((sourceType) => takePicture(cameraOptions, sourceType));
  const { SitePath, AssetPath } = pathsOfId(PositionId);
  return image && { PositionId, PositionPath: AssetPath, SitePath, ImageData: [image] };
}
