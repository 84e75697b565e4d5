/*
 * Builds the requests for assets and positions, which share the same operations and wire record
 * and differ in how the answer is stored. Converters turn wire records into asset or position
 * records on the way into the store, and back again where an update is completed from what the
 * store holds. Several requests name no action: the caller then decides what happens to the store.
 * The list settings and the actions for created records are kept as shared objects, so that other
 * requests can be put together from them.
 */
import { toAssetId, toLocationId } from '#src/model/identifiers';
import {
  assetRecordToAsset,
  positionRecordToAsset,
  toAssetRecord,
  toPositionRecord,
} from '#src/model/record-converters';
import type { AssetRecord } from '#src/model/records';
import type { ServiceRequest } from '#src/model/wire-operations';
import type { Asset } from '#src/model/wire-records';
import type { RootState } from '#src/store/root-reducer';
import {
  createAsset,
  createPosition,
  setPositions,
  updateAsset,
  updatePosition,
} from '#src/store/slices/assets';
import { createPagedRequest } from '../paged-request';
import { replyOf } from '../reply';
import { buildChange, buildRequest } from '../request-handle';
import type { ReplyActions } from '../send-request';
import { restServiceTargets, serviceTargets } from '../targets';

/**
 * Shared by the single read and the paged one, so that both read the same reply. AssetPage is
 * derived from it as well and follows when the reply changes.
 */
const assetList = {
  target: serviceTargets.LIST_ASSETS,
  reply: replyOf('ListAssets', { AssetList: 'list' }),
};

/** Reads a list of assets page after page. */
export const allPages = {
  ...assetList,
  pages: Number.POSITIVE_INFINITY,
  // The spread of the later page comes first, so its other fields, such as a token for the next
  // page, replace the earlier ones. The joined list must come after it, or the later page's list
  // would win: [a, b] and then [c] give [a, b, c].
  mergeData: (all: AssetPage, page: AssetPage) => ({
    ...page,
    AssetList: [...all.AssetList, ...page.AssetList],
  }),
};

/**
 * What the reply reader returns for one page, which is also the shape of the merged pages.
 */
export type AssetPage = ReturnType<typeof assetList.reply.read>;

/**
 * Recursive is sent even when the caller leaves it out. There is no action: the caller gets the
 * list and stores it if need be.
 */
export function listAssetsRequest({ Recursive = false, ...body }: ServiceRequest<'ListAssets'>) {
  return buildRequest({ ...assetList, body: { ...body, Recursive } });
}

