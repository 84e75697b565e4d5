import { useEffect, useRef, useState } from 'react';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { getPhoneShell } from '#src/platform/phone-shell';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useIsMounted } from '#src/shared/use-is-mounted';
import { useAppSelector } from '#src/store/store';
import {
  getUploadImageData,
  ImageUploadState,
  type PendingImageUpload,
  setUploadImageData,
  setUploadImageState,
  useUploadImageData,
  useUploadImageState,
} from './pending-upload';
import { sendImages } from './send-images';
import { keepUnsent, resendUnsent, unsentUploads } from './unsent-uploads';

/** Milliseconds after which an upload is given up. */
export const imageUploadTimeout = 120_000;

const { RESET, INIT, UPLOADING, DONE, CANCELED, ERROR } = ImageUploadState;

/**
 * Sends the pending upload, whatever screen is shown. Mounted once for the signed-in user.
 *
 * A screen hands over its photos with `setUploadImageData`. The shared state then goes from INIT to UPLOADING and
 * on to DONE, ERROR or CANCELED (out of time, or replaced by other photos). From there it returns by itself, over
 * RESET, to INIT.
 */
export function useImageUpload() {
  const pending = useUploadImageData();
  const imageUploadState = useUploadImageState();
  const isEnabled = useFeatureFlags().isFeatureFlagEnabled('imageCapture');
  const userConfig = useAppSelector((state) => state.userConfig);
  const isMounted = useIsMounted();
  const [imagesUploaded, setImagesUploaded] = useState(0);
  const running = useRef<{ upload: PendingImageUpload; cancel: () => void }>(undefined);

  const run = useEventCallback(async (upload: PendingImageUpload) => {
    const controller = new AbortController();
    const cancel = () => controller.abort();
    const timer = setTimeout(cancel, imageUploadTimeout);
    running.current = { upload, cancel };
    setUploadImageState(UPLOADING);

    const onStored = () => setImagesUploaded((count) => count + 1);
    const left = await sendImages(upload, { userConfig, signal: controller.signal, onStored });
    clearTimeout(timer);
    if (!isMounted.current) return;
    running.current = undefined;
    if (getUploadImageData() === upload) setUploadImageData(undefined);
    if (left) keepUnsent({ ...upload, ImageData: left });
    // The connection holds again, so what is left of earlier runs follows.
    else resendUnsent();
    deleteTemporaryImages();
    const failure = controller.signal.aborted ? CANCELED : ERROR;
    setUploadImageState(left ? failure : DONE);
  });

  useEffect(() => {
    if (imageUploadState === INIT) {
      if (isEnabled && pending?.PositionId && pending.ImageData.length > 0) void run(pending);
    } else if (imageUploadState === UPLOADING) {
      if (running.current?.upload !== pending) running.current?.cancel();
    } else {
      setImagesUploaded(0);
      setUploadImageState(imageUploadState === RESET ? INIT : RESET);
    }
  }, [imageUploadState, pending, isEnabled, run]);

  useEffect(
    () => () => {
      running.current?.cancel();
      setUploadImageData(undefined);
      unsentUploads.set([]);
      setUploadImageState(INIT);
      deleteTemporaryImages();
    },
    [],
  );

  return { imageUploadState, imagesUploaded };
}

function deleteTemporaryImages() {
  getPhoneShell()
    ?.camera?.cleanUp()
    .then(
      () => console.info('Temporary images deleted successfully.'),
      (error) => console.error('Temporary images were not deleted:', String(error)),
    );
}
