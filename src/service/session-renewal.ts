import { checkOtherTabs } from '#src/store/other-tabs';
import { updateAuthIdentity } from '#src/store/slices/identity';
import { getStore } from '#src/store/store';
import type { Reply } from './request-error';

/**
 * The service may renew the session with any reply of its first version; there is no other renewal. The new token
 * takes the place of the one that its request carried, and of no other.
 */
export async function adoptRenewedSessionToken(
  target: string,
  headers: Reply['headers'],
  sentToken: string | undefined,
): Promise<void> {
  const sessionToken = headers['x-orvanta-session-token'];
  if (!target.includes('fes:v1/') || !sessionToken) return;
  const store = await getStore();
  store.dispatch(checkOtherTabs());
  if (sessionToken === sentToken || store.getState().identity.sessionToken !== sentToken) return;
  console.info('Sign-in session extended!');
  store.dispatch(updateAuthIdentity({ sessionToken }));
}
