import { isKnownIsoClass } from '#src/model/iso-classes';
import type { PositionRecord } from '#src/model/records';
import type { AssetClass } from '#src/model/wire-records';
import { useAutoRefresh } from '#src/service/hooks/use-auto-refresh';
import { useRequest } from '#src/service/hooks/use-request';
import { getAssetClassRequest } from '#src/service/requests/asset-classes';

/** Loads a position's class if it is one of the project's own. Never gives that of the position before. */
export function useCustomAssetClass(position: PositionRecord | undefined): AssetClass | undefined {
  const { data, doRequest } = useRequest(getAssetClassRequest);
  const name = position?.AssetClassName || position?.IsoClass;
  const AssetClassId = isKnownIsoClass(name) ? undefined : position?.AssetClassId;
  useAutoRefresh(() => AssetClassId && doRequest({ AssetClassId }), {
    autoRefresh: false,
    // A new name tells that the class was edited.
    restartOn: [AssetClassId, name],
  });

  return AssetClassId && data?.AssetClass.AssetClassId === AssetClassId ? data.AssetClass : undefined;
}
