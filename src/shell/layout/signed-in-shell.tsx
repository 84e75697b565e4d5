import { type ReactNode, useEffect } from 'react';
import { useCurrentLocation } from '#src/access/use-locations';
import { PlaceKeeper } from '#src/context/place/place-keeper';
import { buildSettings } from '#src/model/build-settings';
import { useLocation } from '#src/routing/use-location';
import { RememberProject } from '#src/screens/projects/remember-project';
import { useIsMobile } from '#src/store/use-is-mobile';
import { ErrorBoundary } from '#src/widgets/states/error-boundary';
import { ApiErrorHandler } from '../service-errors/api-error-handler';
import { DeveloperHook } from './developer-hook';
import { MainRoutes } from './main-routes';
import { NoLocation } from './no-location';
import { pages } from './pages';
import { MenuDialog, OfferedGuide } from './shell-dialogs';
import { useProjectData } from './use-project-data';

/** The page of the program that the address names, with what belongs to all of them. */
export function SignedInShell() {
  const { isListingLocations, areLocationsListed } = useProjectData();
  const hasLocation = Boolean(useCurrentLocation());
  const isMobile = useIsMobile();
  // A phone starts on this list: its code can travel while the locations do.
  useEffect(() => {
    if (isMobile) void pages.assetList?.load();
  }, [isMobile]);
  return (
    <>
      <PlaceKeeper areLocationsListed={areLocationsListed} />
      <ErrorBoundary>
        <ApiErrorHandler />
        {buildSettings.hasDeveloperTools && <DeveloperHook />}
      </ErrorBoundary>
      <PageBoundary>
        {hasLocation ? <MainRoutes /> : <NoLocation isLoading={isListingLocations} />}
      </PageBoundary>
      {/* Who is turned away from a project isn't told that it has been saved. */}
      <ErrorBoundary>{hasLocation && <RememberProject />}</ErrorBoundary>
      <ErrorBoundary>{hasLocation && <OfferedGuide />}</ErrorBoundary>
      <ErrorBoundary>
        <MenuDialog />
      </ErrorBoundary>
    </>
  );
}

/** A page that has failed doesn't keep the user from going on to another. */
function PageBoundary({ children }: { children: ReactNode }) {
  const { pathname } = useLocation();
  return (
    <ErrorBoundary showErrorPage subject={pathname}>
      {children}
    </ErrorBoundary>
  );
}
