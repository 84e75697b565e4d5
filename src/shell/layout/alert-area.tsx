import { useEffect, useRef } from 'react';
import { RecallBanner } from '#src/screens/assets/area/recall-banner';
import { FlashAlerts } from '#src/widgets/states/flash-alerts';
import styles from './main-layout.module.css';

/** The notice of a recall and the flash messages, above the page's content. */
export function AlertArea() {
  const area = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (!area.current) return;
    const { style } = document.documentElement;
    // Its height is told to the styles alone: a state would render here, and what that adds is observed too late.
    const observer = new ResizeObserver(([entry]) =>
      style.setProperty('--alert-height', `${entry?.target.clientHeight ?? 0}px`),
    );
    observer.observe(area.current);
    return () => {
      observer.disconnect();
      style.removeProperty('--alert-height');
    };
  }, []);
  return (
    <div ref={area} className={styles.alerts}>
      <RecallBanner />
      <FlashAlerts data-cy="root-flashbar" />
    </div>
  );
}
