import type { UserConfig } from '../../../model/project-identity';
import { createImageAssociationRequest, createPresignedUrlRequest } from '../../../service/requests/images';
import { imageUploadHeaders, uploadToPresignedUrl } from './object-store';
import type { PendingImage, PendingImageUpload } from './pending-upload';

interface SendOptions {
  userConfig: Partial<UserConfig>;
  signal: AbortSignal;
  /** The object store has one more image. */
  onStored: () => void;
}

/** Stores and registers one image after the other, up to the first failure. Returns those that are left. */
export async function sendImages(
  { PositionId, SitePath, PositionPath, ImageData }: PendingImageUpload,
  { userConfig, signal, onStored }: SendOptions,
): Promise<PendingImage[]> {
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

  for (const [index, image] of ImageData.entries()) {
    let { PositionImageId } = image;
    try {
      signal.throwIfAborted();
      PositionImageId ??= await store(image);
      onStored();
      signal.throwIfAborted();
      await createImageAssociationRequest({ ...position, PositionImageId }).doRequest();
    } catch (error) {
      console.error('An image was not uploaded:', String(error));
      return [{ ...image, PositionImageId }, ...ImageData.slice(index + 1)];
    }
  }
  return [];
}
