/*
 * Answers the requests that concern the images of a position, all on the one image map of the
 * plant. An image passes through stages there: asking for an upload address stores an entry
 * without content or time, association demands the content and stamps addedAt, and from then on
 * the image is listed and counts towards the limit. Deletion removes the entry at any stage. The
 * helpers at the end hold the shared rules: which images a position has, whether one more fits,
 * and whether an image belongs to the position named.
 */
import { randomUUID } from 'node:crypto';
import { maxPositionImages } from '#src/model/app-config';
import { demand, known } from '../../common/service-error';
import type { Call, Operations } from '../operation';
import type { Plant, PositionImage } from '../plant/plant';

/** The service needs some seconds to make an image's thumbnail. */
const thumbnailDelay = 8000;
const largestImage = 10_000_000;

export const imageOperations = {
  CreatePositionImagePresignedUrl: {
    takes: { ProjectId: 'id', PositionId: 'id', ImageFileSizeInBytes: 'count', ImageContentType: 'id' },
    rights: { ASSET: 'WRITE' },
    refusal: 'ValidationException',
    answer({ PositionId, ImageFileSizeInBytes, ImageContentType }, { plant, project, origin }) {
      known(plant.positions.get(PositionId), 'The position', 'ResourceNotFoundException');
      demand(ImageContentType.startsWith('image/'), 'Only images can be uploaded.', 'ValidationException');
      demand(ImageFileSizeInBytes <= largestImage, 'The image is too large.', 'ValidationException');
      // Entries still waiting for their upload don't count here, so several addresses can be
      // handed out for the last free place. That is why association checks the room again.
      demandRoom(plant, PositionId);
      const PositionImageId = randomUUID();
      plant.images.set(PositionImageId, {
        positionId: PositionId,
        contentType: ImageContentType,
        size: ImageFileSizeInBytes,
      });
      return {
        UploadImageUrl: `${origin}/simulated/images/${PositionImageId}`,
        PositionImageId,
        CustomerLockaraKeyId: project.customerKeyId,
      };
    },
  },
  CreatePositionImageAssociation: {
    takes: { ProjectId: 'id', PositionId: 'id', PositionImageId: 'id' },
    rights: { ASSET: 'WRITE' },
    refusal: 'ValidationException',
    answer({ PositionId, PositionImageId }, { plant, now }) {
      const image = findImage(plant, PositionId, PositionImageId);
      demand(image.content, 'The image has not been uploaded.', 'ValidationException');
      demandRoom(plant, PositionId);
      // This time is what makes the image visible to imagesOf, and the wait for the thumbnail
      // starts from it.
      image.addedAt = now;
      return {};
    },
  },
  ListPositionImageAssociations: {
    takes: { ProjectId: 'id', PositionId: 'id', PositionImageId: 'id?', ThumbnailOnly: 'flag?' },
    rights: { ASSET: 'READ' },
    refusal: 'ValidationException',
    pages: { of: 'PositionImageAssociations', usual: 5, most: 5 },
    answer({ PositionId, PositionImageId, ThumbnailOnly }, call) {
      const images = imagesOf(call.plant, PositionId).filter(
        ([id]) => !PositionImageId || id === PositionImageId,
      );
      // ThumbnailOnly leaves out just the address of the original. The thumbnail's address appears
      // once the delay is over: an image added at 100000 has none at 107999 and gets it at 108000.
      return {
        PositionImageAssociations: images.map(([id, { addedAt = 0 }]) => ({
          PositionImageId: id,
          DownloadOriginalImageUrl: ThumbnailOnly ? undefined : downloadAddress(call, id),
          DownloadThumbnailImageUrl:
            call.now < addedAt + thumbnailDelay ? undefined : downloadAddress(call, id),
          Timestamp: addedAt,
        })),
      };
    },
  },
  DeletePositionImageAssociation: {
    takes: { ProjectId: 'id', PositionId: 'id', PositionImageId: 'id' },
    rights: { ASSET: 'WRITE' },
    refusal: 'ValidationException',
    answer({ PositionId, PositionImageId }, { plant }) {
      // Called for its refusal alone, so that an image can't be deleted by way of another
      // position.
      findImage(plant, PositionId, PositionImageId);
      plant.images.delete(PositionImageId);
      return {};
    },
  },
} satisfies Partial<Operations>;

function imagesOf({ images }: Plant, positionId: string): [string, PositionImage][] {
  // An entry without addedAt is an upload that was never associated. The order is that of the map,
  // so images stand in the order in which their addresses were asked for.
  return [...images].filter(([, image]) => image.positionId === positionId && image.addedAt);
}

function demandRoom(plant: Plant, positionId: string) {
  const message = 'The position has all the images that it may have.';
  demand(imagesOf(plant, positionId).length < maxPositionImages, message, 'ServiceQuotaExceededException');
}

function findImage({ images }: Plant, positionId: string, imageId: string): PositionImage {
  const image = images.get(imageId);
  // An unknown id and an image of another position end in the same refusal.
  const isItsOwn = image?.positionId === positionId;
  return known(isItsOwn ? image : undefined, 'The image', 'ResourceNotFoundException');
}

/** Demonstration projects name their images from the service's own address on. */
function downloadAddress({ project, origin }: Call, imageId: string): string {
  // In the mock stage the address is relative, so it depends on the page that uses it and not on
  // origin.
  const base = project.userConfig.stage === 'mock' ? '../..' : `${origin}/simulated`;
  return `${base}/images/${imageId}`;
}
