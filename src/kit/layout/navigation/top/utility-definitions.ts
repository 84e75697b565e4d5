import type { ComponentEventHandler } from '#src/kit/core/events/component-event';
import type { InternalButtonDropdownProps } from '#src/kit/display/buttons/button-dropdown/internal-button-dropdown';
import {
  type ButtonDropdownItems,
  isCheckboxItem,
  isItemGroup,
} from '#src/kit/display/buttons/button-dropdown/item-tree';
import type { UtilityIconProps } from './utility-icon';

interface UtilityFields extends UtilityIconProps {
  text?: string;
  title?: string;
  ariaLabel?: string;
  /** Keeps the text where others are left out for want of room. */
  disableTextCollapse?: boolean;
  /** Keeps the utility in the bar where others move into the menu. */
  disableUtilityCollapse?: boolean;
}

interface LinkDetail {
  href?: string;
  target?: string;
  external?: boolean;
}

export interface ButtonUtility extends UtilityFields {
  type: 'button';
  variant?: 'link' | 'primary-button';
  /** Makes the button a link. */
  href?: string;
  target?: string;
  rel?: string;
  /** The link opens in a new tab. */
  external?: boolean;
  externalIconAriaLabel?: string;
  onClick?: ComponentEventHandler<LinkDetail>;
  /** Called first when the link is followed in this page. */
  onFollow?: ComponentEventHandler<LinkDetail>;
}

export interface MenuUtility
  extends UtilityFields,
    Pick<
      InternalButtonDropdownProps,
      | 'items'
      | 'description'
      | 'disabled'
      | 'disabledReason'
      | 'expandableGroups'
      | 'loading'
      | 'onItemClick'
      | 'onItemFollow'
    > {
  type: 'menu-dropdown';
}

/** What stands at the end of the bar. */
export type TopNavigationUtilityDefinition = ButtonUtility | MenuUtility;

/** Without what can be checked, as the menus of a bar have no place for it. */
export function omitCheckboxItems(items: ButtonDropdownItems): ButtonDropdownItems {
  return items
    .filter((item) => !isCheckboxItem(item as never))
    .map((item) => (isItemGroup(item) ? { ...item, items: omitCheckboxItems(item.items) } : item));
}
