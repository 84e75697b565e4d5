import type { ComponentProps } from 'react';
import styles from './cell-text.module.css';

/** A name or an address in a table's cell, however long its words are. */
export function CellText(props: Omit<ComponentProps<'span'>, 'className'>) {
  return <span {...props} className={styles.text} />;
}
