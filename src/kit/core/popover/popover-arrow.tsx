import { clsx } from 'clsx';
import { isVisualRefresh } from '../looks/visual-refresh';
import styles from './popover.module.css';

/** Drawn pointing up; the popover turns it to its trigger. */
export function PopoverArrow() {
  return (
    <div className={styles.arrow}>
      <div className={styles['arrow-outer']} />
      <div className={clsx(styles['arrow-inner'], isVisualRefresh() && styles.refresh)} />
    </div>
  );
}
