import type { routes } from '#src/routing/routes';
import { useIsMobile } from '#src/store/use-is-mobile';
import { useAccessRight } from './use-access-right';
import { useFeatureFlags } from './use-feature-flags';
import { useHasLocationHierarchy } from './use-has-location-hierarchy';
import { useCurrentLocation, useHasDeeperEnabledLevel, useRootLocation } from './use-locations';
import { useSiteRights } from './use-site-rights';

export type PageAvailability = Record<keyof typeof routes, boolean>;

/**
 * The pages that the menus offer. The dashboard, the hierarchy, the sites and the users also turn away who opens
 * their address without being offered them (`usePageGate`). The gateways open, and the service guards their list.
 */
export function usePageAvailability(): PageAvailability {
  const isMobile = useIsMobile();
  const { isFeatureFlagEnabled } = useFeatureFlags();
  const { canManageSite } = useSiteRights();
  const rootLocation = useRootLocation();
  const currentLocation = useCurrentLocation();
  const hasDeeperLevel = useHasDeeperEnabledLevel(currentLocation);
  const isAtRoot = Boolean(currentLocation) && currentLocation?.Id === rootLocation?.Id;

  // The hierarchy page takes the place of the list of sites, but it needs a desktop's width.
  const hasHierarchyPage = useHasLocationHierarchy();
  return {
    assetList: true,
    assetDetails: true,
    positionDetails: true,
    gatewayList: useAccessRight('READ', 'GATEWAY'),
    userList: useAccessRight('READ', 'USER'),
    siteList: canManageSite && hasDeeperLevel && (hasHierarchyPage ? isMobile : isAtRoot),
    hierarchy: canManageSite && hasHierarchyPage && !isMobile,
    dashboard: isFeatureFlagEnabled('dashboard') && !isMobile,
    support: true,
    legal: true,
    settings: true,
  };
}

/** Whether the flags that may offer the dashboard are still to come. Its page asks for them, and waits. */
export function useIsDashboardUndecided(): boolean {
  const isMobile = useIsMobile();
  return !useFeatureFlags().areFeatureFlagsKnown && !isMobile;
}
