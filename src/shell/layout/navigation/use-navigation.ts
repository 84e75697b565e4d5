import { useState } from 'react';
import { useAppContext } from '#src/context/app-context';
import { useTourPending } from '#src/screens/guidance/use-tour-pending';
import { useAppSelector } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';

export type Navigation = ReturnType<typeof useNavigation>;

/**
 * A desktop remembers whether its navigation was left open. A phone's menu lies above the page, and closes. On an
 * upright tablet it begins closed too: beside it and the tree of assets no chart would have room.
 */
export function useNavigation() {
  const isMobile = useIsMobile();
  const isNarrow = useAppSelector(({ view }) => view.viewport === 'xs' || view.viewport === 'xxs');
  const isRemembered = !isMobile && !isNarrow;
  const { preferences, savePreference } = useAppContext();
  const { isTourPending } = useTourPending();
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  return {
    navigationOpen: (isRemembered ? preferences.navigationOpen : isMenuOpen) || (isTourPending && !isMobile),
    setNavigationOpen(isOpen: boolean) {
      if (isRemembered) savePreference({ navigationOpen: isOpen });
      else setIsMenuOpen(isOpen);
    },
  };
}
