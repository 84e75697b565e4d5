import { useCurrentLocation } from '../../access/use-locations';
import { PlaceKeeper } from '../../context/place/place-keeper';
import { RememberProject } from '../../screens/projects/remember-project';
import { ErrorBoundary } from '../../widgets/states/error-boundary';
import { ApiErrorHandler } from '../service-errors/api-error-handler';
import { MainRoutes } from './main-routes';
import { NoLocation } from './no-location';
import { MenuDialog, OfferedGuide } from './shell-dialogs';
import { useProjectData } from './use-project-data';

/** The page of the program that the address names, with what belongs to all of them. */
export function SignedInShell() {
  const { isListingLocations, areLocationsListed } = useProjectData();
  const hasLocation = Boolean(useCurrentLocation());
  return (
    <>
      <PlaceKeeper areLocationsListed={areLocationsListed} />
      <ErrorBoundary>
        <ApiErrorHandler />
      </ErrorBoundary>
      <ErrorBoundary showErrorPage>
        {hasLocation ? <MainRoutes /> : <NoLocation isLoading={isListingLocations} />}
      </ErrorBoundary>
      <ErrorBoundary>
        <RememberProject />
      </ErrorBoundary>
      <ErrorBoundary>{hasLocation && <OfferedGuide />}</ErrorBoundary>
      <ErrorBoundary>
        <MenuDialog />
      </ErrorBoundary>
    </>
  );
}
