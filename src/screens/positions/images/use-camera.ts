import { useState } from 'react';
import type { cameraOptions } from '#src/model/app-config';
import { type CameraSource, getPhoneShell } from '#src/platform/phone-shell';
import type { PendingImage } from './pending-upload';

/** Collects photos from the phone's camera or its library. */
export function useCamera(options: typeof cameraOptions) {
  const [imageData, setImageData] = useState<PendingImage[]>([]);

  async function takePhoto(sourceType: CameraSource) {
    const photo = await takePicture(options, sourceType);
    if (!photo) return;
    setImageData((images) => [...images, { ...photo, ImageName: `image_${images.length}.jpg` }]);
  }

  return { takePhoto, imageData, setImageData };
}

export async function takePicture(
  options: typeof cameraOptions,
  sourceType: CameraSource,
): Promise<PendingImage | undefined> {
  const { camera, files } = getPhoneShell() ?? {};
  try {
    if (!camera || !files) throw new Error('There is no camera.');
    const bytes = await files.read(await camera.getPicture({ ...options, sourceType }));
    // Not the registered name of the type, but the one that the service is told.
    const ImageBlob = new Blob([bytes], { type: 'image/jpg' });
    const ImageUrl = URL.createObjectURL(ImageBlob);
    return { ImageBlob, ImageUrl, ImageName: 'image_0.jpg', ImageSize: ImageBlob.size };
  } catch (error) {
    // Mostly the user has left the camera without a photo.
    console.error('No photo was taken:', String(error));
    return undefined;
  }
}
