/*
 * Turns the drawers without a trigger of their own into the entries of a button dropdown.
 */
import {
  InternalButtonDropdown,
  type InternalButtonDropdownProps,
} from '#src/kit/display/buttons/button-dropdown/internal-button-dropdown';
import testHooks from '../test-hooks.module.css';
import type { DrawerItem } from './drawer-item';

interface DrawersOverflowMenuProps
  extends Pick<InternalButtonDropdownProps, 'ref' | 'onItemClick' | 'customTriggerBuilder' | 'ariaLabel'> {
  /**
   * Their order is the order of the entries.
   */
  items: readonly DrawerItem[];
}

/** Offers the drawers whose triggers have found no place. */
export function DrawersOverflowMenu({ items, ...props }: DrawersOverflowMenuProps) {
  // Each entry keeps the drawer's id, so the id in the detail of onItemClick says which drawer to
  // open. The fixed props follow the spread and win over it.
  return (
    <InternalButtonDropdown
      {...props}
      className={testHooks['overflow-menu']}
      variant="icon"
      expandToViewport
      items={items.map(({ id, ariaLabels, trigger, badge }) => ({
        id,
        text: ariaLabels.drawerName,
        iconName: trigger.iconName,
        iconSvg: trigger.iconSvg,
        badge,
      }))}
    />
  );
}
