/*
 * Renders one item of a menu as a list element that hears the pointer and, inside it, the link or
 * span that takes the focus. Clicks go from the list element to the menu context, which tells the
 * program and closes the menu. The highlight comes from the same context and comes back as a
 * request to focus the inner element. Whether the item is disabled is settled by the list above
 * and passed down.
 */
import { clsx } from 'clsx';
import { type RefObject, useContext, useEffect, useRef } from 'react';
import { DropdownPositionContext } from '#src/kit/core/dropdown/dropdown-side';
import { useAnchorHref } from '#src/kit/core/events/safe-href';
import { useDescribedByText } from '#src/kit/core/live-region/use-described-by-text';
import {
  type AnalyticsMetadata,
  analyticsMetadataAttributes,
} from '#src/kit/core/registration/analytics-metadata';
import { InternalIcon } from '../../icon/icon';
import labels from './analytics-labels.module.css';
import { DisabledReasonTooltip } from './disabled-reason-tooltip';
import { isCheckboxItem, isLinkItem, type MenuItemEntry } from './item-tree';
import { useMenu } from './menu-context';
import styles from './menu-item.module.css';
import { linkItemTarget } from './use-menu-behaviour';

export type AnalyticsMetadataTransformer = (metadata: AnalyticsMetadata) => AnalyticsMetadata;

interface ItemElementProps {
  item: MenuItemEntry;
  /**
   * Already includes the state of the category. `item.disabled` alone would miss an item that is
   * disabled through its group.
   */
  disabled: boolean;
  /** Its place in the menu, as analytics tells it: "2,1" is the first entry of the second. */
  position: string;
  showDivider: boolean;
  hasCategoryHeader: boolean;
  linkStyle: boolean;
  analyticsMetadataTransformer: AnalyticsMetadataTransformer;
}

/** One line of a menu that can be chosen. */
export function ItemElement({
  item,
  disabled,
  position,
  showDivider,
  hasCategoryHeader,
  linkStyle,
  analyticsMetadataTransformer,
}: ItemElementProps) {
  const menu = useMenu();
  const isHighlighted = menu.isHighlighted(item);
  // Made for disabled items too, but written to the element only for enabled ones. The label is a
  // class selector that points to the inner element, which carries the same class.
  const metadata = analyticsMetadataTransformer({
    action: 'click',
    detail: { position, id: item.id, label: `.${labels['menu-item']}`, href: item.href ?? '' },
  });
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the menu handles the keys of all its entries.
    <li
      role="presentation"
      data-testid={item.id}
      data-description={item.description}
      className={clsx(
        styles['item-element'],
        isHighlighted && styles.highlighted,
        disabled && styles.disabled,
        hasCategoryHeader && styles['has-category-header'],
        isCheckboxItem(item) && styles['has-checkmark'],
        showDivider && styles['show-divider'],
        menu.isKeyboardHighlight(item) && styles['is-focused'],
      )}
      onClick={(event) => {
        // The group around the item must not toggle.
        event.stopPropagation();
        // A link keeps its default action, since the browser is what follows it.
        if (!isLinkItem(item)) event.preventDefault();
        // A click on a disabled item does nothing more, so the menu stays open.
        if (!disabled) menu.onItemActivate(item, event);
      }}
      {...menu.getPointerProps(item)}
      {...(!disabled && analyticsMetadataAttributes(metadata))}
    >
      <MenuItem item={item} disabled={disabled} isHighlighted={isHighlighted} linkStyle={linkStyle} />
    </li>
  );
}

interface MenuItemProps {
  item: MenuItemEntry;
  disabled: boolean;
  isHighlighted: boolean;
  linkStyle: boolean;
}

/** What of a line takes the focus. */
function MenuItem({ item, disabled, isHighlighted, linkStyle }: MenuItemProps) {
  const { focusEntry } = useMenu();
  const elementRef = useRef<HTMLElement>(null);
  // The tooltip goes to the side towards which the menu has opened, left or right.
  const opensToTheLeft = useContext(DropdownPositionContext).endsWith('left');
  const reason = disabled ? item.disabledReason : undefined;
  const { targetProps, descriptionEl } = useDescribedByText(reason);
  // A disabled link hands over no address. It is still drawn as an anchor, because isLink looks
  // only at the item, so disabling it doesn't swap the element.
  const href = useAnchorHref(elementRef, disabled ? undefined : item.href);
  const isLink = isLinkItem(item);
  // After every render, as a link or a reason brings another element.
  useEffect(() => {
    // Disabled items are included: when highlighted they take the focus as well.
    if (isHighlighted) focusEntry(elementRef.current);
  });

  // Shared by both forms, so link and span don't drift apart. An undefined value leaves its
  // attribute out: aria-checked appears only on checkbox items, where false is written as "false".
  const attributes = {
    ...targetProps,
    role: isCheckboxItem(item) ? 'menuitemcheckbox' : 'menuitem',
    'aria-checked': isCheckboxItem(item) ? item.checked : undefined,
    'aria-disabled': disabled || undefined,
    'aria-label': item.ariaLabel,
    lang: item.lang,
    tabIndex: isHighlighted ? 0 : -1,
    className: clsx(styles['menu-item'], labels['menu-item'], linkStyle && styles['link-style']),
  };
  const content = <MenuItemContent item={item} disabled={disabled} />;
  // The target comes from the function that also fills the click detail, so the program is told
  // what the browser does: "_blank" for an external link, nothing for others.
  const element = isLink ? (
    <a
      {...attributes}
      ref={elementRef as RefObject<HTMLAnchorElement | null>}
      href={href}
      target={linkItemTarget(item)}
      rel={item.external ? 'noopener noreferrer' : undefined}
    >
      {content}
    </a>
  ) : (
    <span {...attributes} ref={elementRef}>
      {content}
    </span>
  );
  if (!reason) return element;
  return (
    <DisabledReasonTooltip
      reason={reason}
      position={opensToTheLeft ? 'left' : 'right'}
      className={styles['item-tooltip-wrapper']}
    >
      {element}
      {descriptionEl}
    </DisabledReasonTooltip>
  );
}

function MenuItemContent({ item, disabled }: { item: MenuItemEntry; disabled: boolean }) {
  const { iconName, iconUrl, iconSvg, iconAlt, badge, externalIconAriaLabel } = item;
  const iconVariant = disabled ? 'disabled' : 'normal';
  // A checkbox item keeps its checkmark frame when unchecked; only the icon in it comes and goes.
  // The frame is hidden from assistive technology, as aria-checked already tells the state. The
  // badge is handed to the item's icon, so without an icon none is drawn here. The external icon
  // gets a role and a name only if a label is given.
  return (
    <>
      {isCheckboxItem(item) && (
        <span className={clsx(styles.icon, styles.checkmark, disabled && styles.disabled)} aria-hidden="true">
          {item.checked && <InternalIcon name="check" variant={iconVariant} />}
        </span>
      )}
      {(iconName || iconUrl || iconSvg) && (
        <span className={styles.icon}>
          <InternalIcon name={iconName} url={iconUrl} svg={iconSvg} alt={iconAlt} badge={badge} />
        </span>
      )}
      {item.text}
      {isLinkItem(item) && item.external && (
        <span
          className={styles['external-icon']}
          {...(externalIconAriaLabel && { role: 'img', 'aria-label': externalIconAriaLabel })}
        >
          <InternalIcon name="external" variant={iconVariant} />
        </span>
      )}
    </>
  );
}
