/*
 * Draws the drawer triggers of the classic look, on desktops as a column at the end of the layout.
 * The column measures itself to find how many triggers have a place and leaves the rest to
 * DrawerToolbar. How one trigger is drawn is bundled with the toolbar's classes in
 * classicTriggers, which the phone bar uses too.
 */
import { clsx } from 'clsx';
import { useRef } from 'react';
import { useContainerMeasure } from '#src/kit/core/dom/use-size-observer';
import { useDensity } from '#src/kit/core/looks/mode-classes';
import { contextClassName } from '#src/kit/core/looks/visual-context';
import { DrawerToolbar, type DrawerTriggerProps, type DrawerTriggersProps } from '../drawers/drawer-triggers';
import { AppLayoutToggleButton } from '../panels/panel-buttons';
import type { FocusControlRefs } from '../panels/use-focus-control';
import { columnStyle, type PanelOffsets } from './classic-drawer';
import drawerStyles from './classic-drawer.module.css';
import styles from './classic-drawer-triggers.module.css';

interface DesktopTriggersProps extends DrawerTriggersProps, PanelOffsets {
  drawerRefs: FocusControlRefs;
  /**
   * Gets null to close the active drawer.
   */
  onDrawerChange(id: string | null): void;
}

/** How this look draws the triggers, in its column as in its bar for phones. */
export const classicTriggers = {
  renderTrigger: (trigger: DrawerTriggerProps) => <ClassicDrawerTrigger {...trigger} />,
  toolbarClassName: styles.toolbar,
  overflowClassName: styles.overflow,
};

/** The column at the end of the layout. For a single drawer it is a strip like that of the closed tools. */
export function ClassicDesktopDrawerTriggers({ drawerRefs, onDrawerChange, ...props }: DesktopTriggersProps) {
  const { drawers, activeDrawerId } = props;
  const bar = useRef<HTMLDivElement>(null);
  const [height, columnRef] = useContainerMeasure(({ contentBoxHeight }) => contentBoxHeight);
  // Height in px that one trigger takes, by density. A column 570 high gives 570 / 1.5 = 380, and
  // 380 / 38 = 10 places, or 11 with 34. Before the first measurement the height counts as 0,
  // which gives 0 places.
  const triggerHeight = useDensity(bar) === 'compact' ? 34 : 38;
  // The triggers fill two thirds of the column at most.
  const places = Math.floor((height ?? 0) / 1.5 / triggerHeight);
  // With a single drawer the whole strip is the click target. The toolbar's onChoose is then left
  // undefined, because a click on the button bubbles up to the strip and would call toggle twice.
  const single = drawers.length === 1 ? drawers[0] : undefined;
  // Choosing the active drawer again closes it.
  const toggle = (id: string) => onDrawerChange(id === activeDrawerId ? null : id);

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: keys use the button inside.
    <div
      ref={bar}
      className={clsx(
        drawerStyles.drawer,
        drawerStyles.closed,
        single && [drawerStyles.clickable, activeDrawerId && drawerStyles.hidden],
      )}
      onClick={single && (() => toggle(single.id))}
    >
      <div ref={columnRef} className={drawerStyles.column} style={columnStyle(props)}>
        <DrawerToolbar
          {...props}
          {...classicTriggers}
          className={drawerStyles.triggers}
          orientation="vertical"
          places={places}
          toggleRef={drawerRefs.toggle}
          onChoose={single ? undefined : toggle}
        />
      </div>
    </div>
  );
}

/**
 * Takes out what this look handles itself or leaves unused, so that the rest can be spread onto
 * the button.
 */
export function ClassicDrawerTrigger({
  selected,
  tooltipText: _tooltipText,
  isForPreviousActiveDrawer: _isForPreviousActiveDrawer,
  ...button
}: DrawerTriggerProps) {
  return (
    <div
      className={clsx(
        styles['drawer-trigger'],
        selected && [styles.active, contextClassName('app-layout-tools-drawer-trigger')],
      )}
    >
      <AppLayoutToggleButton {...button} />
    </div>
  );
}
