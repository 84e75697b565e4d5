import type { ListLoader } from '../service/hooks/use-list-loader';
import { createSharedState } from '../shared/shared-state';

/**
 * The loader of the current location's assets, or of the search in them while there is one. The signed-in frame
 * runs it on the pages of assets and positions; before its first request and on other pages there is none.
 */
export const { useValue: useAssetListLoader, set: setAssetListLoader } = createSharedState<
  ListLoader | undefined
>(undefined);