/** Stores the positions of one asset, all of them: together they tell its state, unless that is `listed` anew by then. */
export function listPositionsRequest({
  Recursive = false,
  listed,
  isAlertOnError,
  ...asset
}: ServiceRequest<'ListAssets'> & { listed?: AssetRecord; isAlertOnError?: boolean }) {
  // `listed` and isAlertOnError are taken out of the parameters beforehand, so neither ends up in
  // the body.
  return createPagedRequest({
    ...allPages,
    body: { ...asset, Recursive },
    isAlertOnError,
    // The asset's id is worked out from the same parameters that were sent, and so the positions
    // are filed under the asset that was asked for. `listed` is handed on as it came.
    action: ({ AssetList }) =>
      setPositions({ AssetId: toAssetId(asset), PositionList: AssetList.map(toPositionRecord), listed }),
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

/**
 * ParentId stands before the spread, so the one made from SitePath is a default: a ParentId that
 * the asset brings along wins. A position gets no parent worked out here.
 */
export const storeCreated = {
  /** A new asset stands where its path says: it hasn't been moved yet. */
  asset: ({ Asset }: { Asset: Asset }) =>
    createAsset({ asset: toAssetRecord({ ParentId: toLocationId(Asset.SitePath), ...Asset }) }),
  // Goes with createPositionRequest. A position stored through `asset` would be converted to an
  // asset record instead.
  position: ({ Asset }: { Asset: Asset }) => createPosition({ position: toPositionRecord(Asset) }),
};

/**
 * Sends the same operation as createPositionRequest. Only the action tells the two apart, so the
 * caller has to know which kind it creates.
 */
export function createAssetRequest(body: ServiceRequest<'CreateAsset'>) {
  return buildChange({
    target: serviceTargets.CREATE_ASSET,
    body,
    reply: replyOf('CreateAsset', { Asset: 'record' }, () => body),
    action: storeCreated.asset,
  });
}

/**
 * The sent body serves as the known record here too, since a new position can't be held in the
 * store yet.
 */
export function createPositionRequest(body: ServiceRequest<'CreateAsset'>) {
  return buildChange({
    target: serviceTargets.CREATE_ASSET,
    body,
    reply: replyOf('CreateAsset', { Asset: 'record' }, () => body),
    action: storeCreated.position,
  });
}

/** Looks for an asset or position that may not be there. Fails quietly where it is not. */
export function findAssetRequest({ SitePath, AssetPath }: ServiceRequest<'GetAsset'>) {
  // Takes just the two paths from the parameters. Otherwise it asks the same as getAssetRequest,
  // but without the alert.
  return buildRequest({
    target: serviceTargets.GET_ASSET,
    body: { SitePath, AssetPath },
    isAlertOnError: false,
    reply: replyOf('GetAsset', { Asset: 'record' }),
  });
}

/** Updates an asset or a position. */
export function updateAssetRequest(
  body: ServiceRequest<'UpdateAsset'>,
  action?: ReplyActions<{ Asset: Asset }>['action'],
) {
  // The id is worked out from the sent asset, so its paths must be those under which the record is
  // held. Sent fields are laid over the held ones. Without an `action` from the caller the request
  // names none, and the store isn't told through it.
  return buildChange({
    target: serviceTargets.UPDATE_ASSET,
    body,
    reply: replyOf('UpdateAsset', { Asset: 'record' }, (state) => ({
      Asset: { ...findHeld(state, toAssetId(body.Asset)), ...body.Asset },
    })),
    action,
  });
}

/**
 * Looks up what the store holds of an asset or a position and returns it in wire form, because the
 * caller merges it with a wire record. Positions are searched before assets, and the current
 * record before the lists. Returns undefined when the id is in none of them.
 */
function findHeld({ assets }: RootState, id: string): Asset | undefined {
  // Accepts undefined, as there may be no current position or asset.
  const hasId = (record: { Id: string } | undefined) => record?.Id === id;
  // The position lists are kept under keys, so they are flattened first: a current p1 and { a:
  // [p2], b: [p3, p4] } are searched as [p1, p2, p3, p4]. The first match wins.
  const position = [assets.currentPosition, ...Object.values(assets.positionLists).flat()].find(hasId);
  if (position) return positionRecordToAsset(position);
  const asset = [assets.currentAsset, ...assets.currentAssetList].find(hasId);
  // Converts only what was found; undefined passes through, and the update then carries just the
  // sent fields.
  return asset && assetRecordToAsset(asset);
}

export function renameAssetRequest(body: ServiceRequest<'UpdateAsset'>) {
  // The action gets the whole asset, completed by updateAssetRequest, and not just the new name,
  // so toAssetRecord has the other fields to work with.
  return updateAssetRequest(body, ({ Asset }) =>
    updateAsset({ asset: toAssetRecord(Asset), isEventualConsistent: false }),
  );
}

export function updatePositionRequest(body: ServiceRequest<'UpdateAsset'>) {
  // The same update as for an asset, but converted and stored as a position.
  return updateAssetRequest(body, ({ Asset }) => updatePosition({ position: toPositionRecord(Asset) }));
}

/** Moves an asset to another location. */
export function updateAssetParentRequest({
  ProjectId,
  AssetId,
  ...body
}: ServiceRequest<'UpdateAssetParent'>) {
  // ProjectId and AssetId go into the target, and only the rest is sent as the body. No action is
  // named, so whoever moves an asset has to bring the store up to date.
  return buildChange({
    target: restServiceTargets.UPDATE_ASSET_PARENT({ ProjectId, AssetId }),
    method: 'put',
    body,
  });
}

/** Deletes an asset or a position. */
export function deleteAssetRequest({ SitePath, AssetPath }: ServiceRequest<'DeleteAsset'>) {
  // Names no action either: this function doesn't know whether an asset or a position goes, so
  // removing it from the store is up to the caller.
  return buildChange({
    target: serviceTargets.DELETE_ASSET,
    body: { SitePath, AssetPath },
    isDeletion: true,
  });
}

export function createAssetStateTransitionRequest({
  SitePath,
  AssetPath,
  State,
  ClosureCode,
}: ServiceRequest<'CreateAssetStateTransition'>) {
  // Picks the four fields one by one, so anything else on the parameters stays out of the body.
  return buildChange({
    target: serviceTargets.CREATE_ASSET_TRANSITION,
    body: { SitePath, AssetPath, State, ClosureCode },
    isBackground: true,
    reply: replyOf('CreateAssetStateTransition', {}),
  });
}

export function listAssetStateTransitionsRequest(body: ServiceRequest<'ListAssetStateTransitions'>) {
  // Runs in the background and without an alert, so a caller that needs the history must deal with
  // the failure itself.
  return buildRequest({
    target: serviceTargets.LIST_ASSET_STATE_TRANSITIONS,
    body,
    isBackground: true,
    isAlertOnError: false,
    reply: replyOf('ListAssetStateTransitions', { AssetStateTransitionList: 'list' }),
  });
}
