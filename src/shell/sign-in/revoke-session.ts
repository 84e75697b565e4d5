import { revokeSsoSessionRequest } from '#src/service/requests/sign-in';
import { hasEndedElsewhere, rejoinOtherTabs } from '#src/store/other-tabs';
import { isTabSigningIn } from '#src/store/session';
import { signOut } from '#src/store/slices/identity';
import { getStore } from '#src/store/store';

/**
 * Ends the session: here at once, as whoever closes the page now must leave nothing behind, and then at the
 * sign-in proxy. Whoever waits for that goes on whether it worked or not.
 */
export async function revokeSession(): Promise<void> {
  const store = await getStore();
  if (hasEndedElsewhere(store.dispatch)) return;
  const { identity, userConfig } = store.getState();
  const { projectId: ProjectId = '', kelvraAccountId: KelvraAccountId = '' } = userConfig;
  const { sessionToken: SessionToken } = identity;
  if (!SessionToken) return;
  store.dispatch(signOut());
  const revocation = revokeSsoSessionRequest({ ProjectId, SessionToken, KelvraAccountId })
    .doRequest()
    // The error's own text: it holds nothing of the request.
    .catch((error) => console.error(`Signout exception: ${error}`));
  // Only now that the request is on its way: it is addressed to the project that this leaves.
  if (isTabSigningIn()) await rejoinOtherTabs(store.dispatch);
  await revocation;
}
