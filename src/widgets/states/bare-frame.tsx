import type { ReactNode } from 'react';
import { brandConfig } from '#src/brand/brand-config';
import { AppLayout } from '../kit-facade';
import styles from './bare-frame.module.css';

/** Stands in for the program's own frame when that has fallen too: a blank header and the brand's buttons. */
export function BareFrame({ children }: { children: ReactNode }) {
  const BrandStyle = brandConfig.globalStyle;
  return (
    <div className={styles.frame}>
      {BrandStyle && <BrandStyle />}
      <div className={styles.header} />
      <AppLayout
        headerSelector={`.${styles.header}`}
        navigationHide
        toolsHide
        content={<div className={styles.content}>{children}</div>}
      />
    </div>
  );
}
