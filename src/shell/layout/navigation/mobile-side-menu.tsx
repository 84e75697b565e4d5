/*
 * Shows the phone's menu in a layer over the page: who is signed in and where, the pages, some
 * further actions and the version. The panel is mounted only while the menu is open, so its first
 * entry takes the focus at each opening. Most choices close the menu and then act; signing out
 * acts first. A click beside the panel closes it as well.
 */
import { useTranslation } from 'react-i18next';
import { useCurrentLocation } from '#src/access/use-locations';
import { useAppContext } from '#src/context/app-context';
import { getHistory } from '#src/routing/hash-history';
import { topRoutes } from '#src/routing/routes';
import { useShowGettingStarted } from '#src/screens/guidance/use-show-getting-started';
import { signOutAndRedirect } from '#src/store/sign-out-and-redirect';
import { setGettingStartedState } from '#src/store/slices/user-settings';
import { useAppDispatch, useAppSelector } from '#src/store/store';
import { UnstyledBlockButton } from '#src/widgets/buttons/plain-buttons';
import { Backdrop, OverlayPortal } from '#src/widgets/dialogs/overlay-portal';
import { HeaderButton } from '#src/widgets/header/header-button';
import { useDropdownDismiss } from '#src/widgets/header/use-dropdown-dismiss';
import { openMenuDialog } from '../shell-dialogs';
import { useBrandStyle } from '../use-brand-style';
import styles from './mobile-side-menu.module.css';
import { MobileSideMenuItem, moveFocusOnArrowKeys } from './mobile-side-menu-item';
import { useMenuEntries } from './use-menu-entries';
import type { Navigation } from './use-navigation';
import { VersionFooter } from './version-footer';

/** The phone's menu, over the page. */
export function MobileSideMenu({ navigationOpen, setNavigationOpen }: Navigation) {
  const hasLocation = Boolean(useCurrentLocation());
  // Without a current location the menu stays shut, even if the navigation state says open.
  const isOpen = navigationOpen && hasLocation;
  const close = () => setNavigationOpen(false);
  // Called on every render, as a hook must be; isOpen tells it whether there is a menu to dismiss.
  useDropdownDismiss(isOpen, close);
  return (
    isOpen && (
      <OverlayPortal onClickOutside={close}>
        <Backdrop />
        <MenuPanel close={close} />
      </OverlayPortal>
    )
  );
}

function MenuPanel({ close }: { close: () => void }) {
  const { t } = useTranslation();
  // Needed here again: the layout puts this style on its grid, and the menu is drawn outside that
  // grid.
  const brandStyle = useBrandStyle();
  const dispatch = useAppDispatch();
  const entries = useMenuEntries();
  // Taken out of the list because it stands below the divider and opens as a dialog. If settings
  // are not offered this is undefined, the filter below drops nothing and the entry is left out.
  const settings = entries.find(({ page }) => page === 'settings');
  const showGettingStarted = useShowGettingStarted();
  // Called while rendering, it only builds the click handler. On the click the menu closes first,
  // and then the action runs.
  const closeAnd = (act: () => void) => () => {
    close();
    act();
  };
  // The filter compares by identity, which works as settings comes from this same array, and index
  // 0 is the first entry left after it. Choosing settings while their page is open just closes the
  // menu, with no dialog on top of the same content. Signing out closes the menu only when its
  // promise is fulfilled, so until then it stays in view.
  return (
    // biome-ignore lint/a11y: it only keeps clicks from the layer around it, which close the menu
    <nav className={styles.panel} style={brandStyle} onClick={(event) => event.stopPropagation()}>
      <UserBlock close={close} />
      <div
        role="menu"
        aria-label={t('common.menu')}
        className={styles.items}
        onKeyDown={moveFocusOnArrowKeys}
      >
        {entries
          .filter((entry) => entry !== settings)
          .map(({ page, text, address, isCurrent }, index) => (
            <MobileSideMenuItem
              key={page}
              text={text}
              active={isCurrent}
              autoFocus={index === 0}
              onClick={closeAnd(() => getHistory().push(address))}
            />
          ))}
        <hr className={styles.divider} />
        {settings && (
          <MobileSideMenuItem
            text={settings.text}
            active={settings.isCurrent}
            onClick={settings.isCurrent ? close : closeAnd(() => openMenuDialog('settings'))}
          />
        )}
        {showGettingStarted && (
          <MobileSideMenuItem
            text={t('common.gettingstarted')}
            onClick={closeAnd(() => dispatch(setGettingStartedState('SHOW')))}
          />
        )}
        <MobileSideMenuItem text={t('support.title')} onClick={closeAnd(() => openMenuDialog('support'))} />
        <MobileSideMenuItem
          text={t('login.sign_out')}
          onClick={() => signOutAndRedirect({ history: getHistory() }).then(close)}
        />
      </div>
      <VersionFooter imageStyle="dark" onLeave={close} />
    </nav>
  );
}

/** Who works where. */
function UserBlock({ close }: { close: () => void }) {
  const { t } = useTranslation();
  const { brandNameTrl, navigationMobileSideBarImg } = useAppContext().brandConfig;
  const location = useCurrentLocation();
  // The empty object lets the names be taken apart when no user is known; all three are then
  // undefined and their lines stay empty.
  const { DisplayName, Name, Email } = useAppSelector(({ identity }) => identity.user) ?? {};
  // The address is shown only where it differs from Name, so that an account named by its email
  // does not show it twice. With neither known they are equal, and that line is left out.
  return (
    <div className={styles.user}>
      <div className={styles.bar}>
        {navigationMobileSideBarImg && <img src={navigationMobileSideBarImg} alt={t(brandNameTrl)} />}
        <HeaderButton
          variant="icon"
          iconName="close"
          className={styles.close}
          ariaLabel={t('common.close_menu')}
          data-cy="close-menu"
          onClick={close}
        />
      </div>
      <div className={styles.location}>{location?.DisplayName}</div>
      <div>{DisplayName}</div>
      <div>{Name}</div>
      {Email !== Name && <div>{Email}</div>}
      <UnstyledBlockButton
        role="link"
        className={styles.projects}
        data-cy="view-projects-btn"
        onClick={() => getHistory().push(topRoutes.projects.url())}
      >
        {t('projects.view')}
      </UnstyledBlockButton>
    </div>
  );
}
