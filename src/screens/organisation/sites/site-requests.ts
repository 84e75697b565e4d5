import { toSitePath } from '#src/model/identifiers';
import type { LocationRecord } from '#src/model/records';
import { ignoreFailure } from '#src/service/ignore-failure';
import { listSitesRequest } from '#src/service/requests/locations';
import { getErrorType } from '#src/service/service-errors';
import { randomId } from '#src/shared/names-and-ids';

/** A new path lies right below the root's, however deep the location stands: its place is told by its parent. */
export function newSitePath(rootLocation: LocationRecord): string {
  return `${toSitePath(rootLocation.Id)}/${randomId()}`;
}

export function reloadLocations() {
  listSitesRequest({ Recursive: true }).doRequest().catch(ignoreFailure);
}

/** The service may know more than the screen: somebody else has deleted the location, or added to it. */
export function reloadAfterRefusal(error: unknown) {
  if (getErrorType(error)) reloadLocations();
}
