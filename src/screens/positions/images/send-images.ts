import type { UserConfig } from '#src/model/project-identity';
import {
  createImageAssociationRequest,
  createPresignedUrlRequest,
  listPositionImagesRequest,
} from '#src/service/requests/images';
import { isResourceNotFoundError } from '#src/service/service-errors';
import { imageUploadHeaders, uploadToPresignedUrl } from './object-store';
import type { PendingImage, PendingImageUpload } from './pending-upload';

interface SendOptions {
  userConfig: Partial<UserConfig>;
  signal: AbortSignal;
  /** The object store has one more image. */
  onStored: () => void;
}

/**
 * Stores and registers one image after the other, up to the first failure. After one it returns the images that are
 * worth another try.
 */
export async function sendImages(
  { PositionId, SitePath, PositionPath, ImageData }: PendingImageUpload,
  { userConfig, signal, onStored }: SendOptions,
): Promise<PendingImage[] | undefined> {
  const position = { ProjectId: userConfig.projectName ?? '', PositionId };

  async function store({ ImageBlob, ImageSize }: PendingImage): Promise<string> {
    const { data } = await createPresignedUrlRequest({
      ...position,
      ImageFileSizeInBytes: ImageSize,
      ImageContentType: ImageBlob.type,
    }).doRequest();
    signal.throwIfAborted();
    if (!data.UploadImageUrl || !data.PositionImageId) throw new Error('The service named no address.');
    const headers = imageUploadHeaders(
      ImageBlob,
      userConfig,
      SitePath,
      PositionPath,
      data.CustomerLockaraKeyId,
    );
    await uploadToPresignedUrl(data.UploadImageUrl, ImageBlob, headers, signal);
    return data.PositionImageId;
  }

  /** In poor reception the registration may have arrived and only its answer been lost. */
  async function isRegistered({ PositionImageId }: PendingImage): Promise<boolean> {
    if (!PositionImageId) return false;
    const { data } = await listPositionImagesRequest({ ...position, ThumbnailOnly: true }).doRequest();
    return data.PositionImageAssociations.some((image) => image.PositionImageId === PositionImageId);
  }

  for (const [index, image] of ImageData.entries()) {
    let { PositionImageId } = image;
    try {
      signal.throwIfAborted();
      PositionImageId ??= await store(image);
      onStored();
      if (await isRegistered(image)) continue;
      signal.throwIfAborted();
      await createImageAssociationRequest({ ...position, PositionImageId }).doRequest();
    } catch (error) {
      console.error('An image was not uploaded:', String(error));
      if (isResourceNotFoundError(error)) {
        // Before the bytes are stored only the position can be missing; afterwards they may have expired.
        if (!PositionImageId) return [];
        PositionImageId = undefined;
      }
      return [{ ...image, PositionImageId }, ...ImageData.slice(index + 1)];
    }
  }
  return undefined;
}
