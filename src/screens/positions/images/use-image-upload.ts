import { useEffect, useRef, useState } from 'react';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { getPhoneShell } from '#src/platform/phone-shell';
import { errorMatchers, matchesApiError } from '#src/service/error-matchers';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useIsMounted } from '#src/shared/use-is-mounted';
import { selectPerson } from '#src/store/selectors';
import { useAppSelector } from '#src/store/store';
import { takeOverAwaitedPhotos } from './add-photo';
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
import { keepUnsent, leaveBehind, leftBehind, resendUnsent, takeBack, unsentUploads } from './unsent-uploads';

/** Milliseconds after which an upload is given up. */
export const imageUploadTimeout = 120_000;

const { RESET, INIT, UPLOADING, DONE, CANCELED, ERROR } = ImageUploadState;

interface Run {
  upload: PendingImageUpload;
  cancel: () => void;
  /** Known at its end. */
  unsent: Promise<PendingImageUpload | undefined>;
}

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
  const running = useRef<Run>(undefined);

  const run = useEventCallback(async (upload: PendingImageUpload) => {
    const controller = new AbortController();
    const cancel = () => controller.abort();
    const timer = setTimeout(cancel, imageUploadTimeout);
    const onStored = () => setImagesUploaded((count) => count + 1);
    const unsent = sendImages(upload, { userConfig, signal: controller.signal, onStored }).then(
      (images) => images && { ...upload, ImageData: images },
    );
    running.current = { upload, cancel, unsent };
    setUploadImageState(UPLOADING);

    const left = await unsent;
    clearTimeout(timer);
    if (!isMounted.current) return;
    running.current = undefined;
    if (getUploadImageData() === upload) setUploadImageData(undefined);
    if (left) keepUnsent(left);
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

  const person = useAppSelector(selectPerson);
  const isLeftBehind = leftBehind.useValue().uploads.length > 0;
  useEffect(() => {
    if (person && isLeftBehind) takeBack(person);
  }, [person, isLeftBehind]);

  const hasExpired = useAppSelector(({ apiErrors }) =>
    apiErrors.some((error) => matchesApiError(error, errorMatchers.invalidAuthSession)),
  );
  const endSession = useEventCallback(() => {
    const { upload, cancel, unsent } = running.current ?? {};
    const pending = getUploadImageData();
    if (pending && pending !== upload) keepUnsent(pending);
    // Who signs out wants nothing left on the phone, but nobody has asked for the end of an expired session.
    const owner = hasExpired ? person : undefined;
    leaveBehind(unsentUploads.get(), owner);
    cancel?.();
    const awaited = takeOverAwaitedPhotos();
    for (const late of [unsent, ...awaited]) late?.then((left) => left && leaveBehind([left], owner));
    unsentUploads.set([]);
    setUploadImageData(undefined);
    setUploadImageState(INIT);
    // An open camera may be writing to one.
    Promise.allSettled(awaited).then(deleteTemporaryImages);
  });
  useEffect(() => endSession, [endSession]);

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
