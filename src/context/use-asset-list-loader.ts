import type { ListLoader } from '#src/service/hooks/use-list-loader';
import { createSharedState } from '#src/shared/shared-state';

interface AssetListLoader extends ListLoader {
  /** The last request failed, so an empty list doesn't mean that there are no assets. */
  hasFailed: boolean;
  reload: () => void;
}

/**
 * The loader of the current location's assets, or of the search in them while there is one. The signed-in frame
 * runs it on the pages of assets and positions; before its first request and on other pages there is none.
 */
export const { useValue: useAssetListLoader, set: setAssetListLoader } = createSharedState<
  AssetListLoader | undefined
>(undefined);
