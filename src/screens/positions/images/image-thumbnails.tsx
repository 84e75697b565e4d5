/*
 * Lays out photos as tiles: first those of the service, then those that wait for their upload, and
 * last a button to add another. It keeps no list of its own, but hands a clicked entry, or the
 * waiting photos without the removed one, to the caller's callbacks. Every picture goes through
 * `Thumbnail`, which puts the brand's picture in place of one that can't be shown.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useAppContext } from '#src/context/app-context';
import { maxPositionImages } from '#src/model/app-config';
import { isPhoneShell } from '#src/platform/phone-shell';
import { UnstyledBlockButton } from '#src/widgets/buttons/plain-buttons';
import { Icon } from '#src/widgets/kit-facade';
import styles from './images.module.css';
import type { PendingImage } from './pending-upload';

/**
 * `Entry` is the caller's own type, so `onImageClicked` gives back the very object that was passed
 * in.
 */
interface ImageThumbnailsProps<Entry> {
  /** The photos that the service has. */
  displayImages?: Entry[];
  /**
   * Told apart by `ImageUrl`: it is the React key, and a removal drops whatever has the same
   * address.
   */
  uploadImages?: PendingImage[];
  /** Lets the user take an image off `uploadImages`. */
  setImageData?: (images: PendingImage[]) => void;
  /** Pixels, like `maxHeight`. */
  maxWidth: number;
  maxHeight: number;
  onImageClicked?: (entry: Entry) => void;
  /**
   * Without this callback there is no button to add a photo.
   */
  onAddImage?: () => void;
}

/** A row of a position's photos. */
export function ImageThumbnails<Entry extends { thumbnailURL: string }>({
  displayImages = [],
  uploadImages = [],
  setImageData,
  maxWidth,
  maxHeight,
  onImageClicked,
  onAddImage,
}: ImageThumbnailsProps<Entry>) {
  const { t } = useTranslation();
  const mayWrite = useAccessRight('WRITE', 'ASSET');
  // Waiting photos count towards the limit as well: if it is 5, three stored and two waiting ones
  // already hide the button.
  const mayAdd =
    onAddImage &&
    isPhoneShell() &&
    mayWrite &&
    displayImages.length + uploadImages.length < maxPositionImages;
  const size = { width: maxWidth, height: maxHeight };
  return (
    <div className={styles.tiles}>
      {displayImages.map((entry, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: an address may be empty, and is signed anew with every load
        <UnstyledBlockButton key={index} className={styles.tile} onClick={() => onImageClicked?.(entry)}>
          <Thumbnail address={entry.thumbnailURL} {...size} />
        </UnstyledBlockButton>
      ))}
      {uploadImages.map(({ ImageUrl }) => (
        <div key={ImageUrl} className={styles.tile}>
          <Thumbnail address={ImageUrl} {...size} />
          {setImageData && (
            <UnstyledBlockButton
              className={styles.remove}
              aria-label={t('position.images.remove')}
              onClick={() => setImageData(uploadImages.filter((image) => image.ImageUrl !== ImageUrl))}
            >
              <span className={styles.cross}>
                <Icon name="close" />
              </span>
            </UnstyledBlockButton>
          )}
        </div>
      ))}
      {mayAdd && (
        <UnstyledBlockButton
          className={styles.add}
          style={{ width: maxWidth / 2, height: maxHeight }}
          aria-label={t('position.images.add')}
          onClick={() => onAddImage()}
        >
          <Icon name="add-plus" size="medium" />
        </UnstyledBlockButton>
      )}
    </div>
  );
}

function Thumbnail({ address, ...size }: { address: string; width: number; height: number }) {
  const { t } = useTranslation();
  const { sensorImg } = useAppContext().brandConfig;
  // Holds the address that failed instead of a mere flag, so a newly signed address gets its own
  // try. Should the brand's picture fail too, the same address is set again, which changes nothing
  // and so can't loop.
  const [failedAddress, setFailedAddress] = useState('');
  return (
    <img
      {...size}
      src={address && address !== failedAddress ? address : sensorImg}
      alt={t('position.images.alt_thumbnail')}
      onError={() => setFailedAddress(address)}
    />
  );
}
