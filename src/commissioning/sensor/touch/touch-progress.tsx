import type { ComponentProps } from 'react';
import { ProgressBar } from '#src/widgets/kit-facade';
import styles from './touch-progress.module.css';

/** The progress of a touch, to be read at arm's length: the phone must stay at the sensor. */
export function TouchProgress(props: ComponentProps<typeof ProgressBar>) {
  return <ProgressBar {...props} className={styles.progress} />;
}
