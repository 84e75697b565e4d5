declare global {
  interface Window {
    /** Every build of the kit on this page, by package source and in load order. */
    kelvrauiVersions?: Record<string, string[]>;
  }
}

export function recordPackageVersion(source: string, version: string) {
  if (typeof window === 'undefined') return;
  window.kelvrauiVersions ??= {};
  window.kelvrauiVersions[source] ??= [];
  window.kelvrauiVersions[source].push(version);
}
