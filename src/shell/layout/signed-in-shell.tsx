import { useCurrentLocation } from '../access/locations';
import { ApiErrorHandler } from '../service-errors/api-error-handler';
import { ErrorBoundary } from '../widgets/error-boundary';
import { MainRoutes } from './main-routes';
import { NoLocation } from './no-location';
import { useProjectData } from './project-data';

/** The page of the program that the address names, with what belongs to all of them. */
export function SignedInShell() {
  const isListingLocations = useProjectData();
  const hasLocation = Boolean(useCurrentLocation());
  return (
    <>
      <ErrorBoundary>
        <ApiErrorHandler />
      </ErrorBoundary>
      <ErrorBoundary showErrorPage>
        {hasLocation ? <MainRoutes /> : <NoLocation isLoading={isListingLocations} />}
      </ErrorBoundary>
    </>
  );
}
