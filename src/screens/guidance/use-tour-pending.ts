import { useAppContext } from '#src/context/app-context';
import { useIsMobile } from '#src/store/use-is-mobile';

/** The desktop's tour is offered or under way. Once it is ended, it never comes back on this device. */
export function useTourPending() {
  const isMobile = useIsMobile();
  const { preferences, savePreference } = useAppContext();
  return {
    isTourPending: preferences.showGettingStartedDesktop && !isMobile,
    endTour: () => savePreference({ showGettingStartedDesktop: false }),
  };
}
