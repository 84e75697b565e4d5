/*
 * Shows one photo of a position above the page, with ways to step on, close and delete. The photo
 * is held by its id, and its place in the list is looked up at every render. Keys, buttons and
 * swipes all go through the same `step`, which changes the id, and each new id loads that photo's
 * address. An empty answer has the list read again. Once the id is no longer in the list, the
 * viewer renders nothing and has its fragment dropped from the address.
 */
import { type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { maxPositionImages } from '#src/model/app-config';
import { focusElement } from '#src/platform/focus-element';
import type { FullScreenImageProps } from '#src/routing/modal-definitions';
import { readAgain } from '#src/service/changes';
import { ignoreFailure } from '#src/service/ignore-failure';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useIsMobile } from '#src/store/use-is-mobile';
import { AppButton } from '#src/widgets/buttons/app-button';
import { UnstyledBlockButton } from '#src/widgets/buttons/plain-buttons';
import { OverlayPortal } from '#src/widgets/dialogs/overlay-portal';
import { useDropFragment } from '#src/widgets/dialogs/use-drop-fragment';
import { FocusTrap, Icon, Spinner } from '#src/widgets/kit-facade';
import styles from './full-screen-image-modal.module.css';
import { usePositionImages } from './use-position-images';

/** Pixels. */
const swipeDistance = 30;

/** A position's photos, one at a time and as large as the window allows. */
export function FullScreenImageModal({
  allImageIds,
  positionId,
  startIndex,
  altText,
  onDeleteImage,
  onDismiss,
}: FullScreenImageProps & { onDismiss: () => void }) {
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  const mayDelete = useAccessRight('WRITE', 'ASSET');
  // Not its place in the list: when a colleague deletes a photo, others move up.
  const [imageId = '', setImageId] = useState(allImageIds[startIndex]);
  // -1 when the photo has left the list, or when there was none at `startIndex` and the id is ''.
  const index = allImageIds.indexOf(imageId);
  // Goes round at both ends, because `at` counts negative places from the end. With three photos,
  // a step by -1 from place 0 asks for `at(-1)`, the last one, and a step by 1 from place 2 for
  // `at(3 % 3)`, the first.
  const step = (by: number) => setImageId(allImageIds.at((index + by) % allImageIds.length));
  useSwipe(step);
  useDropFragment(index < 0);

  // `shown` stays undefined until an answer has come; the spinner stands in for the picture
  // meanwhile.
  const { images: [shown] = [], loadImages } = usePositionImages(positionId);
  const load = useEventCallback(async (PositionImageId: string) => {
    // The comparison with 0 keeps two cases apart: without any data the length is undefined and
    // nothing happens, while an answer without photos has the list read again.
    const data = await loadImages({ PositionImageId, MaxResults: maxPositionImages }).catch(ignoreFailure);
    // A colleague has deleted it since the list was read.
    if (data?.PositionImageAssociations.length === 0) readAgain();
  });
  // Runs for the first photo and after each step. An empty id must not be asked for, as it names
  // no photo.
  useEffect(() => {
    if (imageId) void load(imageId);
  }, [imageId, load]);

  // Hears the keys that bubble up inside the dialog, so the focus has to be in there. The
  // `tabIndex` of -1 lets the dialog itself take it at the start.
  function handleKey({ key }: KeyboardEvent) {
    if (key === 'ArrowLeft') step(-1);
    if (key === 'ArrowRight') step(1);
    if (key === 'Escape') onDismiss();
  }

  // On a phone the button shows an icon, and the text becomes its accessible name.
  const labelled = (iconName: 'close' | 'remove', text: string) =>
    isMobile ? ({ variant: 'icon', iconName, ariaLabel: text } as const) : { children: text };

  // Stands below the hooks, since React needs the same hooks at every render.
  if (index < 0) return null;
  return (
    <OverlayPortal>
      <FocusTrap>
        <div
          ref={focusElement}
          className={styles.viewer}
          role="dialog"
          aria-modal="true"
          aria-label={t('position.images.title')}
          tabIndex={-1}
          onKeyDown={handleKey}
        >
          {/* biome-ignore lint/a11y: the bar has a button that closes, too. */}
          <div
            className={styles.stage}
            onClick={(event) => event.target === event.currentTarget && onDismiss()}
          >
            {shown?.imageURL ? <img src={shown.imageURL} alt={altText} /> : <Spinner size="large" />}
            {!isMobile && (
              <>
                <UnstyledBlockButton
                  className={styles.previous}
                  aria-label={t('common.previous')}
                  onClick={() => step(-1)}
                >
                  <Icon name="angle-left" size="big" />
                </UnstyledBlockButton>
                <UnstyledBlockButton
                  className={styles.next}
                  aria-label={t('common.next')}
                  onClick={() => step(1)}
                >
                  <Icon name="angle-right" size="big" />
                </UnstyledBlockButton>
              </>
            )}
          </div>
          <div className={styles.bar}>
            <AppButton {...labelled('close', t('common.close'))} onClick={onDismiss} />
            {mayDelete && (
              <AppButton
                {...labelled('remove', t('common.delete'))}
                // Until the picture is there, it would delete another one than the user sees.
                disabled={shown?.imageId !== imageId}
                onClick={() => {
                  // The id is handed over before the viewer closes; the deletion itself is the
                  // caller's.
                  onDeleteImage(imageId);
                  onDismiss();
                }}
              />
            )}
          </div>
        </div>
      </FocusTrap>
    </OverlayPortal>
  );
}

/** Reports 1 for a swipe to the left, -1 for one to the right. */
function useSwipe(onSwipe: (direction: number) => void) {
  // Where the finger came down, undefined while no touch is under way.
  const start = useRef<number>(undefined);
  const handleTouch = useEventCallback(({ type, changedTouches }: TouchEvent) => {
    const x = changedTouches[0]?.screenX;
    const from = start.current;
    // Overwritten only after `from` has been read. Clearing it at the end keeps a later `touchend`
    // without a start of its own from counting as a swipe.
    start.current = type === 'touchstart' ? x : undefined;
    if (type === 'touchstart' || from === undefined || x === undefined) return;
    // From 100 to 70 the difference is 30, which is just enough and reports 1; from 100 to 71 it
    // is 29, and nothing happens. From 100 to 130 it reports -1.
    if (Math.abs(from - x) >= swipeDistance) onSwipe(Math.sign(from - x));
  });
  // Listens on the document, so a swipe counts wherever it starts. The one signal takes both
  // listeners off again when the viewer goes.
  useEffect(() => {
    const listeners = new AbortController();
    document.addEventListener('touchstart', handleTouch, { signal: listeners.signal });
    document.addEventListener('touchend', handleTouch, { signal: listeners.signal });
    return () => listeners.abort();
  }, [handleTouch]);
}
