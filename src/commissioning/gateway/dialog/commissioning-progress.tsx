/*
 * Draws the waiting part of a screen: the caller's pictures, a spinner and a translated line of
 * status, which `role="status"` lets a screen reader announce when it changes.
 */
import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Spinner } from '#src/widgets/kit-facade';
import type { ScannedGateway } from '../flow/commissioning-session';
import styles from './screens.module.css';

interface CommissioningProgressProps {
  /**
   * Left out while no gateway has been chosen, as during the scan; the status then stands without
   * a name.
   */
  gateway?: ScannedGateway;
  /** The pictures. */
  children: ReactNode;
  /** What is going on. */
  trlKey: string;
  /**
   * Both style switches are on unless a caller passes false.
   */
  pulsate?: boolean;
  largeMarginTop?: boolean;
}

export function CommissioningProgress({
  gateway,
  children,
  trlKey,
  pulsate = true,
  largeMarginTop = true,
}: CommissioningProgressProps) {
  const { t } = useTranslation();
  return (
    <div className={clsx(styles.progress, pulsate && styles.pulsating, largeMarginTop && styles.lowered)}>
      {children}
      <Spinner />
      <div role="status">
        {gateway && <b>{gateway.name}</b>}
        {t(trlKey)}
      </div>
    </div>
  );
}
