import type { ReactNode } from 'react';
import { Box } from '../kit-facade';
import styles from './gateway-views.module.css';

interface InfoRowProps {
  label: string;
  /** A dash stands for a missing one. */
  value?: ReactNode;
  'data-cy'?: string;
}

/** One fact about a device, under its label. */
export function InfoRow({ label, value, 'data-cy': dataCy }: InfoRowProps) {
  return (
    <div>
      <Box variant="kelvraui-key-label">{label}</Box>
      <div className={styles.value} data-cy={dataCy}>
        {value || '-'}
      </div>
    </div>
  );
}
