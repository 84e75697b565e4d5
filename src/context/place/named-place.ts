import type { Location } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';

interface NamedPlace {
  LocationId?: string;
  AssetId?: string;
  PositionId?: string;
}

/** What an address says about the place on screen. */
export function readNamedPlace({ pathname, search }: Location): NamedPlace {
  const details = [routes.assetDetails, routes.positionDetails].find((route) => route.match(pathname));
  return details?.parsePath(pathname) ?? findListOfLocation(pathname)?.parsePath(search) ?? {};
}

/** The lists whose address says where the user is. Others keep theirs when the user goes elsewhere. */
export function findListOfLocation(pathname: string) {
  return [routes.assetList, routes.gatewayList, routes.userList].find((route) => route.match(pathname));
}
