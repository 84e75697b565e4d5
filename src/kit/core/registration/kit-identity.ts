export const PACKAGE_SOURCE = 'components';
export const PACKAGE_VERSION = '3.0.0 (50863f69)';
export const THEME_NAME = 'corvexa';
