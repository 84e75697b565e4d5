import type { HashHistory } from './hash-history';
import { routes } from './routes';

let pending: ReturnType<typeof setTimeout> | undefined;

/**
 * Opens an asset's page once the user has stopped moving through the list for half a second; of a quick series
 * of calls only the last one counts. Returns the function that calls it off.
 */
export function navigateToAssetDebounced(
  history: Pick<HashHistory, 'location' | 'push'>,
  { Id }: { Id: string },
  onDone: () => void,
): () => void {
  clearTimeout(pending);
  pending = setTimeout(() => {
    const address = routes.assetDetails.url({ AssetId: Id });
    if (history.location.pathname !== address) history.push(address);
    onDone();
  }, 500);
  return () => clearTimeout(pending);
}
