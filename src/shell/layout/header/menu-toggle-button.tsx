/*
 * Opens the navigation and closes the site selector in the same click, so that this button never
 * leaves both open.
 */
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { setSelectSiteOpen } from '#src/context/use-select-site-open';
import { useIsMobile } from '#src/store/use-is-mobile';
import { HeaderButton } from '#src/widgets/header/header-button';
import type { Focusable } from '#src/widgets/kit-facade';
import { useFocusReturn } from '#src/widgets/use-focus-return';
import type { Navigation } from '../navigation/use-navigation';

/** Opens the navigation. On a desktop the open one has its own button in this one's place. */
export function MenuToggleButton({ navigationOpen, setNavigationOpen }: Navigation) {
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  const button = useRef<Focusable>(null);
  // Has to stay above the early return, since hooks must run in the same order on each render,
  // also while no button is drawn.
  useFocusReturn(navigationOpen, button);

  function open() {
    setSelectSiteOpen(false);
    setNavigationOpen(true);
  }

  // On a phone the button stays while the navigation is open, and reports itself as expanded.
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
