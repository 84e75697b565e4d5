/*
 * Offers a button that moves kept photos from `unsentUploads` back to the pending upload, from
 * where `useImageUpload` sends them.
 */
import { useTranslation } from 'react-i18next';
import { AppButton } from '#src/widgets/buttons/app-button';
import styles from './images.module.css';
import { useUploadImageData } from './pending-upload';
import { resendUnsent } from './unsent-uploads';

/** Sends what broken-off uploads have left, beginning with the photos of that position. */
export function ResendButton({ positionId, className }: { positionId?: string; className?: string }) {
  const { t } = useTranslation();
  // `resendUnsent` does nothing while an upload is pending, so the button is disabled for that
  // time.
  const isAnotherPending = Boolean(useUploadImageData());
  return (
    <div className={styles.retry}>
      <AppButton
        className={className}
        disabled={isAnotherPending}
        data-cy="retry-image-upload"
        onClick={() => resendUnsent(positionId)}
      >
        {t('position.images.retry')}
      </AppButton>
    </div>
  );
}
