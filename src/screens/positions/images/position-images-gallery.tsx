/*
 * Shows the photos of one position as thumbnails, opens one full-screen through the hash of the
 * address, and offers photos that failed to upload for another try. `useThumbnails` loads,
 * refreshes and deletes, while `PositionImagesGallery` joins its answer with the shared upload
 * state and `unsentUploads`. The end of an upload and a successful deletion both lead to
 * `reloadChanged`, which asks for the list at once and twice more later, because the first answer
 * may still be out of date.
 */
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { mainLayoutElementId, maxPositionImages, thumbnailMaxSize } from '#src/model/app-config';
import { eventualConsistencyWindowMs } from '#src/model/consistency-window';
import type { PositionRecord } from '#src/model/records';
import { isPhoneShell } from '#src/platform/phone-shell';
import { getHistory } from '#src/routing/hash-history';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { useLocation } from '#src/routing/use-location';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { ignoreFailure } from '#src/service/ignore-failure';
import { isCancel } from '#src/service/request-error';
import { beginSequence } from '#src/service/request-handle';
import { deletePositionImageRequest } from '#src/service/requests/images';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useIsMounted } from '#src/shared/use-is-mounted';
import { showError, showSuccess } from '#src/store/flash-messages';
import { useAppSelector } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';
import { AppButton } from '#src/widgets/buttons/app-button';
import { namesSubject, useHashModal } from '#src/widgets/dialogs/use-hash-modal';
import { Popover, SpaceBetween, Spinner, StatusIndicator } from '#src/widgets/kit-facade';
import { rescueFocus } from '#src/widgets/lost-focus';
import { ContentPanel } from '#src/widgets/panels/content-panel';
import { addPhoto } from './add-photo';
import { ImageThumbnails } from './image-thumbnails';
import styles from './images.module.css';
import { ImageUploadState, useUploadImageData, useUploadImageState } from './pending-upload';
import { ResendButton } from './resend-button';
import { setUnsentImages, unsentUploads } from './unsent-uploads';
import { usePositionImages } from './use-position-images';

const deleteMessageTime = 3000;
/** The service may list a photo that was added, and one that was deleted, some seconds late. */
const secondLookDelay = 3000;
/**
 * `useImageUpload` leaves each of these states by itself, over RESET to INIT. `hasUploadEnded`
 * therefore falls back to false between two uploads, and the end of the next one triggers the
 * effect below again.
 */
const endsOfUpload: ImageUploadState[] = [
  ImageUploadState.DONE,
  ImageUploadState.CANCELED,
  ImageUploadState.ERROR,
];

/** The photos that show where a sensor sits. To be keyed by the position. */
export function PositionImagesGallery({ position }: { position: PositionRecord }) {
  const { t } = useTranslation();
  const mayAdd = useAccessRight('WRITE', 'ASSET') && isPhoneShell();
  const { images, isLoading, hasFailed, isThumbnailPending, reload, deleteImage } = useThumbnails(
    position.Id,
  );
  // Another photo would cancel the upload that is pending.
  const isUploading = Boolean(useUploadImageData());
  // `setUnsentImages` replaces the entry of a position instead of adding a second, so the first
  // match holds all its unsent photos.
  const unsent = unsentUploads.useValue().find(({ PositionId }) => PositionId === position.Id);
  // Entries without an id are dropped, so `startIndex` counts in this list and not in `images`.
  const allImageIds = (images ?? []).map(({ imageId }) => imageId).filter(Boolean);
  // The address names the photo too, so that a link or a reload shows the same one.
  const { pathname, search, hash } = useLocation();
  // With the ids a, b and c, a hash that names b gives 1, and one without a comma gives 0. An id
  // that is not listed gives -1, as does every named photo until the first answer, which is why
  // the viewer is rendered only once `images` is there.
  const startIndex = hash.includes(',') ? allImageIds.findIndex((id) => namesSubject(hash, id)) : 0;
  // Encoding turns a comma within an id into %2C, so the comma before the id stays the only
  // separator. A push, unlike a replacement, lets the Back button return to the gallery.
  const view = (imageId: string) =>
    getHistory().push(
      `${pathname}${search}#${modalDefinitions.fullScreenImage.id},${encodeURIComponent(imageId)}`,
    );
  const viewer = useHashModal({
    modalDefinition: modalDefinitions.fullScreenImage,
    props: {
      allImageIds,
      positionId: position.Id,
      startIndex,
      altText: t('position.images.alt'),
      onDeleteImage: deleteImage,
    },
  });

  // Without an answer and without unsent photos there is only the spinner or the retry button. If
  // the first load failed and the user may add photos, the thumbnails appear below that
  // placeholder. Unsent photos show the thumbnails in any case, even before the service has
  // answered.
  function content() {
    const isUnknown = !images && !unsent;
    const placeholder = isLoading ? (
      <Spinner />
    ) : (
      <AppButton onClick={reload}>{t('common.tryAgain')}</AppButton>
    );
    // Poor reception keeps nobody from adding a photo: it waits for the connection.
    if (isUnknown && !(hasFailed && mayAdd)) return placeholder;
    // Zero is an answer of the service, whereas undefined means there has been none, so "no
    // images" is not claimed while that is unknown.
    if (images?.length === 0 && !unsent && !mayAdd) return t('position.images.no_images');
    return (
      <SpaceBetween size="s">
        {isUnknown && placeholder}
        <ImageThumbnails
          displayImages={images}
          uploadImages={unsent?.ImageData}
          setImageData={unsent && ((kept) => setUnsentImages(unsent, kept))}
          maxWidth={thumbnailMaxSize.width}
          maxHeight={thumbnailMaxSize.height}
          onAddImage={isUploading ? undefined : () => addPhoto(position.Id)}
          onImageClicked={({ imageId }) => imageId && view(imageId)}
        />
      </SpaceBetween>
    );
  }

  return (
    <>
      <ContentPanel
        title={t('position.images.title')}
        countString={images && `${images.length}/${maxPositionImages}`}
        actions={<GalleryActions isThumbnailPending={isThumbnailPending} />}
      >
        <div>
          {content()}
          {unsent && (
            <div className={styles.unsent}>
              <StatusIndicator type="error">
                {t('position.images.unsent', { count: unsent.ImageData.length })}
              </StatusIndicator>
              <ResendButton positionId={position.Id} />
            </div>
          )}
        </div>
      </ContentPanel>
      {images && viewer.modal}
    </>
  );
}

