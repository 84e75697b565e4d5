import { clsx } from 'clsx';
import { type Ref, useRef } from 'react';
import { useContainerMeasure } from '#src/kit/core/dom/use-size-observer';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import { useDensity } from '#src/kit/core/looks/mode-classes';
import { contextClassName } from '#src/kit/core/looks/visual-context';
import type { AppLayoutLabels } from '../app-layout-props';
import { type DrawerItem, TOOLS_DRAWER_ID } from '../drawers/drawer-item';
import { DrawersOverflowMenu } from '../drawers/drawers-overflow-menu';
import { useTriggerSlots } from '../drawers/use-trigger-slots';
import type { FocusControlRefs } from '../panels/use-focus-control';
import testHooks from '../test-hooks.module.css';
import { columnStyle, type PanelOffsets } from './classic-drawer';
import drawerStyles from './classic-drawer.module.css';
import styles from './classic-drawer-triggers.module.css';
import { AppLayoutToggleButton } from './panel-buttons';

interface TriggersProps {
  drawers: readonly DrawerItem[];
  activeDrawerId: string | null;
  ariaLabels: AppLayoutLabels;
}

interface DesktopTriggersProps extends TriggersProps, PanelOffsets {
  drawerRefs: FocusControlRefs;
  onDrawerChange(id: string | null): void;
}

/** The column at the end of the layout. For a single drawer it is a strip like that of the closed tools. */
export function ClassicDesktopDrawerTriggers({ drawerRefs, onDrawerChange, ...props }: DesktopTriggersProps) {
  const { drawers, activeDrawerId } = props;
  const bar = useRef<HTMLDivElement>(null);
  const [height, columnRef] = useContainerMeasure(({ contentBoxHeight }) => contentBoxHeight);
  const triggerHeight = useDensity(bar) === 'compact' ? 34 : 38;
  // The triggers fill two thirds of the column at most.
  const places = Math.floor((height ?? 0) / 1.5 / triggerHeight);
  const single = drawers.length === 1 ? drawers[0] : undefined;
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

interface DrawerToolbarProps extends TriggersProps {
  className?: string;
  orientation: 'vertical' | 'horizontal';
  places: number;
  toggleRef: Ref<Focusable>;
  onChoose?(id: string): void;
}

/** As many triggers as there are places, and a menu of the rest. */
export function DrawerToolbar(props: DrawerToolbarProps) {
  const { drawers, activeDrawerId, ariaLabels, orientation, onChoose } = props;
  const slots = useTriggerSlots(drawers, props.places, activeDrawerId, ariaLabels);
  return (
    <section className={props.className} aria-label={ariaLabels.drawers}>
      <div className={styles.toolbar} role="toolbar" aria-orientation={orientation}>
        {slots.visibleItems.map((drawer) => (
          <ClassicDrawerTrigger
            key={drawer.id}
            ref={drawer.id === slots.lastActiveId ? props.toggleRef : undefined}
            drawer={drawer}
            isActive={drawer.id === activeDrawerId}
            onClick={onChoose && (() => onChoose(drawer.id))}
          />
        ))}
        {slots.overflowItems.length > 0 && (
          <div className={styles.overflow}>
            <DrawersOverflowMenu
              items={slots.overflowItems}
              ariaLabel={slots.overflowLabel}
              onItemClick={({ detail }) => onChoose?.(detail.id)}
            />
          </div>
        )}
      </div>
    </section>
  );
}

interface TriggerProps {
  ref?: Ref<Focusable>;
  drawer: DrawerItem;
  isActive: boolean;
  onClick?: () => void;
}

function ClassicDrawerTrigger({ ref, drawer, isActive, onClick }: TriggerProps) {
  const { id, trigger, ariaLabels, badge } = drawer;
  return (
    <div
      className={clsx(
        styles['drawer-trigger'],
        isActive && [styles.active, contextClassName('app-layout-tools-drawer-trigger')],
      )}
    >
      <AppLayoutToggleButton
        ref={ref}
        className={clsx(testHooks['drawers-trigger'], id === TOOLS_DRAWER_ID && testHooks['tools-toggle'])}
        iconName={trigger.iconName}
        iconSvg={trigger.iconSvg}
        badge={badge}
        ariaLabel={ariaLabels.triggerButton}
        ariaExpanded={isActive}
        ariaControls={isActive ? id : undefined}
        testId={`kelvraui-app-layout-trigger-${id}`}
        onClick={onClick}
      />
    </div>
  );
}
