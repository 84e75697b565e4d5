/*
 * Turns the progress and the outcome of the photo upload into flash messages. `useImageUpload`
 * supplies the state and the count: while the state is UPLOADING a progress message stands, and
 * any other state removes it and goes to `showOutcome`. Photos left unsent get a lasting message
 * with a button to resend them, which goes once none are left. As long as photos are pending or
 * unsent, in-app updates are held off.
 */
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useAllowInAppUpdate } from '#src/context/use-allow-in-app-update';
import { useEventCallback } from '#src/shared/use-event-callback';
import { type AlertHandle, showContentAlert, showError, showSuccess } from '#src/store/flash-messages';
import { ProgressBar } from '#src/widgets/kit-facade';
import { ImageUploadState, useUploadImageData } from './pending-upload';
import { ResendButton } from './resend-button';
import { unsentUploads } from './unsent-uploads';
import { imageUploadTimeout, useImageUpload } from './use-image-upload';

/**
 * Milliseconds.
 */
const uploadResultFlashDuration = 10_000;

/**
 * States without an entry show no failure.
 */
const failureTexts: Partial<Record<ImageUploadState, string>> = {
  [ImageUploadState.CANCELED]: 'position.images.canceled',
  [ImageUploadState.ERROR]: 'position.images.error',
};

/** Runs the uploads of photos, and tells in flash messages how they go. */
export function ImageUploader() {
  const { imageUploadState, imagesUploaded } = useImageUpload();
  const imageCount = useUploadImageData()?.ImageData.length;
  // Undefined without a pending upload, and also for zero photos, which avoids a division by 0.
  // One of two photos gives 50.
  const progress = imageCount ? (imagesUploaded / imageCount) * 100 : undefined;
  // Holds the promise, since the message may not be up yet when it has to be changed or dismissed.
  const progressFlash = useRef<Promise<AlertHandle>>(undefined);
  const hasUnsent = unsentUploads.useValue().length > 0;
  const failureFlash = useRef<Promise<AlertHandle>>(undefined);
  const dismissFailure = useEventCallback(() =>
    failureFlash.current?.then(({ dismissAlert }) => dismissAlert()),
  );

  const showOutcome = useEventCallback((state: ImageUploadState) => {
    const phrase = failureTexts[state];
    if (state === ImageUploadState.DONE)
      void showSuccess('position.images.success', {}, uploadResultFlashDuration);
    if (!phrase) return;
    // With nothing to send again, a message that goes by itself is enough.
    if (!hasUnsent) return void showError(phrase, {}, uploadResultFlashDuration);
    // Takes the earlier message away first, so that repeated failures don't pile up.
    dismissFailure();
    // Without a time limit: by now the phone is mostly back in the pocket.
    failureFlash.current = showContentAlert(
      [{ phrase }, <ResendButton key="resend" className="do-not-overwrite-style" />],
      'error',
      0,
    );
  });

  // Also covers unsent photos that were removed or sent from elsewhere.
  useEffect(() => {
    if (!hasUnsent) dismissFailure();
  }, [hasUnsent, dismissFailure]);

  useEffect(() => {
    // `showOutcome` returns nothing, so these states leave no cleanup behind.
    if (imageUploadState !== ImageUploadState.UPLOADING) return showOutcome(imageUploadState);
    const flash = showContentAlert([<UploadProgress key="progress" value={0} />], 'info', imageUploadTimeout);
    progressFlash.current = flash;
    return () => {
      // Cleared before the dismissal, so that no later progress is written into a message that is
      // going.
      progressFlash.current = undefined;
      flash.then(({ dismissAlert }) => dismissAlert());
    };
  }, [imageUploadState, showOutcome]);

  // Has to stand below the effect that sets `progressFlash`: effects run in order, and when an
  // upload starts, both may run after the same render.
  useEffect(() => {
    if (progress === undefined) return;
    progressFlash.current?.then((flash) =>
      flash.updateAlertContent([<UploadProgress key="progress" value={progress} />]),
    );
  }, [progress]);

  return (hasUnsent || imageCount !== undefined) && <ObjectionToUpdates />;
}

/** An update ends the app, and with it the photos in its memory. */
function ObjectionToUpdates() {
  // A hook can't be called conditionally, so this component is rendered conditionally instead.
  useAllowInAppUpdate(false);
  return null;
}

function UploadProgress({ value }: { value: number }) {
  const { t } = useTranslation();
  return (
    <ProgressBar
      variant="flash"
      label={t('position.images.loading')}
      description={t('position.images.loading_description')}
      value={value}
    />
  );
}
