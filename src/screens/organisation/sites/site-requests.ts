import { toSitePath } from '#src/model/identifiers';
import type { LocationRecord } from '#src/model/records';
import type { Site } from '#src/model/wire-records';
import { changeStored } from '#src/service/change-stored';
import { ignoreFailure } from '#src/service/ignore-failure';
import { findSiteRequest, listSitesRequest, updateSiteRequest } from '#src/service/requests/locations';
import { getErrorType } from '#src/service/service-errors';
import { randomId } from '#src/shared/names-and-ids';

/** A new path lies right below the root's, however deep the location stands: its place is told by its parent. */
export function newSitePath(rootLocation: LocationRecord): string {
  return `${toSitePath(rootLocation.Id)}/${randomId()}`;
}

/** Changes these fields of a location, and leaves all others as they are stored. */
export function changeSite({ Id }: LocationRecord, changed: Site) {
  const Path = toSitePath(Id);
  return changeStored(
    Path,
    findSiteRequest(Path),
    ({ Site: { DisplayName, Address, Geolocation, CompanyName } }) =>
      updateSiteRequest({ Site: { Path, DisplayName, Address, Geolocation, CompanyName, ...changed } }),
  );
}

export function reloadLocations() {
  listSitesRequest({ Recursive: true }).doRequest().catch(ignoreFailure);
}

/** The service may know more than the screen: somebody else has deleted the location, or added to it. */
export function reloadAfterRefusal(error: unknown) {
  if (getErrorType(error)) reloadLocations();
}
