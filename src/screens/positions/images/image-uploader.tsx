import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useEventCallback } from '../../../shared/use-event-callback';
import { type AlertHandle, showContentAlert, showSuccess } from '../../../store/flash-messages';
import { AppButton } from '../../../widgets/buttons/app-button';
import { ProgressBar } from '../../../widgets/kit-facade';
import styles from './images.module.css';
import {
  ImageUploadState,
  type PendingImageUpload,
  setUploadImageData,
  useUploadImageData,
} from './pending-upload';
import { imageUploadTimeout, useImageUpload } from './use-image-upload';

const uploadResultFlashDuration = 10_000;

const failureTexts: Partial<Record<ImageUploadState, string>> = {
  [ImageUploadState.CANCELED]: 'position.images.canceled',
  [ImageUploadState.ERROR]: 'position.images.error',
};

/** Runs the uploads of photos, and tells in flash messages how they go. */
export function ImageUploader() {
  const { imageUploadState, imagesUploaded, unsentUpload } = useImageUpload();
  const imageCount = useUploadImageData()?.ImageData.length;
  const progress = imageCount ? (imagesUploaded / imageCount) * 100 : undefined;
  const progressFlash = useRef<Promise<AlertHandle>>(undefined);

  const showOutcome = useEventCallback((state: ImageUploadState) => {
    const phrase = failureTexts[state];
    if (state === ImageUploadState.DONE)
      void showSuccess('position.images.success', {}, uploadResultFlashDuration);
    if (!phrase) return;
    const dismiss = async () => (await flash).dismissAlert();
    const retry = <RetryButton key="retry" upload={unsentUpload} onRetry={dismiss} />;
    const flash = showContentAlert([{ phrase }, retry], 'error', uploadResultFlashDuration);
  });

  useEffect(() => {
    if (imageUploadState !== ImageUploadState.UPLOADING) return showOutcome(imageUploadState);
    const flash = showContentAlert([<UploadProgress key="progress" value={0} />], 'info', imageUploadTimeout);
    progressFlash.current = flash;
    return () => {
      progressFlash.current = undefined;
      flash.then(({ dismissAlert }) => dismissAlert());
    };
  }, [imageUploadState, showOutcome]);

  useEffect(() => {
    if (progress === undefined) return;
    progressFlash.current?.then((flash) =>
      flash.updateAlertContent([<UploadProgress key="progress" value={progress} />]),
    );
  }, [progress]);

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

/** The photos are still in memory: nobody has to walk back to the machine. */
function RetryButton({ upload, onRetry }: { upload?: PendingImageUpload; onRetry: () => void }) {
  const { t } = useTranslation();
  const isAnotherPending = Boolean(useUploadImageData());
  function retry() {
    setUploadImageData(upload);
    onRetry();
  }
  return (
    <div className={styles.retry}>
      <AppButton
        className="do-not-overwrite-style"
        disabled={isAnotherPending}
        data-cy="retry-image-upload"
        onClick={retry}
      >
        {t('position.images.retry')}
      </AppButton>
    </div>
  );
}
