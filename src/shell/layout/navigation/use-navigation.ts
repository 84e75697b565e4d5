import { useState } from 'react';
import { useAppContext } from '../../../context/app-context';
import { useTourPending } from '../../../screens/guidance/use-tour-pending';
import { useIsMobile } from '../../../store/use-is-mobile';

export type Navigation = ReturnType<typeof useNavigation>;

/** A desktop remembers whether its navigation was left open. A phone's menu lies above the page, and closes. */
export function useNavigation() {
  const isMobile = useIsMobile();
  const { preferences, savePreference } = useAppContext();
  const { isTourPending } = useTourPending();
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  return {
    navigationOpen: isMobile ? isMenuOpen : preferences.navigationOpen || isTourPending,
    setNavigationOpen(isOpen: boolean) {
      if (isMobile) setIsMenuOpen(isOpen);
      else savePreference({ navigationOpen: isOpen });
    },
  };
}
