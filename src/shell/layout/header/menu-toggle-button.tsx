import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { Focusable } from '../../../kit/foundation/hooks/refs';
import { useIsMobile } from '../../../store/hooks/use-is-mobile';
import { useAppContext } from '../../context/app-context';
import { HeaderButton } from '../../widgets/header-button';
import { useFocusReturn } from '../../widgets/use-focus-return';
import type { Navigation } from '../navigation/use-navigation';

/** Opens the navigation. On a desktop the open one has its own button in this one's place. */
export function MenuToggleButton({ navigationOpen, setNavigationOpen }: Navigation) {
  const { t } = useTranslation();
  const { setSelectSiteOpen } = useAppContext();
  const isMobile = useIsMobile();
  const button = useRef<Focusable>(null);
  useFocusReturn(navigationOpen, button);

  function open() {
    setSelectSiteOpen(false);
    setNavigationOpen(true);
  }

  if (navigationOpen && !isMobile) return null;
  return (
    <HeaderButton
      ref={button}
      variant="icon"
      iconName="menu"
      ariaLabel={t('common.menu')}
      ariaExpanded={navigationOpen}
      data-cy="toggle-menu"
      onClick={open}
    />
  );
}
