import { useEffect } from 'react';
import styles from './page-block.module.css';

const blockingClass = styles['block-body-scroll'] ?? '';
/** A page may hold several layouts. */
let coveredLayouts = 0;

/** Keeps the page still behind a panel that covers it. */
export function usePageBlock(isCovered: boolean) {
  useEffect(() => {
    if (!isCovered) return;
    coveredLayouts++;
    document.body.classList.add(blockingClass);
    return () => {
      coveredLayouts--;
      if (coveredLayouts === 0) document.body.classList.remove(blockingClass);
    };
  }, [isCovered]);
}
