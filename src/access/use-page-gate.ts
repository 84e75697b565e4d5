import { useEffect } from 'react';
import { getHistory } from '#src/routing/hash-history';
import { routes } from '#src/routing/routes';
import { useAppSelector } from '#src/store/store';
import { useFeatureFlags } from './use-feature-flags';
import { useRootLocation } from './use-locations';

/** Sends whoever isn't offered a page to the start. A link waits until flags and rights are known. */
export function usePageGate(page: keyof typeof routes, isOffered: boolean) {
  const root = useRootLocation();
  const areRightsKnown = useAppSelector(({ accessRights }) =>
    Boolean(root && (root.Restricted || accessRights[root.Id])),
  );
  const { areFeatureFlagsKnown } = useFeatureFlags();
  const isRefused = areFeatureFlagsKnown && areRightsKnown && !isOffered;
  useEffect(() => {
    // A page stays on screen until the next one has arrived, and must not take the user away from that.
    if (isRefused && routes[page].match(getHistory().location.pathname)) getHistory().replace('/');
  }, [isRefused, page]);
}
