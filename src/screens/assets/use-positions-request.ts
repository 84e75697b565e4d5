import { useRef } from 'react';
import { loadPositions } from './load-positions';

/** Gives a row that unfolds the function that loads its positions: once, or again after a failure. */
export function usePositionsRequest(assetId: string, onFailure: () => void): () => void {
  const isRequested = useRef(false);
  return () => {
    if (isRequested.current) return;
    isRequested.current = true;
    loadPositions(assetId).catch(() => {
      isRequested.current = false;
      onFailure();
    });
  };
}
