import { useEffect, useRef } from 'react';
import { useAppContext } from '../../context/app-context';
import { FlashAlerts } from '../../widgets/states/flash-alerts';
import styles from './main-layout.module.css';

/** The flash messages, above the page's content. */
export function AlertArea() {
  const { setAlertHeight } = useAppContext();
  const area = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!area.current) return;
    const observer = new ResizeObserver(([entry]) => setAlertHeight(`${entry?.target.clientHeight ?? 0}px`));
    observer.observe(area.current);
    return () => observer.disconnect();
  }, [setAlertHeight]);
  return (
    <div ref={area} className={styles.alerts}>
      <FlashAlerts data-cy="root-flashbar" />
    </div>
  );
}
