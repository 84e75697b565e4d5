/*
 * Draws the column of a side split panel, with its size and open state taken from the split panel
 * context.
 */
import { clsx } from 'clsx';
import type { ReactNode } from 'react';
import { useSplitPanelContext } from '../panels/split-panel-context';
import { columnStyle } from './classic-drawer';
import styles from './classic-drawer.module.css';

/** The column of a split panel that stands beside the content. */
export function SideSplitPanelDrawer({ displayed, children }: { displayed: boolean; children: ReactNode }) {
  const context = useSplitPanelContext();
  // Undefined sets no inline width, which is the case for a closed panel or one without content.
  // Both elements below share the value.
  const width = context.isOpen && children ? context.size : undefined;
  return (
    <div
      className={clsx(displayed && [styles.drawer, styles.displayed, !context.isOpen && styles.closed])}
      style={{ width }}
      data-testid="side-split-panel-drawer"
    >
      <div className={styles.column} style={{ ...columnStyle(context), width }}>
        {children}
      </div>
    </div>
  );
}
