import type { ReactNode } from 'react';
import styles from './screens.module.css';

/** One screen of the dialog: its heading, and blocks at even distances. */
export function Screen({ heading, children }: { heading: string; children: ReactNode }) {
  return (
    <section className={styles.screen}>
      <h2>{heading}</h2>
      {children}
    </section>
  );
}
