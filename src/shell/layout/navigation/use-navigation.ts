import { useState } from 'react';
import { useAppContext } from '#src/context/app-context';
import { useTourPending } from '#src/screens/guidance/use-tour-pending';
import { useAppSelector } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';

export type Navigation = ReturnType<typeof useNavigation>;

/**
 * A desktop remembers whether its navigation was left open. A phone's menu lies above the page, and closes. On an
 * upright tablet it begins closed too: beside it and the tree of assets no chart would have room. In a browser
 * window as narrow as a phone it does both.
 */
export function useNavigation() {
  const isMobile = useIsMobile();
  const viewport = useAppSelector(({ view }) => view.viewport);
  const isAbovePage = viewport === 'xxxs';
  const isRemembered = !isMobile && !isAbovePage && viewport !== 'xxs' && viewport !== 'xs';
  const { preferences, savePreference } = useAppContext();
  const { isTourPending } = useTourPending();
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  return {
    isAbovePage,
    navigationOpen: (isRemembered ? preferences.navigationOpen : isMenuOpen) || (isTourPending && !isMobile),
    setNavigationOpen(isOpen: boolean) {
      if (isRemembered) savePreference({ navigationOpen: isOpen });
      else setIsMenuOpen(isOpen);
    },
  };
}
