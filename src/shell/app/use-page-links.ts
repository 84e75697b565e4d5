import { useEffect } from 'react';
import { useAppContext } from '#src/context/app-context';
import { getHistory } from '#src/routing/hash-history';
import { parseUrl } from '../sign-in/answer-address';

/** Follows links into the phone app that name one of its pages. A query belongs to a project link or a sign-in. */
export function usePageLinks() {
  const { addDeepLinkListener, removeDeepLinkListener } = useAppContext().deepLinking;
  useEffect(() => {
    const openLink = (address: string) => {
      const { search, hash } = parseUrl(address);
      if (hash && !search) getHistory().push(hash.slice(1));
    };
    addDeepLinkListener(openLink);
    return () => removeDeepLinkListener(openLink);
  }, [addDeepLinkListener, removeDeepLinkListener]);
}
