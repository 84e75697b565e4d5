import { toAssetRecord, toPositionRecord } from '../../model/record-converters';
import type { ServiceRequest } from '../../model/wire-operations';
import { createAsset, createPosition } from '../../store/slices/assets';
import { replyOf } from '../reply';
import { buildRequest } from '../request-handle';
import { restServiceTargets, serviceTargets } from '../targets';

export function listAssetsRequest({ Recursive = false, ...body }: ServiceRequest<'ListAssets'>) {
  return buildRequest({
    target: serviceTargets.LIST_ASSETS,
    body: { ...body, Recursive },
    reply: replyOf('ListAssets', { AssetList: 'list' }),
  });
}

/** Gets an asset or a position. */
export function getAssetRequest(body: ServiceRequest<'GetAsset'>) {
  return buildRequest({
    target: serviceTargets.GET_ASSET,
    body,
    reply: replyOf('GetAsset', { Asset: 'record' }),
  });
}

export function createAssetRequest(body: ServiceRequest<'CreateAsset'>) {
  return buildRequest({
    target: serviceTargets.CREATE_ASSET,
    body,
    reply: replyOf('CreateAsset', { Asset: 'record' }),
    action: ({ Asset }) => createAsset({ asset: toAssetRecord(Asset) }),
  });
}

export function createPositionRequest(body: ServiceRequest<'CreateAsset'>) {
  return buildRequest({
    target: serviceTargets.CREATE_ASSET,
    body,
    reply: replyOf('CreateAsset', { Asset: 'record' }),
    action: ({ Asset }) => createPosition({ position: toPositionRecord(Asset) }),
  });
}

/** Updates an asset or a position. */
export function updateAssetRequest(body: ServiceRequest<'UpdateAsset'>) {
  return buildRequest({
    target: serviceTargets.UPDATE_ASSET,
    body,
    reply: replyOf('UpdateAsset', { Asset: 'record' }),
  });
}

/** Moves an asset to another location. */
export function updateAssetParentRequest({
  ProjectId,
  AssetId,
  ...body
}: ServiceRequest<'UpdateAssetParent'>) {
  return buildRequest({
    target: restServiceTargets.UPDATE_ASSET_PARENT({ ProjectId, AssetId }),
    method: 'put',
    body,
  });
}

/** Deletes an asset or a position. */
export function deleteAssetRequest({ SitePath, AssetPath }: ServiceRequest<'DeleteAsset'>) {
  return buildRequest({ target: serviceTargets.DELETE_ASSET, body: { SitePath, AssetPath } });
}

export function createAssetStateTransitionRequest({
  SitePath,
  AssetPath,
  State,
  ClosureCode,
}: ServiceRequest<'CreateAssetStateTransition'>) {
  return buildRequest({
    target: serviceTargets.CREATE_ASSET_TRANSITION,
    body: { SitePath, AssetPath, State, ClosureCode },
    isBackground: true,
    reply: replyOf('CreateAssetStateTransition', {}),
  });
}

export function listAssetStateTransitionsRequest(body: ServiceRequest<'ListAssetStateTransitions'>) {
  return buildRequest({
    target: serviceTargets.LIST_ASSET_STATE_TRANSITIONS,
    body,
    isBackground: true,
    isAlertOnError: false,
    reply: replyOf('ListAssetStateTransitions', { AssetStateTransitionList: 'list' }),
  });
}
