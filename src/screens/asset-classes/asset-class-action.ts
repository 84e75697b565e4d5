/** The action that shows a class on a phone, in the settings: they may lie over any page. */
export const viewAssetClass = 'viewAssetClassDetails';
