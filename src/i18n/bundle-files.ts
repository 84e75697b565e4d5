/**
 * Addresses of the texts that are fetched when their language is chosen: for each language its bundle, and this
 * program's additional texts. English comes with the program.
 */
export const bundleFiles = import.meta.glob<string>(
  ['./bundles/*.json', './extra-texts/*.json', '!./**/en-US.json'],
  { query: '?url&no-inline', import: 'default', eager: true },
);
