import { getServiceBaseUrl, getStageRegionEndpoints } from '#src/service/endpoints';
import { useRequest } from '#src/service/hooks/use-request';
import { listPositionImagesRequest } from '#src/service/requests/images';
import { imageServiceTargets } from '#src/service/targets';
import { isLoadingStatus } from '#src/shared/request-status';
import { useAppSelector } from '#src/store/store';

export interface PositionImageEntry {
  imageId: string;
  /** Both addresses are empty where the service gave none: a thumbnail takes it some seconds. */
  imageURL: string;
  thumbnailURL: string;
}

/** Asks the service for the images of a position, one question at a time. `images` is the last answer. */
export function usePositionImages(PositionId: string) {
  const userConfig = useAppSelector((state) => state.userConfig);
  const { data, status, errorMessage, doRequest } = useRequest(listPositionImagesRequest);

  function toAddress(address = '') {
    // The stage "mock" answers with relative addresses.
    if (!address || userConfig.stage !== 'mock') return address;
    return `${getServiceBaseUrl(imageServiceTargets.GET_POSITION_IMAGES, getStageRegionEndpoints(userConfig))}/${address}`;
  }

  return {
    images: data?.PositionImageAssociations.map(
      (image): PositionImageEntry => ({
        imageId: image.PositionImageId ?? '',
        imageURL: toAddress(image.DownloadOriginalImageUrl),
        thumbnailURL: toAddress(image.DownloadThumbnailImageUrl),
      }),
    ),
    isLoading: isLoadingStatus(status),
    /** Until there is an answer, also while it is tried again. */
    hasFailed: !data && errorMessage !== undefined,
    loadImages: (
      query: { ThumbnailOnly: true; isQuiet: boolean } | { PositionImageId: string; MaxResults: number },
    ) => doRequest({ ProjectId: userConfig.projectName ?? '', PositionId, ...query }),
  };
}
