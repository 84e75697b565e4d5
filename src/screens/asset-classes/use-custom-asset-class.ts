import { useEffect } from 'react';
import { type IsoClass, isKnownIsoClass } from '../../model/iso-classes';
import type { PositionRecord } from '../../model/records';
import type { AssetClass } from '../../model/wire-records';
import { useRequest } from '../../service/hooks/use-request';
import { getAssetClassRequest } from '../../service/requests/asset-classes';
import { useVisibilityState } from '../../shared/use-visibility-state';

/** Loads a position's class if it is one of the project's own. Never gives that of the position before. */
export function useCustomAssetClass(position: PositionRecord | undefined): AssetClass | undefined {
  const { data, doRequest } = useRequest(getAssetClassRequest);
  const name = position?.AssetClassName;
  const AssetClassId = isKnownIsoClass(name as IsoClass) ? undefined : position?.AssetClassId;
  const isVisible = useVisibilityState() === 'visible';

  // A new name tells that the class was edited.
  useEffect(() => {
    // The user has been told of a failure.
    if (AssetClassId && isVisible) doRequest({ AssetClassId }).catch(() => {});
  }, [AssetClassId, name, isVisible, doRequest]);

  return AssetClassId && data?.AssetClass.AssetClassId === AssetClassId ? data.AssetClass : undefined;
}
