/*
 * Decides whether the sites page may be shown, for which location, and with which sites.
 * `SitesPage` waits for the feature flags, makes the root current where the project has no
 * hierarchy, and reports to the gate whether the page may stay. `Sites` then reads the locations
 * from the store, sorts them and hands them, with the button that adds one, to the phone's list or
 * the desk's table.
 */
import { useEffect, useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useAccessRight } from '#src/access/use-access-right';
import { useFeatureFlags } from '#src/access/use-feature-flags';
import { useHasLocationHierarchy } from '#src/access/use-has-location-hierarchy';
import { useCurrentLocation, useHasDeeperEnabledLevel, useRootLocation } from '#src/access/use-locations';
import { usePageAvailability } from '#src/access/use-page-availability';
import { usePageGate } from '#src/access/use-page-gate';
import { useAppContext } from '#src/context/app-context';
import { useSelectLocation } from '#src/context/place/use-select-location';
import { useAllowInAppUpdate } from '#src/context/use-allow-in-app-update';
import { TranslatedText } from '#src/i18n/translated-text';
import type { LocationRecord } from '#src/model/records';
import { getHistory } from '#src/routing/hash-history';
import { modalDefinitions } from '#src/routing/modal-definitions';
import { routes } from '#src/routing/routes';
import { useLocation } from '#src/routing/use-location';
import { sortByDisplayName } from '#src/shared/display-names';
import { useAppSelector } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';
import { AppButton } from '#src/widgets/buttons/app-button';
import { useHashModal } from '#src/widgets/dialogs/use-hash-modal';
import { EmptyTableState } from '#src/widgets/tables/empty-table-state';
import { SiteListMobile } from './site-list-mobile';
import { reloadLocations } from './site-requests';
import { SiteTable } from './site-table';
import styles from './sites.module.css';
import { useSiteWording } from './use-site-wording';

/** The sites of the project; where it has a hierarchy, the locations right below the current one. */
export function SitesPage() {
  useAllowInAppUpdate();
  // Asks for the locations once per mount. The function can be passed as it is, since it returns
  // nothing that React would take for a cleanup.
  useEffect(reloadLocations, []);
  const isMobile = useIsMobile();
  const { siteList: isOfferedAtDesk } = usePageAvailability();
  const { areFeatureFlagsKnown } = useFeatureFlags();
  const hasLocations = useHasLocationHierarchy();
  const { selectLocation } = useSelectLocation();
  const root = useRootLocation();
  const current = useCurrentLocation();
  const wantsToAdd = useLocation().hash === `#${modalDefinitions.addSite.id}`;

  // Without a hierarchy the list belongs to the root: with `/r//hall` current and `//r` as root
  // the page is away. While the flags are unknown this stays false, so that no location is
  // selected too early.
  const isAway = areFeatureFlagsKnown && !hasLocations && current?.Id !== root?.Id;
  const isShown = areFeatureFlagsKnown && !isAway && (isMobile || isOfferedAtDesk);
  useEffect(() => {
    // Not while the page only waits for the next one to arrive.
    const isOnPage = routes.siteList.match(getHistory().location.pathname);
    // The path is read from the history when the effect runs, not from the last render: opening a
    // site moves it to `/assets` first, and the site then stays current.
    if (isAway && isOnPage) selectLocation(root?.Id);
  }, [isAway, root?.Id, selectLocation]);
  // A link that adds a site works from every location: the page follows as soon as the root is current.
  usePageGate('siteList', isShown || (isAway && wantsToAdd && !root?.Restricted));

  // The key mounts `Sites` anew for another location, so that a search text or selection isn't
  // carried over.
  return isShown && current && <Sites key={current.Id} parent={current} hasLocations={hasLocations} />;
}

function Sites({ parent, hasLocations }: { parent: LocationRecord; hasLocations: boolean }) {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const wording = useSiteWording();
  const List = useIsMobile() ? SiteListMobile : SiteTable;
  const mayWrite = useAccessRight('WRITE', 'SITE');
  // Adding takes the right to write and also an enabled level below the parent that could hold the
  // new entry.
  const mayAdd = useHasDeeperEnabledLevel(parent) && mayWrite;

  // The children hold just what lies right below the parent, whereas `locationsById` holds every
  // location, the parent included; hence the filter below. For a parent without children there may
  // be no entry at all, which then counts as an empty list.
  const stored = useAppSelector(({ locations }) =>
    hasLocations ? locations.locationChildren[parent.Id] : locations.locationsById,
  );
  const sites = useMemo(
    () => sortByDisplayName(Object.values(stored ?? {}).filter(({ Id }) => Id !== parent.Id)),
    [stored, parent.Id],
  );

  const add = useHashModal<object>({
    modalDefinition: hasLocations ? modalDefinitions.addLocation : modalDefinitions.addSite,
    props: { parentLocation: parent },
  });
  // An empty list may show the button twice, as `primary` among the actions and as `normal` in the
  // empty state; both open the same dialog.
  const addButton = (variant: 'primary' | 'normal') =>
    mayAdd && (
      <AppButton variant={variant} data-cy="add-site" onClick={add.showModal}>
        {t(wording.add)}
      </AppButton>
    );
  const empty = (
    <EmptyTableState
      maxWidth="57.3rem"
      title={t(wording.empty)}
      description={
        <TranslatedText i18nKey={mayAdd ? wording.howToAdd : wording.cannotAdd} components={{ b: <b /> }} />
      }
    >
      <div>
        {addButton('normal')}
        <img className={styles.picture} src={brandConfig.siteEmptyImg} alt={t(wording.empty)} />
      </div>
    </EmptyTableState>
  );

  // The dialog depends on `mayAdd` as well as on the hash, so a link with `#addSite` opens nothing
  // for a user who may only read.
  return (
    <>
      <List sites={sites} empty={empty} actions={addButton('primary')} />
      {mayAdd && add.modal}
    </>
  );
}
