import { useEffect, useLayoutEffect, useState } from 'react';
import type { AssetRecord } from '#src/model/records';
import { getHistory } from '#src/routing/hash-history';
import { navigateToAssetDebounced } from '#src/routing/navigate-to-asset';
import { useLocation } from '#src/routing/use-location';
import { useEventCallback } from '#src/shared/use-event-callback';

/** The arrow keys select row after row at once, and only the asset on which they come to rest is opened. */
export function useKeyboardSelection(items: readonly AssetRecord[]) {
  const [selectedId, setSelectedId] = useState<string>();
  useEffect(() => {
    if (selectedId) {
      return navigateToAssetDebounced(getHistory(), { Id: selectedId }, () => setSelectedId(undefined));
    }
  }, [selectedId]);

  const location = useLocation();
  // Who goes elsewhere meanwhile must not be fetched back.
  useLayoutEffect(() => setSelectedId(undefined), [location]);

  const selectNeighbour = useEventCallback((assetId: string, step: -1 | 1) => {
    const neighbour = items[items.findIndex(({ Id }) => Id === assetId) + step];
    if (neighbour) setSelectedId(neighbour.Id);
  });
  return { selectedId, selectNeighbour };
}
