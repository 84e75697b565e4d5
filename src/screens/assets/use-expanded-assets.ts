/*
 * Keeps the set of unfolded assets as state and adds the parent of the position on screen.
 */
import { useCallback, useLayoutEffect, useState } from 'react';
import { useCurrentVirtualAsset } from '#src/context/place/use-current-virtual-asset';

export interface Expansion {
  expandedAssets: ReadonlySet<string>;
  setExpanded: (assetId: string, isExpanded: boolean) => void;
}

/** Which assets are unfolded; their rows come and go. That of the position on screen unfolds by itself. */
export function useExpandedAssets(): Expansion {
  const [expandedAssets, setExpandedAssets] = useState<ReadonlySet<string>>(new Set());
  const setExpanded = useCallback((assetId: string, isExpanded: boolean) => {
    setExpandedAssets((before) => {
      // A copy, because React skips the render when it is given the same set again.
      const after = new Set(before);
      if (isExpanded) after.add(assetId);
      else after.delete(assetId);
      return after;
    });
  }, []);

  const parentId = useCurrentVirtualAsset().position?.AssetId;
  // Unfolds before the browser paints. Another position of the same asset leaves parentId
  // unchanged and doesn't run this again.
  useLayoutEffect(() => {
    if (parentId) setExpanded(parentId, true);
  }, [parentId, setExpanded]);

  return { expandedAssets, setExpanded };
}
