/** Addresses of the bundles that are fetched when their language is chosen; English comes with the program. */
export const bundleFiles = import.meta.glob<string>(['./bundles/*.json', '!./bundles/en-US.json'], {
  query: '?url',
  import: 'default',
  eager: true,
});
