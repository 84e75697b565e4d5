// The service names a location by its site path ("/r/s") and an asset or a position by that path together with
// an asset path ("/a", "/a/p"). Store, screens and some members of the service's records use one text instead:
// "/r//s" for the location, "/r/s/@asset//a" and "/r/s/@asset/a//p" for the asset and the position.

const assetMark = '/@asset';

/** The key of a list that was loaded for no location in particular. */
export const allLocationsKey = '@all';

export function toLocationId(sitePath: string | undefined): string {
  return doubleLastSlash(sitePath);
}

export function toSitePath(locationId: string): string {
  return locationId.replaceAll('//', '/');
}

/** Names an asset or a position, told apart by the segments of the asset path. */
export function toAssetId({ SitePath, AssetPath }: { SitePath?: string; AssetPath?: string }): string {
  return `${SitePath ?? ''}${assetMark}${doubleLastSlash(AssetPath)}`;
}

export function parseAssetId(id: string | undefined): { SitePath: string; AssetPath: string } | undefined {
  const [sitePath, assetPath, ...rest] = (id ?? '').split(assetMark);
  if (sitePath === undefined || assetPath === undefined || rest.length > 0) return undefined;
  return { SitePath: sitePath, AssetPath: toSitePath(assetPath) };
}

/** Names one role that one user holds at one location. */
export function toPolicyId(roleName: string, userName: string | undefined, locationId: string): string {
  return `${locationId}/${roleName}/${userName ?? ''}`;
}

/** The path without its last segment; empty when none is left. */
export function parentPath(path: string | undefined): string {
  const segments = (path ?? '').replace(/^\/+/, '').split('/').slice(0, -1);
  return segments.length > 0 ? `/${segments.join('/')}` : '';
}

function doubleLastSlash(path: string | undefined): string {
  return (path ?? '').replace(/\/(?=[^/]*$)/, '//');
}
