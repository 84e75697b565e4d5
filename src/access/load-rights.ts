import { toSitePath } from '#src/model/identifiers';
import { isTemporaryFailure, retryInterval } from '#src/service/request-error';
import { getCurrentUserRequest } from '#src/service/requests/project';
import { currentSession } from '#src/store/session';
import { setAccessRights } from '#src/store/slices/access-rights';
import { updateAuthIdentity } from '#src/store/slices/identity';
import type { AppStore } from '#src/store/store';

/**
 * Asks what the user may do at a location, and through poor reception goes on asking: without an answer a viewer
 * is offered every change and a manager misses pages. Returns the function that cancels it.
 */
export function loadRights(
  dispatch: AppStore['dispatch'],
  currentLocationId: string,
  IncludeUserDetails: boolean,
): () => void {
  const session = currentSession();
  const request = getCurrentUserRequest({ SitePath: toSitePath(currentLocationId), IncludeUserDetails });
  let retryTimer: ReturnType<typeof setTimeout> | undefined;
  const ask = () =>
    request
      .doRequest()
      .then(({ data: { AccessRights, User } }) => {
        // Somebody else may have signed in meanwhile, which the first action may be the one to find out.
        if (session === currentSession())
          dispatch(setAccessRights({ currentLocationId, accessRights: AccessRights }));
        if (User && session === currentSession()) dispatch(updateAuthIdentity({ user: User }));
      })
      .catch((error) => {
        // The user has been told already.
        if (isTemporaryFailure(error))
          retryTimer = setTimeout(() => session === currentSession() && ask(), retryInterval);
      });
  ask();
  return () => {
    clearTimeout(retryTimer);
    request.cancel();
  };
}
