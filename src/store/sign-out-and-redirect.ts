import { legacyCredentialsKey } from '#src/model/app-config';
import type { HashHistory } from '#src/routing/hash-history';
import { hasEndedElsewhere } from './other-tabs';
import { secureStorage } from './secure-storage';
import { speakForAllTabs } from './session';
import { getStore } from './store';

interface SignOutOptions {
  history: Pick<HashHistory, 'push'>;
  /** The project has refused whoever was about to sign in: that is no reason to end the work in other tabs. */
  isRefused?: boolean;
}

/** Leads to the sign-out page, which ends the session. */
export async function signOutAndRedirect({ history, isRefused = false }: SignOutOptions): Promise<void> {
  if (secureStorage.isInitialized()) await secureStorage.remove(legacyCredentialsKey);
  const { dispatch } = await getStore();
  // Whoever has signed in from another tab since is not meant.
  if (hasEndedElsewhere(dispatch)) return;
  if (!isRefused) dispatch(speakForAllTabs());
  history.push('/signout');
}
