import type { CSSProperties } from 'react';
import { useAppContext } from '#src/context/app-context';
import { mobileHeaderHeight } from '#src/context/use-layout-heights';
import { useIsMobile } from '#src/store/use-is-mobile';

/** What the styles of the frame take from the brand. Each root element of the frame carries it. */
export function useBrandStyle(): CSSProperties {
  const isMobile = useIsMobile();
  const { brandConfig } = useAppContext();
  const headerHeight = isMobile ? mobileHeaderHeight : brandConfig.desktopHeaderHeight;
  const properties = {
    // The header reaches up behind a phone's camera; what is in it keeps clear.
    '--header-height': `calc(${headerHeight} + env(safe-area-inset-top))`,
    '--header-background': brandConfig.backgroundHeaderColor ?? 'var(--kelvraui-color-primary)',
    '--header-text': brandConfig.textHeaderColor ?? 'var(--kelvraui-color-text-inverted)',
    '--navigation-current-background': brandConfig.navigationDesktopSideBarHighlightColor,
    '--navigation-current-text': brandConfig.navigationDesktopSideBarTextHighlightColor,
    '--navigation-hover-text': brandConfig.navigationDesktopSideBarTextHoverHighlightColor,
    '--menu-highlight': brandConfig.navigationMobileSideBarTextHighlightColor,
    '--dropdown-highlight': brandConfig.dropdownItemHighlightColor,
  };
  return properties as CSSProperties;
}
