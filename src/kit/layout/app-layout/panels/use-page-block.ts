import { useEffect } from 'react';
import styles from './page-block.module.css';

/** Keeps the page still behind a panel that covers it. */
export function usePageBlock(isCovered: boolean) {
  useEffect(() => {
    if (!isCovered) return;
    const blockingClass = styles['block-body-scroll'] ?? '';
    document.body.classList.add(blockingClass);
    return () => document.body.classList.remove(blockingClass);
  }, [isCovered]);
}
