import { routes } from '#src/routing/routes';
import { useLocation } from '#src/routing/use-location';
import { createSharedState } from '#src/shared/shared-state';
import { useIsMobile } from '#src/store/use-is-mobile';
import { useAppContext } from './app-context';

export const mobileHeaderHeight = '4.8rem';
/** Of the band that names the asset or position above its details. */
export const assetHeaderBandHeight = '9rem';
/** Between the desktop's page and what stands on it. */
export const contentInset = '2rem';

const alertArea = createSharedState('0px');

/** Told by the area of the flash messages, which grows and shrinks with them. */
export const setAlertHeight = alertArea.set;

/** What the frame of the signed-in program leaves of the window, as CSS lengths. */
export function useLayoutHeights() {
  const { desktopHeaderHeight } = useAppContext().brandConfig;
  const isMobile = useIsMobile();
  const { pathname } = useLocation();
  const alertHeight = alertArea.useValue();

  const isDetailsPage = routes.assetDetails.match(pathname) || routes.positionDetails.match(pathname);
  // A message that stays covers the bottom of the window.
  const room = 'env(safe-area-inset-top) - var(--message-room, 0px)';
  const header = `${isMobile ? mobileHeaderHeight : desktopHeaderHeight} - ${room}`;
  const band = !isMobile && isDetailsPage ? assetHeaderBandHeight : '0px';
  const inset = isMobile ? '0px' : contentInset;
  return {
    sideNavigationHeight: `calc(100dvh - ${header} - ${alertHeight})`,
    appLayoutHeight: `calc(100dvh - ${header} - ${band} - ${alertHeight})`,
    appLayoutContentHeight: `calc(100dvh - ${header} - ${band} - ${alertHeight} - ${inset} - ${inset})`,
  };
}
