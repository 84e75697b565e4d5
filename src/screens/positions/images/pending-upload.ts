import { createSharedState } from '#src/shared/shared-state';

/** A photo that waits for its upload. */
export interface PendingImage {
  ImageBlob: Blob;
  /** An object address, to show it meanwhile. */
  ImageUrl: string;
  ImageName: string;
  /** Bytes. */
  ImageSize: number;
  /** Set when an upload broke off after the object store had taken the bytes: they aren't sent twice. */
  PositionImageId?: string;
}

export interface PendingImageUpload {
  PositionId: string;
  /** The position's `AssetPath`. */
  PositionPath?: string;
  SitePath?: string;
  ImageData: PendingImage[];
}

export const ImageUploadState = { RESET: -1, INIT: 0, UPLOADING: 1, DONE: 2, CANCELED: 3, ERROR: 4 } as const;
export type ImageUploadState = (typeof ImageUploadState)[keyof typeof ImageUploadState];

/** The one upload that goes on behind the screens. Setting another one cancels it. */
export const {
  useValue: useUploadImageData,
  get: getUploadImageData,
  set: setUploadImageData,
} = createSharedState<PendingImageUpload | undefined>(undefined);

/** Only `useImageUpload` sets it. Every state is rendered, so an effect may wait for DONE. */
export const { useValue: useUploadImageState, set: setUploadImageState } =
  createSharedState<ImageUploadState>(ImageUploadState.INIT);
