import { legacyCredentialsKey } from '#src/model/app-config';
import type { HashHistory } from '#src/routing/hash-history';
import { secureStorage } from './secure-storage';

/** Leads to the sign-out page, which ends the session. */
export async function signOutAndRedirect({ history }: { history: Pick<HashHistory, 'push'> }): Promise<void> {
  if (secureStorage.isInitialized()) await secureStorage.remove(legacyCredentialsKey);
  history.push('/signout');
}
