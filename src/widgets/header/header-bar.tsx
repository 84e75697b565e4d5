import type { ReactNode } from 'react';
import { useAppContext } from '#src/context/app-context';
import styles from './header-bar.module.css';

interface HeaderBarProps {
  title: ReactNode;
  titleId?: string;
  /** Buttons before and after the title. */
  start: ReactNode;
  end?: ReactNode;
}

/** The bar across the top of a page that covers the program. */
export function HeaderBar({ title, titleId, start, end }: HeaderBarProps) {
  const { backgroundHeaderColor, textHeaderColor } = useAppContext().brandConfig;
  return (
    <div className={styles.bar} style={{ background: backgroundHeaderColor, color: textHeaderColor }}>
      <div className={styles.start}>{start}</div>
      <h1 id={titleId} className={styles.title} data-cy="modal-header">
        <bdi>{title}</bdi>
      </h1>
      <div className={styles.end}>{end}</div>
    </div>
  );
}
