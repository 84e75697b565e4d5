import { routes } from '#src/routing/routes';
import { useLocation } from '#src/routing/use-location';
import { useIsMobile } from '#src/store/use-is-mobile';
import { useAppContext } from './app-context';

export const mobileHeaderHeight = '4.8rem';
/** The height of the band that names the asset or position above its details. */
export const assetHeaderBandHeight = '9rem';
/** Between the desktop's page and what stands on it. */
export const contentInset = '2rem';

/** What the frame of the signed-in program leaves of the window, as CSS lengths. */
export function useLayoutHeights() {
  const { desktopHeaderHeight } = useAppContext().brandConfig;
  const isMobile = useIsMobile();
  const { pathname } = useLocation();

  const isDetailsPage = routes.assetDetails.match(pathname) || routes.positionDetails.match(pathname);
  // The flash messages tell their heights: those above the page, and one that stays at the bottom of the window.
  const alerts = 'var(--alert-height, 0px)';
  const room = 'env(safe-area-inset-top) - var(--message-room, 0px)';
  const header = `${isMobile ? mobileHeaderHeight : desktopHeaderHeight} - ${room}`;
  const band = !isMobile && isDetailsPage ? assetHeaderBandHeight : '0px';
  const inset = isMobile ? '0px' : contentInset;
  return {
    sideNavigationHeight: `calc(100dvh - ${header} - ${alerts})`,
    appLayoutHeight: `calc(100dvh - ${header} - ${band} - ${alerts})`,
    appLayoutContentHeight: `calc(100dvh - ${header} - ${band} - ${alerts} - ${inset} - ${inset})`,
  };
}
