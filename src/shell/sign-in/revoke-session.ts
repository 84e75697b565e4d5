import { revokeSsoSessionRequest } from '#src/service/requests/sign-in';
import { hasEndedElsewhere } from '#src/store/other-tabs';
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
  try {
    await revokeSsoSessionRequest({ ProjectId, SessionToken, KelvraAccountId }).doRequest();
  } catch (error) {
    // The error's own text: it holds nothing of the request.
    console.error(`Signout exception: ${error}`);
  }
}
