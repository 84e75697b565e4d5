import type { AxiosResponse } from 'axios';
import { updateAuthIdentity } from '../store/slices/identity';
import { getStore } from '../store/store';

/** The service may renew the session with any reply of its first version; there is no other renewal. */
export async function adoptRenewedSessionToken(
  target: string,
  headers: AxiosResponse['headers'],
): Promise<void> {
  const sessionToken: unknown = headers['x-orvanta-session-token'];
  if (!target.includes('fes:v1/') || typeof sessionToken !== 'string' || !sessionToken) return;
  const store = await getStore();
  if (sessionToken === store.getState().identity.sessionToken) return;
  console.info('Sign-in session extended!');
  store.dispatch(updateAuthIdentity({ sessionToken }));
}
