import { useAppSelector } from '#src/store/store';
import { Spinner } from '#src/widgets/kit-facade';
import { CrashPage } from '#src/widgets/states/crash-page';
import { AccessDeniedModal } from '../service-errors/access-denied-modal';
import styles from './no-location.module.css';

/** Stands in for the page while the user has no place in the project, and offers a way on if that stays so. */
export function NoLocation({ isLoading }: { isLoading: boolean }) {
  const areLocationsKnown = useAppSelector(
    ({ locations }) => Object.keys(locations.locationsById).length > 0,
  );
  const isFailureExplained = useAppSelector(({ apiErrors }) => apiErrors.length > 0);
  if (isLoading) {
    return (
      <div className={styles.loading}>
        <Spinner size="large" />
      </div>
    );
  }
  if (isFailureExplained) return null;
  return areLocationsKnown ? <AccessDeniedModal /> : <CrashPage />;
}
