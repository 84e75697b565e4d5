import { useStore } from 'react-redux';
import { defaultRefreshInterval } from '#src/model/app-config';
import { isSound } from '#src/model/asset-urgency';
import { toAssetId } from '#src/model/identifiers';
import { pathsOfId, toAssetRecord } from '#src/model/record-converters';
import type { AssetRecord } from '#src/model/records';
import type { ServiceRequest } from '#src/model/wire-operations';
import type { RootState } from '#src/store/root-reducer';
import { deleteAsset, renewWorstAssets, updateAsset } from '#src/store/slices/assets';
import { createPagedRequest } from '../paged-request';
import { replyOf } from '../reply';
import { buildRequest } from '../request-handle';
import { type AssetPage, allPages } from '../requests/assets';
import { isRecordMissing } from '../service-errors';
import { serviceTargets } from '../targets';
import { useAutoRefresh } from './use-auto-refresh';
import { useRequest } from './use-request';

/**
 * Keeps a long list of assets true. As a whole it is reloaded seldom, but its alarms and its recoveries are to show as
 * soon as those of a short one. The service lists the worst first, so every alarm is found from the top down to the
 * first sound asset. One that is shown as ill and is missing there has recovered, was moved or is gone: of those, a few
 * are read one by one, and for more the reading goes on, as far as the list is shown.
 */
export function useWorstAssets(body: ServiceRequest<'ListAssets'>): void {
  const store = useStore<RootState>();
  const { doRequest, cancel, status } = useRequest(listWorstAssetsRequest);
  const review = (asset: AssetRecord) =>
    reviewAssetRequest(asset)
      .doRequest()
      .catch((error: unknown) => {
        if (!isRecordMissing(error)) throw error;
        store.dispatch(deleteAsset({ asset }));
      });
  useAutoRefresh(
    async (isImmediate) => {
      // Whatever calls at once reloads the list itself.
      if (isImmediate) cancel();
      // Many pages may take longer than the interval: begun anew each time, they would never be read to the end.
      if (isImmediate || status === 'LOADING') return;
      const readList = () => store.getState().assets.currentAssetList;
      const worst = await doRequest({ ...body, shown: readList() });
      await Promise.all(findUnlistedIll(readList(), worst).map(review));
    },
    { interval: defaultRefreshInterval },
  );
}

/** So many assets are read one by one rather than looked for in their list. */
const fewAssets = 10;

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
function findUnlistedIll(shown: readonly AssetRecord[], { AssetList }: AssetPage): AssetRecord[] {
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
