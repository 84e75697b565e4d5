/*
 * Builds the requests that read and change asset classes, and the one that lists the positions
 * tied to a class. Reads go through buildRequest and writes through buildChange, and both get a
 * target, a reply reader and, where the store must follow, an action. The action takes the reply's
 * data and returns a slice action, so the screens see the result through the store. Reading a
 * single class names no action, so its caller works with the reply itself.
 */
import type { ServiceRequest } from '#src/model/wire-operations';
import {
  addAssetClassAssociations,
  setAssetClassAssociations,
} from '#src/store/slices/asset-class-associations';
import {
  addAssetClass,
  addAssetClasses,
  deleteAssetClass,
  setAssetClasses,
  updateAssetClass,
} from '#src/store/slices/asset-classes';
import { replyOf } from '../reply';
import { buildChange, buildRequest } from '../request-handle';
import { restServiceTargets } from '../targets';

export function listAssetClassesRequest(page: ServiceRequest<'ListAssetClasses'>) {
  return buildRequest({
    target: restServiceTargets.LIST_ASSET_CLASSES(page),
    method: 'get',
    reply: replyOf('ListAssetClasses', { AssetClassList: 'list' }),
    // The token of the request decides, not that of the reply. Without NextToken this is the first
    // page and starts the list over; with one it continues the list. Pages must therefore be asked
    // for in order, starting without a token.
    action: ({ AssetClassList }) =>
      page.NextToken ? addAssetClasses(AssetClassList) : setAssetClasses(AssetClassList),
  });
}

export function getAssetClassRequest(params: ServiceRequest<'GetAssetClass'>) {
  return buildRequest({
    target: restServiceTargets.GET_ASSET_CLASS(params),
    method: 'get',
    reply: replyOf('GetAssetClass', { AssetClass: 'record' }),
  });
}

/**
 * The function given to replyOf yields the sent class itself, as nothing is held in the store yet
 * that it could be completed from.
 */
export function createAssetClassRequest(body: ServiceRequest<'CreateAssetClass'>) {
  return buildChange({
    target: restServiceTargets.CREATE_ASSET_CLASS(),
    body,
    reply: replyOf('CreateAssetClass', { AssetClass: 'record' }, () => ({ AssetClass: body })),
    action: ({ AssetClass }) => addAssetClass(AssetClass),
  });
}

export function updateAssetClassRequest(body: ServiceRequest<'UpdateAssetClass'>) {
  return buildChange({
    target: restServiceTargets.UPDATE_ASSET_CLASS(),
    method: 'put',
    body,
    reply: replyOf('UpdateAssetClass', { AssetClass: 'record' }, ({ assetClasses }) => {
      // Finds nothing when the class was never listed. Spreading undefined adds no fields, so the
      // record then consists of the sent ones alone.
      const held = assetClasses.find(({ AssetClassId }) => AssetClassId === body.AssetClass.AssetClassId);
      // Sent fields win over held ones: a held { AssetClassId: 'c1', Name: 'Pump' } and a sent {
      // AssetClassId: 'c1', Name: 'Fan' } give the name 'Fan', while held fields that weren't sent
      // stay. A field sent as undefined still overwrites the held one.
      return { AssetClass: { ...held, ...body.AssetClass } };
    }),
    action: ({ AssetClass }) => updateAssetClass(AssetClass),
  });
}

export function deleteAssetClassRequest({ AssetClassId }: ServiceRequest<'DeleteAssetClass'>) {
  return buildChange({
    target: restServiceTargets.DELETE_ASSET_CLASS({ AssetClassId }),
    // The service takes a put without a body for a deletion here.
    method: 'put',
    isDeletion: true,
    // No reply is read here, so the id to remove comes from the request.
    action: () => deleteAssetClass(AssetClassId),
  });
}

/** Reads one page of the positions that use an asset class. */
export function listAssetClassPositionAssociationsRequest(
  params: ServiceRequest<'ListAssetClassPositionAssociations'>,
) {
  return buildRequest({
    target: restServiceTargets.LIST_ASSET_CLASS_POSITION_ASSOCIATIONS(params),
    method: 'get',
    isBackground: true,
    isAlertOnError: false,
    reply: replyOf('ListAssetClassPositionAssociations', { AssetClassAssociationList: 'list' }),
    action: ({ AssetClassAssociationList }) => {
      const page = {
        assetClassId: params.AssetClassId,
        assetClassAssociationList: AssetClassAssociationList,
      };
      // Both actions get the class id from the request, which tells whose associations these are.
      // As with the classes, a request without a token starts the list over.
      return params.NextToken ? addAssetClassAssociations(page) : setAssetClassAssociations(page);
    },
  });
}
