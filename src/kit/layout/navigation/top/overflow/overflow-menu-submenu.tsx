/*
 * Shows the menu of a single utility inside the overflow menu, with a header that leads back to
 * the list of utilities. Entries are drawn recursively: a plain entry becomes a link or button,
 * and a group becomes a toggle with another list below it. One activate function is handed down
 * through all levels, so a click at any depth sends the utility's own events and closes the whole
 * menu. Going back passes the utility's position to the first view for the focus.
 */
import { clsx } from 'clsx';
import { type MouseEvent, useState } from 'react';
import { emitCancelableEvent } from '#src/kit/core/events/component-event';
import { isPlainPrimaryClick } from '#src/kit/core/events/keys';
import { FocusTrap } from '#src/kit/core/focus/focus-trap';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import {
  type ButtonDropdownItemGroup,
  isItemGroup,
  type MenuEntry,
  type MenuItemEntry,
} from '#src/kit/display/buttons/button-dropdown/item-tree';
import { InternalIcon } from '#src/kit/display/icon/icon';
import { type MenuUtility, omitCheckboxItems } from '../utility-definitions';
import { hasIcon, UtilityIcon } from '../utility-icon';
import styles from './overflow-menu.module.css';
import { ExternalIcon, OverflowMenuLink } from './overflow-menu-controls';
import { OverflowMenuHeader } from './overflow-menu-header';
import { useOverflowMenuNavigate } from './overflow-menu-router';

interface OverflowMenuSubmenuProps {
  definition: MenuUtility;
  headerText?: string;
  headerSecondaryText?: string;
  dismissIconAriaLabel?: string;
  backIconAriaLabel?: string;
  /**
   * Not used for drawing; it is kept to be handed back when the user returns to the list.
   */
  utilityIndex: number;
  onClose(): void;
}

/** The menu of one utility, in place of the list of all. */
export function OverflowMenuSubmenu({
  definition,
  headerText,
  headerSecondaryText,
  dismissIconAriaLabel,
  backIconAriaLabel,
  utilityIndex,
  onClose,
}: OverflowMenuSubmenuProps) {
  const navigate = useOverflowMenuNavigate();
  const headerId = usePrefixedId('overflow-menu-header');

  // Both handlers get the same detail, with an empty id where the entry has none. The follow event
  // needs an address and a plain click, so an entry without an address sends onItemClick alone.
  // Closing comes last, when both handlers have run.
  function activate({ id = '', href, external }: MenuItemEntry, event: MouseEvent) {
    const detail = { id, href, external };
    if (href && isPlainPrimaryClick(event)) emitCancelableEvent(definition.onItemFollow, detail, event);
    emitCancelableEvent(definition.onItemClick, detail, event);
    onClose();
  }

  // Checkbox entries are taken out before the list is drawn, so the code below deals with just
  // groups and plain entries.
  return (
    <FocusTrap autoFocus>
      <OverflowMenuHeader
        id={headerId}
        title={headerText}
        secondaryText={headerSecondaryText}
        backIconAriaLabel={backIconAriaLabel}
        dismissIconAriaLabel={dismissIconAriaLabel}
        onBack={() => navigate('utilities', { utilityIndex })}
        onClose={onClose}
      />
      <SubmenuList labelledBy={headerId} items={omitCheckboxItems(definition.items)} onActivate={activate} />
    </FocusTrap>
  );
}

/**
 * Takes the entry along with the event, so the nested lists need to know nothing of the utility.
 */
type ActivateHandler = (item: MenuItemEntry, event: MouseEvent) => void;

interface SubmenuListProps {
  labelledBy: string;
  items: readonly MenuEntry[];
  onActivate: ActivateHandler;
}

/**
 * Calls itself by way of the groups: a list draws a group, and an open group draws a list of its
 * entries. An entry without an id is keyed by its position.
 */
function SubmenuList({ labelledBy, items, onActivate }: SubmenuListProps) {
  return (
    <ul className={styles.list} aria-labelledby={labelledBy}>
      {items.map((item, index) => (
        <li key={item.id ?? index} className={clsx(isItemGroup(item) && styles['has-children'])}>
          {renderSubmenuEntry(item, onActivate)}
        </li>
      ))}
    </ul>
  );
}

/**
 * Disabled entries are passed on as such, and OverflowMenuLink then drops their address and
 * handler.
 */
function renderSubmenuEntry(item: MenuEntry, onActivate: ActivateHandler) {
  if (isItemGroup(item)) return <OverflowMenuItem group={item} onActivate={onActivate} />;
  const { id, text, href, external, externalIconAriaLabel, disabled } = item;
  // An entry marked external but without an address is a button, so it gets neither the icon nor a
  // new tab.
  const isExternal = Boolean(href && external);
  return (
    <OverflowMenuLink
      context="dropdown-menu"
      startIcon={hasIcon(item) && <UtilityIcon {...item} />}
      href={href}
      external={isExternal}
      disabled={disabled}
      testId={id}
      onClick={(event) => onActivate(item, event)}
    >
      {text}
      {isExternal && <ExternalIcon ariaLabel={externalIconAriaLabel} />}
    </OverflowMenuLink>
  );
}

/** A group, whose entries open below it. */
function OverflowMenuItem({
  group,
  onActivate,
}: {
  group: ButtonDropdownItemGroup;
  onActivate: ActivateHandler;
}) {
  // Each group keeps its own state, so several can be open at once. Closing one unmounts its list,
  // and groups nested in it are closed again when it next opens.
  const [isExpanded, setExpanded] = useState(false);
  // The group's text names the nested list, as the header's title names the outer one.
  const textId = usePrefixedId('overflow-menu-item');
  return (
    <>
      <button
        type="button"
        className={styles.control}
        aria-expanded={isExpanded}
        disabled={group.disabled}
        onClick={() => setExpanded(!isExpanded)}
      >
        <span id={textId} className={styles.text}>
          {group.text}
        </span>
        <InternalIcon
          name="caret-down-filled"
          className={clsx(styles.caret, isExpanded && styles.expanded)}
        />
      </button>
      {isExpanded && <SubmenuList labelledBy={textId} items={group.items} onActivate={onActivate} />}
    </>
  );
}
