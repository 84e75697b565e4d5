import { updateAuthIdentity } from '#src/store/slices/identity';
import { getStore } from '#src/store/store';
import type { Reply } from './request-error';

/** The service may renew the session with any reply of its first version; there is no other renewal. */
export async function adoptRenewedSessionToken(target: string, headers: Reply['headers']): Promise<void> {
  const sessionToken = headers['x-orvanta-session-token'];
  if (!target.includes('fes:v1/') || !sessionToken) return;
  const store = await getStore();
  if (sessionToken === store.getState().identity.sessionToken) return;
  console.info('Sign-in session extended!');
  store.dispatch(updateAuthIdentity({ sessionToken }));
}
