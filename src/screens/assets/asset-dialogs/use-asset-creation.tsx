import { useRef, useState } from 'react';
import { ApiErrorType } from '#src/model/api-error';
import { toAssetRecord, toPositionRecord } from '#src/model/record-converters';
import type { Asset } from '#src/model/wire-records';
import { ignoreFailure } from '#src/service/ignore-failure';
import type { SendNext } from '#src/service/request-handle';
import {
  createAssetRequest,
  createPositionRequest,
  deleteAssetRequest,
  findAssetRequest,
  storeCreated,
} from '#src/service/requests/assets';
import { getErrorType } from '#src/service/service-errors';
import { useIsMounted } from '#src/shared/use-is-mounted';
import { showError } from '#src/store/flash-messages';
import { deleteAsset, deletePosition } from '#src/store/slices/assets';
import { useAppDispatch } from '#src/store/store';
import { ServiceQuotaModal } from '#src/widgets/dialogs/service-quota-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';

interface AssetCreationOptions {
  resourceType: 'asset' | 'position';
  /** Its paths must stay the same for as long as the dialog is open. */
  draft: Asset & { SitePath: string; AssetPath: string };
  onCreated: (asset: Asset) => void;
  /** Closes the dialog when the service calls the request invalid. After any other failure it stays open. */
  onRefused: () => void;
}

const createRequests = { asset: createAssetRequest, position: createPositionRequest };
const removals = {
  asset: (asset: Asset) => deleteAsset({ asset: toAssetRecord(asset) }),
  position: (asset: Asset) => deletePosition({ position: toPositionRecord(asset) }),
};
const enteredMembers = ['DisplayName', 'Type', 'AssetClassId', 'Make', 'Model', 'SerialNumber'] as const;

/** What the confirm button does in a dialog that adds an asset or a position. */
export function useAssetCreation({ resourceType, draft, onCreated, onRefused }: AssetCreationOptions) {
  const [isOverQuota, setOverQuota] = useState(false);
  const dispatch = useAppDispatch();
  const isMounted = useIsMounted();
  const mayExist = useRef(false);
  const search = useRef(new AbortController());

  async function create(sendNext: SendNext) {
    search.current = new AbortController();
    const { signal } = search.current;
    const found = await findCreated(sendNext);
    signal.throwIfAborted();
    const { Asset } = found ?? (await sendNext(createRequests[resourceType]({ Asset: draft }))).data;
    onCreated(Asset);
  }

  /** In poor reception an earlier request may have arrived and only its answer been lost. */
  async function findCreated(sendNext: SendNext): Promise<{ Asset: Asset } | undefined> {
    if (!mayExist.current) return undefined;
    const found = await sendNext(findAssetRequest(draft)).catch(ignoreFailure);
    if (!found) return undefined;
    if (enteredMembers.every((member) => (found.data.Asset[member] ?? '') === (draft[member] ?? ''))) {
      dispatch(storeCreated[resourceType](found.data));
      return found.data;
    }
    // What was typed since then counts: it is made anew.
    await sendNext(deleteAssetRequest(draft));
    dispatch(removals[resourceType](found.data.Asset));
    return undefined;
  }

  function onError(error: unknown) {
    const type = getErrorType(error);
    if (!type) mayExist.current = true;
    if (type === ApiErrorType.SERVICE_QUOTA_EXCEEDED) setOverQuota(true);
    if (type === ApiErrorType.INVALID_REQUEST) {
      void showError(
        resourceType === 'asset'
          ? 'errors.invalid_request.create_asset'
          : 'errors.invalid_request.create_position',
      );
      if (isMounted.current) onRefused();
    }
  }

  return {
    ...useConfirmRequest({ request: { doRequest: create }, onError }),
    /** For whoever goes back within the dialog, to change what a second try is about to send. */
    holdBack: () => search.current.abort(),
    quotaModal: isOverQuota && (
      <ServiceQuotaModal resourceType={resourceType} onDismiss={() => setOverQuota(false)} />
    ),
  };
}
