import { useEffect, useState } from 'react';
import type { AssetRecord } from '#src/model/records';
import { useAppSelector } from '#src/store/store';

const lookAgainInterval = 100;

/**
 * The assets of the current location. News of them waits for as long as the selector `inUse` finds an element, so that
 * no row moves or goes under a finger.
 */
export function useSteadyAssets(inUse = ':is(li, button):active'): AssetRecord[] {
  const assets = useAppSelector((state) => state.assets.currentAssetList);
  const [shown, setShown] = useState(assets);
  const isHeld = shown !== assets && document.querySelector(inUse) !== null;
  if (shown !== assets && !isHeld) setShown(assets);

  useEffect(() => {
    if (!isHeld) return;
    const timer = window.setInterval(() => {
      if (!document.querySelector(inUse)) setShown(assets);
    }, lookAgainInterval);
    return () => window.clearInterval(timer);
  }, [isHeld, assets, inUse]);
  return isHeld ? shown : assets;
}
