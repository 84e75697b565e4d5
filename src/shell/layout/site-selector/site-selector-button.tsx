import { clsx } from 'clsx';
import { useEffect, useRef } from 'react';
import { useCurrentLocation } from '../../../access/use-locations';
import { useSiteRights } from '../../../access/use-site-rights';
import { useAppContext } from '../../../context/app-context';
import { setSelectSiteOpen, useSelectSiteOpen } from '../../../context/use-select-site-open';
import { useIsMobile } from '../../../store/use-is-mobile';
import { HeaderButton } from '../../../widgets/header/header-button';
import { useClickOutside } from '../../../widgets/header/use-click-outside';
import { useDropdownDismiss } from '../../../widgets/header/use-dropdown-dismiss';
import type { Focusable } from '../../../widgets/kit-facade';
import { useFocusReturn } from '../../../widgets/use-focus-return';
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
  const panel = useRef<HTMLElement>(null);
  const button = useRef<Focusable>(null);
  const close = () => setSelectSiteOpen(false);
  useEffect(() => () => setSelectSiteOpen(false), []);
  useClickOutside([frame, panel], close);
  useDropdownDismiss(selectSiteOpen, close);
  useFocusReturn(selectSiteOpen, button);

  const name = (
    <span style={{ fontSize: isMobile ? undefined : brandConfig.desktopHeaderFontSize }}>
      {location?.DisplayName}
    </span>
  );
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
        onClick={() => setSelectSiteOpen(!selectSiteOpen)}
      >
        {name}
      </HeaderButton>
      {selectSiteOpen && <SiteSelectorDropdown ref={panel} />}
    </div>
  );
}
