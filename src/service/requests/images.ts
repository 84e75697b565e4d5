/*
 * Builds the requests for the images of a position. Adding one takes two of them in order: first
 * the upload address and image id are asked for, then, once the image is uploaded, it is
 * associated with the position. None of them names an action, so a list that is on screen has to
 * be read again or changed by the caller.
 */
import type { ServiceRequest } from '#src/model/wire-operations';
import { replyOf } from '../reply';
import { buildChange, buildRequest } from '../request-handle';
import { restServiceTargets } from '../targets';

/** Asks where to upload the image of a position. */
export function createPresignedUrlRequest(body: ServiceRequest<'CreatePositionImagePresignedUrl'>) {
  return buildRequest({
    target: restServiceTargets.CREATE_PRESIGNED_URL(body),
    body,
    reply: replyOf('CreatePositionImagePresignedUrl', { UploadImageUrl: 'text', PositionImageId: 'text' }),
  });
}

/** Makes an uploaded image one of the position's. */
export function createImageAssociationRequest(body: ServiceRequest<'CreatePositionImageAssociation'>) {
  // The body is used twice, to build the target and as what is sent.
  return buildChange({ target: restServiceTargets.CREATE_IMAGE_ASSOCIATION(body), body });
}

export function listPositionImagesRequest({
  isQuiet = false,
  ...params
}: ServiceRequest<'ListPositionImageAssociations'> & { isQuiet?: boolean }) {
  // isQuiet is split off, so it doesn't get into the target. It turns off just the alert and
  // doesn't make the request a background one.
  return buildRequest({
    target: restServiceTargets.LIST_POSITION_IMAGES(params),
    method: 'get',
    isAlertOnError: !isQuiet,
    reply: replyOf('ListPositionImageAssociations', { PositionImageAssociations: 'list' }),
  });
}

export function deletePositionImageRequest(params: ServiceRequest<'DeletePositionImageAssociation'>) {
  // The parameters name the image in the target; there is no body.
  return buildChange({
    target: restServiceTargets.DELETE_POSITION_IMAGE(params),
    method: 'delete',
    isDeletion: true,
  });
}
