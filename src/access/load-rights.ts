import { toSitePath } from '../model/identifiers';
import { getCurrentUserRequest } from '../service/requests/project';
import { currentSession } from '../store/session';
import { setAccessRights } from '../store/slices/access-rights';
import { updateAuthIdentity } from '../store/slices/identity';
import type { AppStore } from '../store/store';

/** Asks what the user may do at a location. Returns the function that cancels it. */
export function loadRights(
  dispatch: AppStore['dispatch'],
  currentLocationId: string,
  IncludeUserDetails: boolean,
): () => void {
  const session = currentSession();
  const request = getCurrentUserRequest({ SitePath: toSitePath(currentLocationId), IncludeUserDetails });
  request
    .doRequest()
    .then(({ data: { AccessRights, User } }) => {
      // Somebody else may have signed in meanwhile.
      if (session !== currentSession()) return;
      dispatch(setAccessRights({ currentLocationId, accessRights: AccessRights }));
      if (User) dispatch(updateAuthIdentity({ user: User }));
    })
    // The user has been told already.
    .catch(() => {});
  return request.cancel;
}
