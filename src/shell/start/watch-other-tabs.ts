import { getHistory } from '#src/routing/hash-history';
import { announceTab } from '#src/store/open-tabs';
import { adoptionListeners, checkOtherTabs } from '#src/store/other-tabs';
import { isTabSigningIn } from '#src/store/session';
import type { AppStore } from '#src/store/store';

/** Shows at once that another tab has signed in or out. */
export function watchOtherTabs(store: AppStore) {
  announceTab(store);
  for (const type of ['storage', 'pageshow'])
    window.addEventListener(type, () => store.dispatch(checkOtherTabs()));
  // The Back button may bring a page back just as it was left: waiting for the portal, or with a session that is
  // nobody's yet, though somebody else has signed in since.
  window.addEventListener('pageshow', ({ persisted }) => {
    if (persisted && isTabSigningIn()) window.location.reload();
  });

  adoptionListeners.add((isSignedIn, isOtherProject) =>
    // Once the program has left the screen, and with it any form that would hold the address back.
    queueMicrotask(() => {
      const history = getHistory();
      // Anywhere else a sign-in would start by itself, which the portal may grant without asking.
      if (!isSignedIn) history.replace('/signout');
      // The address may name a place of the project before.
      else if (isOtherProject || history.location.pathname === '/signout') history.replace('/');
    }),
  );
}
