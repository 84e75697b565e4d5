import { getHistory } from '../../routing/hash-history';
import { routes } from '../../routing/routes';

export function openAsset(AssetId: string) {
  getHistory().push(routes.assetDetails.url({ AssetId }));
}

export function openPosition(PositionId: string) {
  getHistory().push(routes.positionDetails.url({ PositionId }));
}
