import { useCurrentLocation } from '../access/locations';
import { ApiErrorHandler } from '../service-errors/api-error-handler';
import { ErrorBoundary } from '../widgets/error-boundary';
import { MainRoutes } from './main-routes';
import { useProjectData } from './project-data';

/** The page of the program that the address names, with what belongs to all of them. */
export function SignedInShell() {
  useProjectData();
  const hasLocation = Boolean(useCurrentLocation());
  return (
    <>
      <ErrorBoundary>
        <ApiErrorHandler />
      </ErrorBoundary>
      <ErrorBoundary showErrorPage>{hasLocation && <MainRoutes />}</ErrorBoundary>
    </>
  );
}
