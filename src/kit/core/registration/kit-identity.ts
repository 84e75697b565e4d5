export const PACKAGE_SOURCE = 'components';
export const PACKAGE_VERSION = '3.0.0 (50863f69)';
/** The version of the older build, which draws the tree table. */
export const SECOND_PACKAGE_VERSION = '3.0.0 (73f735c3)';
export const THEME_NAME = 'corvexa';
