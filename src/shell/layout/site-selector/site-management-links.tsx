/*
 * Offers two links below the list of locations, one to the form for a new site and one to the list
 * of sites. Both go through goTo, which changes the address first, then selects the root and
 * closes the selector.
 */
import { useTranslation } from 'react-i18next';
import { useHasLocationHierarchy } from '#src/access/use-has-location-hierarchy';
import { useSiteRights } from '#src/access/use-site-rights';
import { useSelectLocation } from '#src/context/place/use-select-location';
import { setSelectSiteOpen } from '#src/context/use-select-site-open';
import { getHistory } from '#src/routing/hash-history';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { routes } from '#src/routing/routes';
import { UnstyledInlineButton } from '#src/widgets/buttons/plain-buttons';
import styles from './site-selector.module.css';

/** The ways to the list of sites, in a project that has no hierarchy page. */
export function SiteManagementLinks({ rootLocationId }: { rootLocationId: string }) {
  const { t } = useTranslation();
  const { canManageSite } = useSiteRights();
  const { selectLocation } = useSelectLocation();
  const hasLocations = useHasLocationHierarchy();
  // This return has to stay below the hooks, which React needs to run in the same order on each
  // render.
  if (!canManageSite || hasLocations) return null;

  function goTo(address: string) {
    // An address that is open already isn't pushed again, which would add a second history entry
    // for it. The root is still selected and the selector closed.
    if (address !== getHistory().location.pathname) getHistory().push(address);
    // Only now: on a list of one location it would lead to the root's list instead.
    selectLocation(rootLocationId);
    setSelectSiteOpen(false);
  }

  const link = (textKey: string, address: string) => (
    <div className={styles.row}>
      <UnstyledInlineButton role="link" className={styles.label} onClick={() => goTo(address)}>
        {t(textKey)}
      </UnstyledInlineButton>
    </div>
  );
  return (
    <div className={styles.management}>
      {link('site.add_new_site', modalDefinitions.addSite.path())}
      {link('site.manage_site_plural', routes.siteList.url())}
    </div>
  );
}
