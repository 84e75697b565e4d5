/*
 * Draws the bar at the top in a phone's or a desktop's version as soon as a current location is
 * known; until then the header element is there but empty. Both versions pass the navigation's
 * state and setter on to the menu button. The support and user menus, the logo and the tour's
 * anchors belong to the desktop alone.
 */
import { clsx } from 'clsx';
import { useTranslation } from 'react-i18next';
import { useCurrentLocation } from '#src/access/use-locations';
import { useAppContext } from '#src/context/app-context';
import { routes } from '#src/routing/routes';
import { useLocation } from '#src/routing/use-location';
import { NotificationBell } from '#src/screens/organisation/notifications/notification-bell';
import { useIsMobile } from '#src/store/use-is-mobile';
import type { Navigation } from '../navigation/use-navigation';
import { SiteSelectorButton } from '../site-selector/site-selector-button';
import { TourAnchor } from '../tour-anchor';
import { ActivitySpinner } from './activity-spinner';
import styles from './app-header.module.css';
import { MenuToggleButton } from './menu-toggle-button';
import { MobileBackButton } from './mobile-back-button';
import { SupportMenu } from './support-menu';
import { UserMenu } from './user-menu';

/** Where the user is, and what they can reach from everywhere. */
export function AppHeader(props: Navigation) {
  const isMobile = useIsMobile();
  const hasLocation = Boolean(useCurrentLocation());
  return (
    <header className={clsx(styles.header, !isMobile && styles.desk)}>
      {hasLocation && (isMobile ? <MobileHeader {...props} /> : <DesktopHeader {...props} />)}
    </header>
  );
}

/**
 * The asset list is where the back button ends up at the latest, so it is left out there and shown
 * on other paths.
 */
function MobileHeader(props: Navigation) {
  const { pathname } = useLocation();
  return (
    <>
      {!routes.assetList.match(pathname) && <MobileBackButton />}
      <MenuToggleButton {...props} />
      <SiteSelectorButton />
      <ActivitySpinner />
      <NotificationBell />
    </>
  );
}

/**
 * Each anchor stands directly before the control that its tour step is about, so the two have to
 * be moved together.
 */
function DesktopHeader(props: Navigation) {
  const { t } = useTranslation();
  // Without an image no logo is drawn. The brand's name is a translation key, so it goes through
  // t() before it serves as the alternative text.
  const { headerDesktopImg, brandNameTrl } = useAppContext().brandConfig;
  return (
    <>
      <MenuToggleButton {...props} />
      {headerDesktopImg && (
        <img
          className={styles.logo}
          src={headerDesktopImg}
          alt={t(brandNameTrl)}
          data-cy="header-desktop-image"
        />
      )}
      <TourAnchor hotspotId="sites" />
      <SiteSelectorButton />
      <ActivitySpinner />
      <TourAnchor hotspotId="notifications" />
      <NotificationBell />
      <TourAnchor hotspotId="support" />
      <SupportMenu />
      <TourAnchor hotspotId="account" />
      <UserMenu />
    </>
  );
}
