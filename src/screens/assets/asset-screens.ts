// One download for all three: the frame doesn't jump into place after its page, and an asset opens from the list
// without a wait.

export { AssetArea } from './area/asset-area';
export { AssetDetailsPage } from './asset-page/asset-details-page';
export { AssetListPage } from './list/asset-list-page';
