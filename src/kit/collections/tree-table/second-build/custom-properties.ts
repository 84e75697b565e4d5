import { customPropertyNames, toCustomProperties } from '#src/kit/core/looks/custom-properties';

const newerNames = /^(content-layout|spinner|slider|toggles|prompt-input)-/;

/** The older build's names for the measured values of a page. No layout of the main build sets them. */
export const CSS_CUSTOM_PROPERTIES = toCustomProperties(
  [
    ...customPropertyNames.filter((name) => !newerNames.test(name)),
    'container-first-gap',
    'container-first-overlap-extension',
    'notifications-gap',
    'offset-top-with-notifications',
  ],
  'y98gph',
);
