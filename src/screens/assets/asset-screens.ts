// One download for both: an asset opens from the list without a wait.

export { AssetDetailsPage } from './asset-page/asset-details-page';
export { AssetListPage } from './list/asset-list-page';
