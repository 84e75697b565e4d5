// What only a desk shows. With its table and its tree it is more than a phone needs for all the rest.

export { AssetArea } from './area/asset-area';
export { AssetPositionsDesktop } from './asset-page/asset-positions-desktop';