function GalleryActions({ isThumbnailPending }: { isThumbnailPending: boolean }) {
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  return (
    <div className={styles.actions}>
      {isThumbnailPending && <Spinner />}
      <Popover
        triggerType="custom"
        size="medium"
        position="bottom"
        dismissAriaLabel={t('common.close')}
        content={t(isMobile ? 'position.images.info_mobile' : 'position.images.info_webapp', {
          maxCount: maxPositionImages,
        })}
      >
        <AppButton variant="icon" iconName="status-info" ariaLabel={t('common.info')} />
      </Popover>
    </div>
  );
}

/**
 * Counting up `reloads` starts the refresh anew through `restartOn`; its value has no other use.
 * After that, loading repeats for as long as a thumbnail is pending.
 */
function useThumbnails(PositionId: string) {
  const ProjectId = useAppSelector(({ userConfig }) => userConfig.projectName ?? '');
  const { images, isLoading, hasFailed, loadImages } = usePositionImages(PositionId);
  const [reloads, setReloads] = useState(0);
  const reload = useEventCallback(() => setReloads((count) => count + 1));
  const isMounted = useIsMounted();
  // The timers are not cleared when the gallery goes, hence the check for being mounted. If a
  // request is still running, the look is put off by another three seconds rather than dropped,
  // since that request may have been answered too early to show the change.
  const lookAgain = useEventCallback(() => {
    if (!isMounted.current) return;
    if (isLoading) setTimeout(lookAgain, secondLookDelay);
    else loadImages({ ThumbnailOnly: true, isQuiet: true }).catch(ignoreFailure);
  });
  // Both delays count from now, not one from the end of the other.
  const reloadChanged = useEventCallback(() => {
    reload();
    for (const delay of [secondLookDelay, eventualConsistencyWindowMs]) setTimeout(lookAgain, delay);
  });

  // A single empty address among three photos is enough to keep the refresh going. An empty list,
  // or none yet, counts as nothing pending.
  const isThumbnailPending = Boolean(images?.some(({ thumbnailURL }) => !thumbnailURL));
  // In poor reception each reload is repeated, or a photo that was deleted would stay. The first has told of it.
  useAutoRefresh((isImmediate) => loadImages({ ThumbnailOnly: true, isQuiet: !isImmediate }), {
    autoRefresh: isThumbnailPending,
    restartOn: [reloads],
  });

  // An upload that broke off may have brought some of its photos.
  const hasUploadEnded = endsOfUpload.includes(useUploadImageState());
  // The upload state is shared by all positions, so the end of an upload for another position
  // reloads this list as well.
  useEffect(() => {
    if (hasUploadEnded) reloadChanged();
  }, [hasUploadEnded, reloadChanged]);

  // The viewer gives the focus back to the thumbnail, which then goes with its photo.
  const hasDeleted = useRef(false);
  // Runs when the number of photos changes, say from 3 to 2, once the thumbnail has left the
  // document and before the browser paints. The flag tells a deletion made here from other
  // changes, such as an added photo, which must not move the focus.
  useLayoutEffect(() => {
    if (hasDeleted.current) rescueFocus(document.getElementById(mainLayoutElementId));
    hasDeleted.current = false;
  }, [images?.length]);

  // The flag is set before the reload, so that the shorter list finds it. After a failure neither
  // happens and the photo stays listed; a canceled request ends without a message.
  async function deleteImage(PositionImageId: string) {
    try {
      await beginSequence()(deletePositionImageRequest({ ProjectId, PositionId, PositionImageId }));
      void showSuccess('position.images.delete_success', {}, deleteMessageTime);
      hasDeleted.current = true;
      reloadChanged();
    } catch (error) {
      if (!isCancel(error)) void showError('position.images.delete_error', {}, deleteMessageTime);
    }
  }

  return { images, isLoading, hasFailed, isThumbnailPending, reload, deleteImage };
}
