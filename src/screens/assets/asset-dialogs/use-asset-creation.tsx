import { useRef, useState } from 'react';
import { ApiErrorType } from '#src/model/api-error';
import type { Asset } from '#src/model/wire-records';
import { createAssetRequest, createPositionRequest, findCreatedRequest } from '#src/service/requests/assets';
import { getErrorType } from '#src/service/service-errors';
import { useIsMounted } from '#src/shared/use-is-mounted';
import { showError } from '#src/store/flash-messages';
import { ServiceQuotaModal } from '#src/widgets/dialogs/service-quota-modal';
import { useConfirmRequest } from '#src/widgets/dialogs/use-confirm-request';

interface AssetCreationOptions {
  resourceType: 'asset' | 'position';
  /** Its paths must stay the same for as long as the dialog is open. */
  draft: Asset & { SitePath: string; AssetPath: string };
  onCreated: (asset: Asset) => void;
  /** Closes the dialog. After any other failure it stays open for another try. */
  onRefused: () => void;
}

const createRequests = { asset: createAssetRequest, position: createPositionRequest };

/** What the confirm button does in a dialog that adds an asset or a position. */
export function useAssetCreation({ resourceType, draft, onCreated, onRefused }: AssetCreationOptions) {
  const [isOverQuota, setOverQuota] = useState(false);
  const isMounted = useIsMounted();
  const mayExist = useRef(false);

  async function create() {
    // In poor reception the request may have arrived and only its answer been lost.
    const found = mayExist.current
      ? await findCreatedRequest(resourceType, draft)
          .doRequest()
          .catch(() => undefined)
      : undefined;
    const { data } = found ?? (await createRequests[resourceType]({ Asset: draft }).doRequest());
    onCreated(data.Asset);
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
    quotaModal: isOverQuota && (
      <ServiceQuotaModal resourceType={resourceType} onDismiss={() => setOverQuota(false)} />
    ),
  };
}
