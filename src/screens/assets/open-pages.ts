/*
 * Both push a new entry, so the Back button returns to the page before.
 */
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';

export function openAsset(AssetId: string) {
  getHistory().push(routes.assetDetails.url({ AssetId }));
}

export function openPosition(PositionId: string) {
  getHistory().push(routes.positionDetails.url({ PositionId }));
}
