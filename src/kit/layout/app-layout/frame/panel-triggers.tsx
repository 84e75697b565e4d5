/*
 * Lines up the buttons that open drawers and the split panel, as a row or as a column. The
 * drawers' buttons are laid out by DrawerToolbar, which calls back here to render each trigger and
 * the menu trigger, while the split panel's button is built here and handed over as its start or
 * end. Which drawer is open is the caller's state; a click is turned into the id that should be
 * open next.
 */
import type { ComponentProps, Ref } from 'react';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import { DrawerToolbar } from '../drawers/drawer-triggers';
import type { PanelPosition } from '../resizing/resize-settings';
import styles from './panel-triggers.module.css';
import { TriggerButton } from './trigger-button';

export interface SplitPanelTrigger {
  ref?: Ref<Focusable>;
  ariaLabel?: string;
  controlId?: string;
  /** The panel is open. */
  active: boolean;
  position: PanelPosition;
  onClick(): void;
}

interface PanelTriggersProps
  extends Pick<
    ComponentProps<typeof DrawerToolbar>,
    'className' | 'orientation' | 'places' | 'drawers' | 'activeDrawerId' | 'ariaLabels' | 'toggleRef'
  > {
  /**
   * Without it there is neither a button for the split panel nor a divider.
   */
  splitPanel?: SplitPanelTrigger;
  isMobile: boolean;
  disabled?: boolean;
  hasTooltips?: boolean;
  /** Takes null for the drawer that is open. */
  onDrawerChange(id: string | null): void;
}

/** The triggers of the drawers and of the split panel, in a row or a column. */
export function PanelTriggers({ splitPanel, isMobile, disabled, hasTooltips, ...props }: PanelTriggersProps) {
  // These are read without being taken out of props, as DrawerToolbar needs the first three too
  // and gets them with the spread.
  const { orientation, drawers, activeDrawerId, onDrawerChange } = props;
  const isRow = orientation === 'horizontal';
  // Shared by the drawers' triggers and the split panel's. For a drawer it is spread after what
  // DrawerToolbar supplies, so these values win. The menu trigger takes only disabled from here
  // and hence shows no tooltip.
  const common = {
    isMobile,
    disabled,
    hasTooltip: hasTooltips,
    hasOpenDrawer: activeDrawerId !== null,
  };
  // The divider follows the button only in a row with at least two drawers.
  const splitTrigger = splitPanel && (
    <>
      <TriggerButton
        {...common}
        ref={splitPanel.ref}
        iconName={splitPanel.position === 'side' ? 'view-vertical' : 'view-horizontal'}
        ariaLabel={splitPanel.ariaLabel}
        ariaControls={splitPanel.controlId}
        ariaExpanded={splitPanel.active}
        selected={splitPanel.active}
        isForSplitPanel
        testId="kelvraui-app-layout-trigger-slide-panel"
        onClick={splitPanel.onClick}
      />
      {isRow && drawers.length > 1 && <span className={styles.divider} />}
    </>
  );
  // Choosing the open drawer closes it: with 'a' open, 'a' gives null and 'b' gives 'b'. The split
  // panel's button comes first in a row and last in a column.
  return (
    <DrawerToolbar
      {...props}
      toolbarClassName={isRow ? styles.row : styles.column}
      onChoose={(id) => onDrawerChange(id === activeDrawerId ? null : id)}
      renderTrigger={(trigger) => <TriggerButton {...trigger} {...common} />}
      renderMenuTrigger={({ triggerRef, testUtilsClass, ariaLabel, ariaExpanded, badge, onClick }) => (
        <TriggerButton
          ref={triggerRef}
          className={testUtilsClass}
          iconName="ellipsis"
          ariaLabel={ariaLabel}
          ariaExpanded={ariaExpanded}
          badge={badge}
          disabled={disabled}
          onClick={onClick}
        />
      )}
      start={isRow && splitTrigger}
      end={!isRow && splitTrigger}
    />
  );
}
