import styles from './panels.module.css';

/** Ties a text to the colour that its state has in the charts. */
export function ColorSquare({ color }: { color: string }) {
  return <span className={styles.square} style={{ background: color }} />;
}
