import { isSound } from '#src/model/asset-urgency';
import { toAssetId, toLocationId } from '#src/model/identifiers';
import {
  assetRecordToAsset,
  pathsOfId,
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
  deleteAsset,
  renewWorstAssets,
  setPositions,
  updateAsset,
  updatePosition,
} from '#src/store/slices/assets';
import { createPagedRequest } from '../paged-request';
import { replyOf } from '../reply';
import { buildChange, buildRequest } from '../request-handle';
import type { ReplyActions } from '../send-request';
import { restServiceTargets, serviceTargets } from '../targets';

const assetList = {
  target: serviceTargets.LIST_ASSETS,
  reply: replyOf('ListAssets', { AssetList: 'list' }),
};

const allPages = {
  ...assetList,
  pages: Number.POSITIVE_INFINITY,
  mergeData: (all: AssetPage, page: AssetPage) => ({
    ...page,
    AssetList: [...all.AssetList, ...page.AssetList],
  }),
};

type AssetPage = ReturnType<typeof assetList.reply.read>;

export function listAssetsRequest({ Recursive = false, ...body }: ServiceRequest<'ListAssets'>) {
  return buildRequest({ ...assetList, body: { ...body, Recursive } });
}

/** So many assets are read one by one rather than looked for in their list. */
const fewAssets = 10;

/**
 * Brings a long list of assets up to date where it matters: from its top, where the worst stand, down to the first
 * sound one. An ill one that is shown and missing there has recovered or is gone: a few are left to
 * `reviewAssetRequest`, for more it goes on reading, as far as the list is shown.
 */
export function listWorstAssetsRequest({
  shown,
  ...body
}: ServiceRequest<'ListAssets'> & { shown: readonly AssetRecord[] }) {
  const isAllRead = ({ AssetList }: AssetPage) => AssetList.length >= shown.length;
  return createPagedRequest({
    ...allPages,
    body,
    isBackground: true,
    isEnough: (page) =>
      isAllRead(page) ||
      (isSound(page.AssetList.at(-1) ?? {}) && findUnlistedIll(shown, page).length <= fewAssets),
    action: (page) =>
      renewWorstAssets({ AssetList: page.AssetList.map(toAssetRecord), shown: isAllRead(page) ? shown : [] }),
  });
}

/** The ill ones among the assets `shown` that the service no longer lists with the worst. */
export function findUnlistedIll(shown: readonly AssetRecord[], { AssetList }: AssetPage): AssetRecord[] {
  const ids = new Set(AssetList.map(toAssetId));
  return shown.filter((asset) => !isSound(asset) && !ids.has(asset.Id));
}

/** Reads an asset that its list no longer holds among the worst. If it is ill all the same, it stands elsewhere now. */
export function reviewAssetRequest(shown: AssetRecord) {
  return buildRequest({
    target: serviceTargets.GET_ASSET,
    body: pathsOfId(shown.Id),
    isBackground: true,
    isAlertOnError: false,
    reply: replyOf('GetAsset', { Asset: 'record' }),
    action({ Asset }) {
      const asset = toAssetRecord(Asset);
      const isMoved = !isSound(asset) && asset.ParentId !== shown.ParentId;
      return isMoved ? deleteAsset({ asset }) : updateAsset({ asset, isEventualConsistent: true });
    },
  });
}

/** Stores the positions of one asset, all of them: together they tell its state, unless that is `listed` anew by then. */
export function listPositionsRequest({
  Recursive = false,
  listed,
  isAlertOnError,
  ...asset
}: ServiceRequest<'ListAssets'> & { listed?: AssetRecord; isAlertOnError?: boolean }) {
  return createPagedRequest({
    ...allPages,
    body: { ...asset, Recursive },
    isAlertOnError,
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

export const storeCreated = {
  /** A new asset stands where its path says: it hasn't been moved yet. */
  asset: ({ Asset }: { Asset: Asset }) =>
    createAsset({ asset: toAssetRecord({ ParentId: toLocationId(Asset.SitePath), ...Asset }) }),
  position: ({ Asset }: { Asset: Asset }) => createPosition({ position: toPositionRecord(Asset) }),
};

export function createAssetRequest(body: ServiceRequest<'CreateAsset'>) {
  return buildChange({
    target: serviceTargets.CREATE_ASSET,
    body,
    reply: replyOf('CreateAsset', { Asset: 'record' }, () => body),
    action: storeCreated.asset,
  });
}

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
  return buildChange({
    target: serviceTargets.UPDATE_ASSET,
    body,
    reply: replyOf('UpdateAsset', { Asset: 'record' }, (state) => ({
      Asset: { ...findHeld(state, toAssetId(body.Asset)), ...body.Asset },
    })),
    action,
  });
}

function findHeld({ assets }: RootState, id: string): Asset | undefined {
  const hasId = (record: { Id: string } | undefined) => record?.Id === id;
  const position = [assets.currentPosition, ...Object.values(assets.positionLists).flat()].find(hasId);
  if (position) return positionRecordToAsset(position);
  const asset = [assets.currentAsset, ...assets.currentAssetList].find(hasId);
  return asset && assetRecordToAsset(asset);
}

export function renameAssetRequest(body: ServiceRequest<'UpdateAsset'>) {
  return updateAssetRequest(body, ({ Asset }) =>
    updateAsset({ asset: toAssetRecord(Asset), isEventualConsistent: false }),
  );
}

export function updatePositionRequest(body: ServiceRequest<'UpdateAsset'>) {
  return updateAssetRequest(body, ({ Asset }) => updatePosition({ position: toPositionRecord(Asset) }));
}

/** Moves an asset to another location. */
export function updateAssetParentRequest({
  ProjectId,
  AssetId,
  ...body
}: ServiceRequest<'UpdateAssetParent'>) {
  return buildChange({
    target: restServiceTargets.UPDATE_ASSET_PARENT({ ProjectId, AssetId }),
    method: 'put',
    body,
  });
}

/** Deletes an asset or a position. */
export function deleteAssetRequest({ SitePath, AssetPath }: ServiceRequest<'DeleteAsset'>) {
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
  return buildChange({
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
