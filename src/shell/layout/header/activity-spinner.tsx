import { selectIsBusy } from '../../../store/selectors';
import { useAppSelector } from '../../../store/store';
import { useIsMobile } from '../../../store/use-is-mobile';
import { Spinner } from '../../../widgets/kit-facade';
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
