import type { Location } from '#src/routing/hash-history';
import { modalDefinitions } from '#src/routing/modal-definitions';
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

/**
 * Where a gateway is being put online. That goes on there even when the location is missing from a fresh list: begun
 * anew, the gateway would be registered elsewhere.
 */
export function findCommissioningLocation({ pathname, search, hash }: Location): string | undefined {
  const isCommissioning = hash === `#${modalDefinitions.addGateway.id}` && routes.gatewayList.match(pathname);
  return isCommissioning ? routes.gatewayList.parsePath(search).LocationId : undefined;
}

/** The lists whose address says where the user is. Others keep theirs when the user goes elsewhere. */
export function findListOfLocation(pathname: string) {
  return [routes.assetList, routes.gatewayList, routes.userList].find((route) => route.match(pathname));
}
