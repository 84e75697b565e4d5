/** Durations in milliseconds. */
export const appConfig = {
  timeOut: 10_000,
  alertDuration: { default: 3000, info: 5000, success: 5000, warning: 3000, error: 5000 },
  maxBellNotifications: 99,
} as const;

/** Milliseconds, as the phone's vibration motor takes them: on, off, on... */
export const vibrationPatterns: { patternError: number[]; patternSuccess: number } = {
  patternError: [100, 100, 100, 100, 100, 100],
  patternSuccess: 500,
};

export const defaultRefreshInterval = 30_000;
/** For lists of more than one page, which cost the service too much to ask for every half minute. */
export const highVolumeRefreshInterval = 3_600_000;

export const maxPositionImages = 5;
export const thumbnailMaxSize = { width: 100, height: 100 } as const;
export const cameraOptions = {
  quality: 75,
  targetWidth: 600,
  targetHeight: 800,
  correctOrientation: true,
} as const;

export const maxCustomAssetClasses = 25;

/** Count handed to the translation of a list's title, so that it picks the plural text. */
export const tableTitlePluralCount = 20;

/** Element id of the scrolling main content. */
export const mainLayoutElementId = 'main-layout';

/** Secure-storage key of credentials that older versions left behind; only ever looked for and removed. */
export const legacyCredentialsKey = 'credentials';
