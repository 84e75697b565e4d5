import { useEffect, useRef } from 'react';
import { setAlertHeight } from '#src/context/use-layout-heights';
import { RecallBanner } from '#src/screens/assets/area/recall-banner';
import { FlashAlerts } from '#src/widgets/states/flash-alerts';
import styles from './main-layout.module.css';

/** The notice of a recall and the flash messages, above the page's content. */
export function AlertArea() {
  const area = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!area.current) return;
    const observer = new ResizeObserver(([entry]) => setAlertHeight(`${entry?.target.clientHeight ?? 0}px`));
    observer.observe(area.current);
    return () => observer.disconnect();
  }, []);
  return (
    <div ref={area} className={styles.alerts}>
      <RecallBanner />
      <FlashAlerts data-cy="root-flashbar" />
    </div>
  );
}
