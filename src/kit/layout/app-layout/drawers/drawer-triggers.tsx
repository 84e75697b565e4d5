/*
 * Lays out the triggers of the drawers as a toolbar, whatever the look. useTriggerSlots divides
 * the drawers between the bar and the menu, and the look draws each trigger through renderTrigger.
 * A click on a trigger or a menu entry ends in the same onChoose with the drawer's id; nothing
 * here stores which drawer is open. The ref for the returning focus goes to the trigger of the
 * drawer that was open last, or to the menu that holds it.
 */
import { clsx } from 'clsx';
import { Fragment, type ReactNode, type Ref } from 'react';
import type { Focusable } from '#src/kit/core/hooks/use-refs';
import type { CustomTriggerProps } from '#src/kit/display/buttons/button-dropdown/internal-button-dropdown';
import type { AppLayoutLabels } from '../app-layout-props';
import testHooks from '../test-hooks.module.css';
import { type DrawerItem, TOOLS_DRAWER_ID } from './drawer-item';
import { hasToolsOnly } from './drawer-lists';
import { DrawersOverflowMenu } from './drawers-overflow-menu';
import { useTriggerSlots } from './use-trigger-slots';

/** The button of one drawer, as a look draws it. */
export interface DrawerTriggerProps extends Pick<DrawerItem['trigger'], 'iconName' | 'iconSvg'> {
  ref?: Ref<Focusable>;
  className?: string;
  ariaLabel?: string;
  ariaExpanded: boolean;
  /**
   * The id of the open drawer's panel. It is left out while the drawer is closed.
   */
  ariaControls?: string;
  badge?: boolean;
  testId: string;
  /** The drawer is open. */
  selected: boolean;
  tooltipText: string;
  /** The focus returns to it when the drawer closes. */
  isForPreviousActiveDrawer: boolean;
  /**
   * Undefined where the toolbar got no onChoose.
   */
  onClick?: () => void;
}

export interface DrawerTriggersProps {
  drawers: readonly DrawerItem[];
  activeDrawerId: string | null;
  ariaLabels: AppLayoutLabels;
}

interface DrawerToolbarProps extends DrawerTriggersProps {
  className?: string;
  toolbarClassName?: string;
  overflowClassName?: string;
  orientation: 'vertical' | 'horizontal';
  /**
   * How many triggers fit. One more is shown if that makes the menu needless.
   */
  places: number;
  /**
   * Attached to one element at a time: the trigger of the last active drawer, or the button of the
   * menu.
   */
  toggleRef: Ref<Focusable>;
  renderTrigger(trigger: DrawerTriggerProps): ReactNode;
  /**
   * Gets the id of the open drawer too, so the receiver decides whether a second press closes it.
   */
  onChoose?(id: string): void;
  /** Draws the button of the menu in the look's own way. */
  renderMenuTrigger?(trigger: CustomTriggerProps & { badge: boolean }): ReactNode;
  /** What stands before and after the triggers. */
  start?: ReactNode;
  end?: ReactNode;
}

/** As many triggers as there are places, and a menu of the rest. */
export function DrawerToolbar({ renderTrigger, renderMenuTrigger, onChoose, ...props }: DrawerToolbarProps) {
  const { drawers, activeDrawerId, ariaLabels } = props;
  // An open drawer from the menu gets a place in the bar and loses it on closing. With drawers a
  // to g and five places, g stands in the bar while it is open; afterwards it is back in the menu,
  // and toggleRef moves there with it.
  const slots = useTriggerSlots(drawers, props.places, activeDrawerId, ariaLabels);
  return (
    <section className={props.className} aria-label={ariaLabels.drawers}>
      <div className={props.toolbarClassName} role="toolbar" aria-orientation={props.orientation}>
        {props.start}
        {slots.visibleItems.map(({ id, trigger, badge, ariaLabels: labels }) => {
          const isActive = id === activeDrawerId;
          // Still true after the drawer has closed, when isActive is false; that is when the focus
          // needs this trigger.
          const isLastActive = id === slots.lastActiveId;
          return (
            <Fragment key={id}>
              {renderTrigger({
                ...trigger,
                ref: isLastActive ? props.toggleRef : undefined,
                className: clsx(
                  !hasToolsOnly(drawers) && testHooks['drawers-trigger'],
                  id === TOOLS_DRAWER_ID && testHooks['tools-toggle'],
                ),
                badge,
                ariaLabel: labels.triggerButton,
                ariaExpanded: isActive,
                ariaControls: isActive ? id : undefined,
                selected: isActive,
                tooltipText: labels.drawerName,
                isForPreviousActiveDrawer: isLastActive,
                testId: `kelvraui-app-layout-trigger-${id}`,
                onClick: onChoose && (() => onChoose(id)),
              })}
            </Fragment>
          );
        })}
        {slots.overflowItems.length > 0 && (
          <div className={props.overflowClassName}>
            <DrawersOverflowMenu
              ref={
                slots.overflowItems.some(({ id }) => id === slots.lastActiveId) ? props.toggleRef : undefined
              }
              items={slots.overflowItems}
              ariaLabel={slots.overflowLabel}
              customTriggerBuilder={
                renderMenuTrigger &&
                ((trigger) => renderMenuTrigger({ ...trigger, badge: slots.hasOverflowBadge }))
              }
              onItemClick={({ detail }) => onChoose?.(detail.id)}
            />
          </div>
        )}
        {props.end}
      </div>
    </section>
  );
}
