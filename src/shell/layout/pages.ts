import type { ComponentType } from 'react';
import { usePageAvailability } from '#src/access/use-page-availability';
import type { routes } from '#src/routing/routes';
import { type OnDemand, onDemand } from '#src/shared/on-demand';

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

/** Tells whether the user is offered a page. Its address works all the same. */
export function useOfferedPages(): (page: PageKey) => boolean {
  const availability = usePageAvailability();
  return (page) => Boolean(pages[page]) && availability[page];
}
