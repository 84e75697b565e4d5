/*
 * Works out the entries that both the desktop's column and the phone's menu show. A fixed table
 * gives the order and the texts; pages that are not offered are dropped, and the rest get a
 * translated text, an address for the current location and a mark if they are open.
 */
import { useTranslation } from 'react-i18next';
import { useHasLocationHierarchy } from '#src/access/use-has-location-hierarchy';
import { useCurrentLocation } from '#src/access/use-locations';
import { tableTitlePluralCount } from '#src/model/app-config';
import { routes } from '#src/routing/routes';
import { useLocation } from '#src/routing/use-location';
import { type PageKey, useOfferedPages } from '../pages';

type MenuPage = Exclude<PageKey, 'assetDetails' | 'positionDetails'>;

export interface MenuEntry {
  page: MenuPage;
  text: string;
  /**
   * Without the leading "#": the desktop's links add it, while the phone's menu hands the address
   * to the history as it is.
   */
  address: string;
  /** The page that is open, or one that belongs to it. */
  isCurrent: boolean;
}

/**
 * The order here is the order in the menus. The third part names pages that mark an entry as
 * current too: with an asset's details open, assetList is the current one.
 */
const menuPages: [page: MenuPage, textKey: string, opensFromIt?: PageKey[]][] = [
  ['dashboard', 'dashboard.menu_item'],
  ['assetList', 'asset.name', ['assetDetails', 'positionDetails']],
  ['gatewayList', 'gateway.name'],
  ['userList', 'user.name'],
  ['siteList', 'site.name'],
  ['hierarchy', 'hierarchy.title'],
  ['settings', 'settings.title'],
];

/** The pages that the user can go to from anywhere. */
export function useMenuEntries(): MenuEntry[] {
  const { t } = useTranslation();
  const { pathname } = useLocation();
  const isOffered = useOfferedPages();
  const LocationId = useCurrentLocation()?.Id;
  const hasLocations = useHasLocationHierarchy();
  // The count chooses the plural form of a text. Where there is a location hierarchy, siteList
  // goes by the word for locations instead of its own.
  return menuPages
    .filter(([page]) => isOffered(page))
    .map(([page, textKey, opensFromIt = []]) => ({
      page,
      text: t(page === 'siteList' && hasLocations ? 'common.location' : textKey, {
        count: tableTitlePluralCount,
      }),
      address: routes[page].url({ LocationId }),
      isCurrent: [page, ...opensFromIt].some((key) => routes[key].match(pathname)),
    }));
}
