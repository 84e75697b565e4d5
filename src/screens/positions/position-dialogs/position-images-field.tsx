/*
 * Lets the user add photos to a position and shows thumbnails of those waiting to be uploaded. The
 * list belongs to the caller: it comes in as `imageData`, and the thumbnails hand changes back
 * through `setImageData`. The button passes `takePhoto` on to the question for the image source.
 */
import { useTranslation } from 'react-i18next';
import { maxPositionImages, thumbnailMaxSize } from '#src/model/app-config';
import type { CameraSource } from '#src/platform/phone-shell';
import { AppButton } from '#src/widgets/buttons/app-button';
import { ResponsiveFormField } from '#src/widgets/fields/responsive-form-field';
import { SpaceBetween } from '#src/widgets/kit-facade';
import { askImageSource } from '../images/ask-image-source';
import { ImageThumbnails } from '../images/image-thumbnails';
import { type PendingImage, useUploadImageData } from '../images/pending-upload';

/** What `useCamera` gives. */
export interface Photos {
  /**
   * Once this holds `maxPositionImages`, the button for adding is disabled.
   */
  imageData: PendingImage[];
  setImageData: (images: PendingImage[]) => void;
  takePhoto: (sourceType: CameraSource) => unknown;
}

export function PositionImagesField({ imageData, setImageData, takePhoto }: Photos) {
  const { t } = useTranslation();
  // While upload data exists, adding is blocked and the field says why. The thumbnails are
  // compared with `> 0` below because React would print a bare length of 0.
  const isUploading = Boolean(useUploadImageData());
  return (
    <ResponsiveFormField
      label={t('position.add_image')}
      description={t('position.add_images_description', { count: maxPositionImages })}
      constraintText={isUploading && t('position.images.blocked')}
    >
      <SpaceBetween size="s">
        <AppButton
          disabled={isUploading || imageData.length >= maxPositionImages}
          data-cy="position-add-images"
          onClick={() => askImageSource(takePhoto)}
        >
          {t('position.add_image')}
        </AppButton>
        {imageData.length > 0 && (
          <ImageThumbnails
            uploadImages={imageData}
            setImageData={setImageData}
            maxWidth={thumbnailMaxSize.width}
            maxHeight={thumbnailMaxSize.height}
          />
        )}
      </SpaceBetween>
    </ResponsiveFormField>
  );
}
