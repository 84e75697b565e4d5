/*
 * Shows the current location's name in the header, as plain text or as a button that unfolds the
 * selector. Whether it is unfolded is shared state, so the items and links inside the dropdown can
 * close it themselves. The refs tell the hooks which elements count as inside and where the focus
 * goes back to.
 */
import { clsx } from 'clsx';
import { useEffect, useRef } from 'react';
import { useCurrentLocation } from '#src/access/use-locations';
import { useSiteRights } from '#src/access/use-site-rights';
import { useAppContext } from '#src/context/app-context';
import { setSelectSiteOpen, useSelectSiteOpen } from '#src/context/use-select-site-open';
import { ignoreSecondTap } from '#src/platform/ignore-second-tap';
import { useIsMobile } from '#src/store/use-is-mobile';
import { HeaderButton } from '#src/widgets/header/header-button';
import { useClickOutside } from '#src/widgets/header/use-click-outside';
import { useDropdownDismiss } from '#src/widgets/header/use-dropdown-dismiss';
import type { Focusable } from '#src/widgets/kit-facade';
import { useFocusReturn } from '#src/widgets/use-focus-return';
import styles from './site-selector.module.css';
import { SiteSelectorDropdown } from './site-selector-dropdown';

/** Names the location that the user works in, and leads to the others where there are any. */
export function SiteSelectorButton() {
  const { brandConfig } = useAppContext();
  const selectSiteOpen = useSelectSiteOpen();
  const { canAccessMultipleSites } = useSiteRights();
  const location = useCurrentLocation();
  const isMobile = useIsMobile();
  const frame = useRef<HTMLDivElement>(null);
  // On a phone the dropdown is drawn in a portal, outside the frame's element. It needs a ref of
  // its own, or a tap on one of its items would count as a click outside.
  const panel = useRef<HTMLElement>(null);
  const button = useRef<Focusable>(null);
  const close = () => setSelectSiteOpen(false);
  function toggle() {
    ignoreSecondTap();
    setSelectSiteOpen(!selectSiteOpen);
  }
  // The shared state outlives this component. Without the clean-up, a button that is mounted later
  // would start with its dropdown open.
  useEffect(() => () => setSelectSiteOpen(false), []);
  useClickOutside([frame, panel], close);
  useDropdownDismiss(selectSiteOpen, close);
  useFocusReturn(selectSiteOpen, button);

  const name = (
    <span style={{ fontSize: isMobile ? undefined : brandConfig.desktopHeaderFontSize }}>
      {location?.DisplayName}
    </span>
  );
  // Who has no other site to go to gets the name without a button. The hooks above run in this
  // case too, with the refs still empty.
  if (!canAccessMultipleSites) {
    return (
      <div className={clsx(styles['only-name'], isMobile && styles.mobile)} data-cy="select-site-disabled">
        {name}
      </div>
    );
  }
  const direction = selectSiteOpen ? 'up' : 'down';
  return (
    <div ref={frame} className={styles.frame}>
      <HeaderButton
        ref={button}
        iconName={isMobile ? `angle-${direction}` : `caret-${direction}-filled`}
        iconAlign="right"
        ariaExpanded={selectSiteOpen}
        data-cy="select-site"
        onClick={toggle}
      >
        {name}
      </HeaderButton>
      {selectSiteOpen && <SiteSelectorDropdown ref={panel} />}
    </div>
  );
}
