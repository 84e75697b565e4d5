/*
 * Draws the side column of links for wider screens, from the entries that the user is offered and
 * the open state that the layout passes in. Closing it only changes classes and makes it inert;
 * the column stays mounted. When it opens after the focus was lost, the first link takes the
 * focus. Without a current location nothing is drawn.
 */
import { clsx } from 'clsx';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useCurrentLocation } from '#src/access/use-locations';
import { useAppContext } from '#src/context/app-context';
import { isFocusLost } from '#src/widgets/lost-focus';
import type { PageKey } from '../pages';
import { TourAnchor } from '../tour-anchor';
import { CloseNavigationButton } from './close-navigation-button';
import styles from './desktop-side-navigation.module.css';
import { useMenuEntries } from './use-menu-entries';
import type { Navigation } from './use-navigation';
import { VersionFooter } from './version-footer';

/**
 * Pages that the tour points at, with the id of their hotspot. An entry whose page is not listed
 * here gets no anchor.
 */
const tourAnchors: Partial<Record<PageKey, string>> = {
  dashboard: 'dashboard',
  assetList: 'assets',
  gatewayList: 'gateways',
  userList: 'users',
};

/** The pages, beside the header and the content. Closed, it leaves them the whole width. */
export function DesktopSideNavigation({ isAbovePage, navigationOpen, setNavigationOpen }: Navigation) {
  const { t } = useTranslation();
  const { navigationDesktopSideBarImg: image, navigationDesktopSideBarTextTrl: textKey } =
    useAppContext().brandConfig;
  const hasLocation = Boolean(useCurrentLocation());
  const entries = useMenuEntries();

  const links = useRef<HTMLUListElement>(null);
  // Starts with the present state, so a navigation that is open from the beginning does not take
  // the focus. Only a change from false to true can.
  const wasOpen = useRef(navigationOpen);
  useEffect(() => {
    // The button that opens it has gone with the focus. A wider window opens it too, under whatever the user does.
    if (navigationOpen && !wasOpen.current && isFocusLost()) {
      // Scrolling to a link that is still sliding in would shift the page.
      links.current?.querySelector('a')?.focus({ preventScroll: true });
    }
    // Noted after the check above, which still needs the earlier value.
    wasOpen.current = navigationOpen;
  }, [navigationOpen]);

  // Has to come after all the hooks, since React expects the same ones on every render.
  if (!hasLocation) return null;
  const close = () => setNavigationOpen(false);
  // Above the page, the column would cover what a link has just opened, so following one closes
  // it. Beside the page this is undefined and the column stays open.
  const onLeave = isAbovePage ? close : undefined;
  // A closed column is still in the document. Inert keeps its links out of the tab order and away
  // from screen readers.
  return (
    <div
      className={clsx(styles.column, navigationOpen && styles.open, isAbovePage && styles.above)}
      inert={!navigationOpen}
    >
      <nav className={styles.navigation} aria-label={t('common.menu')}>
        <div className={clsx(styles.bar, (image || textKey) && styles.branded)}>
          {image && <img src={image} alt="Logo" data-cy="navigation-desktop-side-bar-image" />}
          <span data-cy="navigation-desktop-side-bar-text">{textKey && t(textKey)}</span>
          <CloseNavigationButton close={close} />
        </div>
        <ul ref={links} className={styles.links}>
          {entries.map(({ page, text, address, isCurrent }) => (
            <li
              key={page}
              className={clsx(styles.entry, page === 'settings' && styles.apart)}
              data-cy="navigation-link-item"
            >
              <a
                href={`#${address}`}
                className={clsx(styles.link, isCurrent && styles.current)}
                aria-current={isCurrent ? 'page' : undefined}
                aria-label={isCurrent ? `${text} ${t('navigation.current_page')}` : undefined}
                onClick={onLeave}
              >
                {text}
              </a>
              {tourAnchors[page] && <TourAnchor hotspotId={tourAnchors[page]} direction="right" />}
            </li>
          ))}
        </ul>
        <VersionFooter imageStyle="light" onLeave={onLeave} />
      </nav>
    </div>
  );
}
