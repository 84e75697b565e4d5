import { useEffect } from 'react';
import { useRootLocation } from '../../../access/use-locations';
import { getHistory } from '../../../routing/hash-history';
import { routes } from '../../../routing/routes';
import { useAppSelector } from '../../../store/store';

/** Sends whoever isn't offered a page to the start. A link waits until the rights at the root are known. */
export function usePageGate(page: keyof typeof routes, isOffered: boolean) {
  const root = useRootLocation();
  const areRightsKnown = useAppSelector(({ accessRights }) =>
    Boolean(root && (root.Restricted || accessRights[root.Id])),
  );
  const isRefused = areRightsKnown && !isOffered;
  useEffect(() => {
    // A page stays on screen until the next one has arrived, and must not take the user away from that.
    if (isRefused && routes[page].match(getHistory().location.pathname)) getHistory().replace('/');
  }, [isRefused, page]);
}
