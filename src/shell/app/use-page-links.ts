import { useEffect } from 'react';
import { useAppContext } from '#src/context/app-context';
import { getHistory, parseAddress } from '#src/routing/hash-history';
import { topRoutes } from '#src/routing/routes';
import { guideInterruption } from '#src/screens/guidance/guide-interruption';
import { parseUrl } from '../sign-in/answer-address';
import { pauseHash } from '../start/pause-gate';

/**
 * Follows links into the phone app that name one of its pages. A query belongs to a project link or a sign-in.
 * None can pause the app, which has no address bar to wake it with, or sign the user out, who was never asked.
 */
export function usePageLinks() {
  const { addDeepLinkListener, removeDeepLinkListener } = useAppContext().deepLinking;
  useEffect(() => {
    const openLink = (address: string) => {
      const { search, hash } = parseUrl(address);
      if (!hash || search) return;
      const target = parseAddress(hash.slice(1));
      if (topRoutes.signOut.match(target.pathname)) return;
      guideInterruption.set(true);
      getHistory().push(target.pathname + target.search + (target.hash === pauseHash ? '' : target.hash));
    };
    addDeepLinkListener(openLink);
    return () => removeDeepLinkListener(openLink);
  }, [addDeepLinkListener, removeDeepLinkListener]);
}
