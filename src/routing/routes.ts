import { matchPathSegments, readPathParameters, singleQueryValue, toQueryString } from './path-segments';

/** One page of the signed-in program. */
export interface RouteDefinition {
  /** The path's pattern; a segment that begins with ":" is a parameter. */
  urlSchema: string;
  url(): string;
  /** Takes a path with or without a leading "#", with or without a query. */
  match(path: string): boolean;
}

interface RouteWithParameters<Parameters> extends Omit<RouteDefinition, 'url'> {
  url(parameters: Parameters): string;
  parsePath(path: string): Partial<Parameters>;
}

export const routes = {
  assetList: listOfLocation('assets'),
  assetDetails: detailsOf('assets', 'AssetId'),
  positionDetails: detailsOf('positions', 'PositionId'),
  dashboard: page('dashboard'),
  support: page('support'),
  gatewayList: listOfLocation('gateways'),
  userList: listOfLocation('users'),
  siteList: page('sites'),
  hierarchy: page('hierarchy'),
  legal: page('legal'),
  settings: page('settings'),
};

/** The pages outside the signed-in program, which need no session. */
export const topRoutes = {
  signOut: page('signout'),
  welcome: page('welcome'),
  projects: page('projects'),
};

/** The pages on which the feature flags are kept fresh. */
export const featureFlagRefreshRoutes = [routes.assetList, routes.assetDetails, routes.dashboard];

export function isAssetNavigationPath(path: string): boolean {
  return (
    routes.assetDetails.match(path) || routes.positionDetails.match(path) || routes.assetList.match(path)
  );
}

export function getPageKind(path: string) {
  return {
    isAssetHeaderPage: routes.assetDetails.match(path),
    isAssetNavigationPage: isAssetNavigationPath(path),
    isPositionDetailsPage: routes.positionDetails.match(path),
  };
}

function page(name: string): RouteDefinition {
  return {
    urlSchema: `/${name}`,
    url: () => `/${name}`,
    match: (path) => matchPathSegments(path, [name]),
  };
}

const locationKey = 'location-id';

function listOfLocation(name: string): RouteWithParameters<{ LocationId?: string }> {
  return {
    ...page(name),
    url: ({ LocationId }) => `/${name}${toQueryString({ [locationKey]: LocationId })}`,
    parsePath: (path) => ({ LocationId: singleQueryValue(readPathParameters(path).query[locationKey]) }),
  };
}

/** An identifier holds "/" itself: it travels as one encoded segment. */
function detailsOf<Key extends string>(name: string, key: Key): RouteWithParameters<Record<Key, string>> {
  return {
    urlSchema: `/${name}/:${key}`,
    url: (parameters) => `/${name}/${encodeURIComponent(parameters[key])}`,
    match: (path) => matchPathSegments(path, [name, '*']),
    parsePath: (path) =>
      readPathParameters(path, [name, `:${key}`]).urlParameters as Partial<Record<Key, string>>,
  };
}
