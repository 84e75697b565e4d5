/*
 * Ties the keys of the routes to the code of their pages, to their names in the monitoring and to
 * the question whether a menu may offer them. Each page is imported only inside its loader, which
 * keeps its code out of the initial download. The routes look up the loader by key; the menus and
 * the tour ask the function that useOfferedPages returns.
 */
import type { ComponentType } from 'react';
import { usePageAvailability } from '#src/access/use-page-availability';
import type { routes } from '#src/routing/routes';
import { type OnDemand, onDemand } from '#src/shared/on-demand';
import { useIsMobile } from '#src/store/use-is-mobile';

/**
 * Derived from the routes, so a new route widens it. The compiler then demands a name in
 * pageViewNames, but not an entry in pages, which is partial.
 */
export type PageKey = keyof typeof routes;

/** What the program's addresses show. */
export const pages: Partial<Record<PageKey, OnDemand<ComponentType>>> = {
  assetList: onDemand(async () => (await import('#src/screens/assets/asset-screens')).AssetListPage),
  assetDetails: onDemand(async () => (await import('#src/screens/assets/asset-screens')).AssetDetailsPage),
  positionDetails: onDemand(
    async () =>
      (await import('#src/screens/positions/position-page/position-details-page')).PositionDetailsPage,
  ),
  gatewayList: onDemand(
    async () => (await import('#src/screens/organisation/gateways/gateways-page')).GatewaysPage,
  ),
  dashboard: onDemand(
    async () => (await import('#src/screens/organisation/dashboard/dashboard-page')).DashboardPage,
  ),
  siteList: onDemand(async () => (await import('#src/screens/organisation/sites/sites-page')).SitesPage),
  hierarchy: onDemand(
    async () => (await import('#src/screens/organisation/hierarchy/hierarchy-page')).HierarchyPage,
  ),
  settings: onDemand(async () => (await import('#src/screens/settings/settings-page')).SettingsPage),
  support: onDemand(async () => (await import('#src/screens/support/support-page')).SupportPage),
  legal: onDemand(async () => (await import('#src/screens/support/legal-page')).LegalPage),
  userList: onDemand(async () => (await import('#src/screens/organisation/users/users-screen')).UsersScreen),
};

/** What the monitoring calls a page. The users' page has a name on a phone only. */
export function usePageViewName(page: PageKey | undefined): string {
  // The hook stands first on purpose. Behind the comparison it would be skipped for other pages,
  // and React needs the same hooks on every render.
  const isNameless = !useIsMobile() && page === 'userList';
  // For example, assetList gives "assets", userList gives "users" on a phone and an empty string
  // elsewhere, and an unknown page gives an empty string too.
  return page && !isNameless ? pageViewNames[page] : '';
}

const pageViewNames: Record<PageKey, string> = {
  assetList: 'assets',
  assetDetails: 'assetDetails',
  positionDetails: 'positionDetails',
  gatewayList: 'gateways',
  dashboard: 'dashboard',
  userList: 'users',
  siteList: 'sites',
  hierarchy: 'hierarchy',
  settings: 'settings',
  support: 'support',
  legal: 'legal',
};

/** Tells which pages have a place in the menus. Some open by their address all the same (`usePageAvailability`). */
export function useOfferedPages(): (page: PageKey) => boolean {
  // Both conditions count: a page without a loader in the table is not offered, even if it is
  // available. The function returned is a new one on each render, so as an effect's dependency it
  // would run that effect every time.
  const availability = usePageAvailability();
  return (page) => Boolean(pages[page]) && availability[page];
}
