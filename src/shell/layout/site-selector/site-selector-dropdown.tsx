/*
 * Turns the root location and the store's map of children into a tree of items, with the
 * management links below it. The same panel is returned in place on a desktop and inside a portal
 * on a phone.
 */
import { clsx } from 'clsx';
import { type Ref, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useRootLocation } from '#src/access/use-locations';
import { useAppSelector } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';
import { Backdrop, OverlayPortal } from '#src/widgets/dialogs/overlay-portal';
import { useBrandStyle } from '../use-brand-style';
import { SiteManagementLinks } from './site-management-links';
import styles from './site-selector.module.css';
import { SiteSelectorItem } from './site-selector-item';
import { buildSiteTree } from './site-tree';

/** The locations to choose from. A phone shows them over the whole width and dims the page behind them. */
export function SiteSelectorDropdown({ ref }: { ref: Ref<HTMLElement> }) {
  const { t } = useTranslation();
  const isMobile = useIsMobile();
  const brandStyle = useBrandStyle();
  const rootLocation = useRootLocation();
  const locationChildren = useAppSelector(({ locations }) => locations.locationChildren);
  // The tree is built anew only when the root or the map of children changes, not on each render.
  // Without a root it is empty, as the hook must run before the return below.
  const nodes = useMemo(
    () => (rootLocation ? buildSiteTree(rootLocation, { locationChildren }) : []),
    [rootLocation, locationChildren],
  );

  if (!rootLocation) return null;
  const panel = (
    <nav
      ref={ref}
      className={clsx(styles.panel, isMobile && styles.mobile)}
      aria-label={t('common.location_plural')}
    >
      <ul className={styles.list}>
        {nodes.map((node) => (
          <SiteSelectorItem key={node.location.Id} {...node} />
        ))}
      </ul>
      <SiteManagementLinks rootLocationId={rootLocation.Id} />
    </nav>
  );
  // In the portal the panel is no longer inside the frame's elements, so the wrapper has to carry
  // the brand's style properties itself.
  if (!isMobile) return panel;
  return (
    <OverlayPortal>
      <div style={brandStyle}>
        <Backdrop className={styles['below-header']} />
        {panel}
      </div>
    </OverlayPortal>
  );
}
