import { selectIsBusy } from '#src/store/selectors';
import { useAppSelector } from '#src/store/store';
import { useIsMobile } from '#src/store/use-is-mobile';
import { Spinner } from '#src/widgets/kit-facade';
import styles from './app-header.module.css';

/** Turns while the user waits for a request; its space is always kept. */
export function ActivitySpinner() {
  const isBusy = useAppSelector(selectIsBusy);
  const isMobile = useIsMobile();
  return (
    <div className={styles.activity}>
      {isBusy && <Spinner size={isMobile ? 'normal' : 'large'} variant="inverted" data-cy="loader" />}
    </div>
  );
}
