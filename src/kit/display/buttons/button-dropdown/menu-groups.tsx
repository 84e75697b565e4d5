/*
 * Renders a menu's entries level by level. ItemsList turns each entry into an item line or a
 * group, and each kind of group renders ItemsList again for its own entries, handing down its
 * position so that places add up along the way. Groups either stand open below a header, open as a
 * menu beside it, or unfold below it on a narrow page. The two that open share a list element that
 * toggles on click and a header that takes the focus. Nothing is stored here: what is expanded or
 * highlighted comes from the menu context.
 */
import { clsx } from 'clsx';
import { type ReactNode, useEffect, useRef } from 'react';
import { Dropdown } from '#src/kit/core/dropdown/dropdown';
import { useDescribedByText } from '#src/kit/core/live-region/use-described-by-text';
import { useMobileViewport } from '#src/kit/core/looks/use-mobile-viewport';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { InternalIcon } from '../../icon/icon';
import { DisabledReasonTooltip } from './disabled-reason-tooltip';
import { type ButtonDropdownItemGroup, type ButtonDropdownItems, isItemGroup } from './item-tree';
import { useMenu } from './menu-context';
import styles from './menu-groups.module.css';
import { type AnalyticsMetadataTransformer, ItemElement } from './menu-item';

interface ItemsListProps {
  items: ButtonDropdownItems;
  /** The analytics position of the group that the list belongs to. */
  parentPosition?: string;
  /** Nothing follows the list in its panel. */
  lastInDropdown: boolean;
  /**
   * Only for items that don't say themselves whether they are disabled.
   */
  categoryDisabled?: boolean;
  hasCategoryHeader?: boolean;
  /** Groups open as menus of their own; otherwise their entries stand below their header. */
  hasExpandableGroups?: boolean;
  expandToViewport?: boolean;
  linkStyle?: boolean;
  analyticsMetadataTransformer?: AnalyticsMetadataTransformer;
}

/** One level of a menu. */
export function ItemsList({
  items,
  parentPosition,
  lastInDropdown,
  categoryDisabled = false,
  hasCategoryHeader = false,
  hasExpandableGroups = false,
  expandToViewport = false,
  linkStyle = false,
  analyticsMetadataTransformer = (metadata) => metadata,
}: ItemsListProps) {
  const isMobile = useMobileViewport();
  // The lists inside groups don't set hasExpandableGroups, so a group within a group always stands
  // open below its header. All three choices are components of the module, which keeps their
  // identity between renders; one made in here would lose its state and focus each time.
  const Group = !hasExpandableGroups
    ? ButtonDropdownCategory
    : isMobile
      ? RolledDownCategory
      : NestedCategory;
  return items.map((entry, index) => {
    // Counts from 1. The second entry of the top level gets "2", as the missing parent is filtered
    // out; the first entry inside it gets "2,1". Starting at 1 also keeps the filter from dropping
    // a first place as 0.
    const position = [parentPosition, index + 1].filter(Boolean).join();
    const next = items[index + 1];
    // An item's own `disabled: false` wins over a disabled category, the same rule as isDisabled
    // in the item index. A divider comes before a group, or after the last item when the panel
    // goes on: of two items followed by a group, only the second has one.
    if (!isItemGroup(entry)) {
      return (
        <ItemElement
          key={position}
          item={entry}
          disabled={entry.disabled ?? categoryDisabled}
          position={position}
          showDivider={next ? isItemGroup(next) : !lastInDropdown}
          hasCategoryHeader={hasCategoryHeader}
          linkStyle={linkStyle}
          analyticsMetadataTransformer={analyticsMetadataTransformer}
        />
      );
    }
    // An expandable group without text would have an empty header and no visible way in. Groups
    // that stand open need no text and are kept. Later entries keep their positions, as these
    // count the hidden group too.
    if (hasExpandableGroups && !entry.text) return null;
    // Only the last group can pass on that its panel ends with it; any other has an entry after
    // it.
    return (
      <Group
        key={position}
        group={entry}
        position={position}
        lastInDropdown={lastInDropdown && !next}
        expandToViewport={expandToViewport}
      />
    );
  });
}

interface GroupProps {
  group: ButtonDropdownItemGroup;
  position: string;
  lastInDropdown: boolean;
  /**
   * Matters only to groups that open beside their header.
   */
  expandToViewport: boolean;
}

/** A group whose entries stand below its header. */
function ButtonDropdownCategory({ group, position, lastInDropdown }: GroupProps) {
  const { variant } = useMenu();
  // The visible header is hidden from assistive technology because the inner list already carries
  // the text as its label. Without text there is no header, and the items are told so. Nothing
  // here reacts to a click or takes the highlight; that is left to the entries.
  const { text, disabled = false } = group;
  return (
    <li
      role="presentation"
      className={clsx(styles.category, styles[`variant-${variant}`], disabled && styles.disabled)}
    >
      {text && (
        <p className={clsx(styles.header, disabled && styles.disabled)} aria-hidden="true">
          {text}
        </p>
      )}
      {/* biome-ignore lint/a11y/useSemanticElements: a group of menu items, not of form controls. */}
      <ul
        role="group"
        aria-label={text}
        aria-disabled={disabled || undefined}
        className={styles['items-list-container']}
      >
        <ItemsList
          items={group.items}
          parentPosition={position}
          lastInDropdown={lastInDropdown}
          categoryDisabled={disabled}
          hasCategoryHeader={Boolean(text)}
        />
      </ul>
    </li>
  );
}

/** A group that opens as a menu beside its header. */
function NestedCategory({ group, position, expandToViewport }: GroupProps) {
  // A disabled group is drawn as its header alone, without a dropdown. Otherwise the entries exist
  // only while the group is open, and their list ends a panel of its own, whatever follows the
  // group in the outer one.
  const isExpanded = useMenu().isExpanded(group);
  const header = <GroupHeader group={group} position={position} iconClass={styles['expand-icon-right']} />;
  return (
    <ExpandableGroup group={group}>
      {group.disabled ? (
        header
      ) : (
        <Dropdown
          open={isExpanded}
          interior
          stretchWidth={false}
          expandToViewport={expandToViewport}
          loopFocus={false}
          trigger={header}
        >
          {isExpanded && (
            <GroupMenu group={group} className={styles['in-dropdown']}>
              <ItemsList items={group.items} parentPosition={position} lastInDropdown />
            </GroupMenu>
          )}
        </Dropdown>
      )}
    </ExpandableGroup>
  );
}

/** On a narrow page: a group whose entries unfold below its header. */
function RolledDownCategory({ group, position, lastInDropdown }: GroupProps) {
  // The entries unfold within the same panel, so lastInDropdown is passed on as it came instead of
  // being set, and the last entry gets a divider if more follows.
  const isExpanded = useMenu().isExpanded(group);
  return (
    <ExpandableGroup group={group} isRolledDown={isExpanded}>
      <GroupHeader
        group={group}
        position={position}
        className={isExpanded && styles['rolled-down']}
        iconClass={isExpanded && styles['expand-icon-up']}
      />
      <div data-open={isExpanded}>
        {isExpanded && (
          <GroupMenu group={group}>
            <ItemsList
              items={group.items}
              parentPosition={position}
              lastInDropdown={lastInDropdown}
              hasCategoryHeader
            />
          </GroupMenu>
        )}
      </div>
    </ExpandableGroup>
  );
}

interface ExpandableGroupProps {
  group: ButtonDropdownItemGroup;
  /**
   * Keeps the group marked while the highlight is on one of its entries.
   */
  isRolledDown?: boolean;
  children: ReactNode;
}

function ExpandableGroup({ group, isRolledDown = false, children }: ExpandableGroupProps) {
  const menu = useMenu();
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the menu handles the keys of all its entries.
    <li
      role="presentation"
      data-testid={group.id}
      className={clsx(
        styles.category,
        styles[`variant-${menu.variant}`],
        styles.expandable,
        group.disabled && styles.disabled,
        (isRolledDown || menu.isHighlighted(group)) && styles.highlighted,
      )}
      onClick={(event) => {
        // Clicks on items inside the group don't arrive here, as each item stops them, even a
        // disabled one. What remains is a click on the group itself, which a disabled group
        // ignores.
        if (group.disabled) return;
        event.preventDefault();
        menu.onGroupToggle(group);
      }}
    >
      {children}
    </li>
  );
}

interface GroupHeaderProps {
  group: ButtonDropdownItemGroup;
  position: string;
  className?: string | false;
  iconClass?: string | false;
}

/** What of an expandable group takes the focus. */
function GroupHeader({ group, position, className, iconClass }: GroupHeaderProps) {
  const menu = useMenu();
  const headerRef = useRef<HTMLSpanElement>(null);
  const { id, text, disabled = false } = group;
  const isExpanded = menu.isExpanded(group);
  const isHighlighted = menu.isHighlighted(group);
  // A reason given for a group that isn't disabled has no effect.
  const reason = disabled ? group.disabledReason : undefined;
  const { targetProps, descriptionEl } = useDescribedByText(reason);
  // After every render, as a disabled group or a reason brings another element.
  useEffect(() => {
    // While the group is open the focus belongs to its entries.
    if (isHighlighted && !isExpanded) menu.focusEntry(headerRef.current);
  });

  // `expanded` tells the state that the click leads to: "true" on a closed group.
  const metadata = {
    action: 'expand',
    detail: { position, label: { root: 'self' }, id: id ?? '', expanded: `${!isExpanded}` },
  } as const;
  // Only the highlighted header has tabIndex 0, so that the menu doesn't put a tab stop on every
  // entry; the others can still be focused from code.
  const header = (
    <span
      {...targetProps}
      ref={headerRef}
      role="menuitem"
      aria-haspopup="true"
      aria-expanded={isExpanded}
      aria-disabled={disabled || undefined}
      tabIndex={isHighlighted ? 0 : -1}
      className={clsx(
        styles.header,
        styles['expandable-header'],
        styles[`variant-${menu.variant}`],
        disabled && styles.disabled,
        isHighlighted && styles.highlighted,
        menu.isKeyboardHighlight(group) && styles['is-focused'],
        className,
      )}
      {...menu.getPointerProps(group)}
      {...(!disabled && analyticsMetadataAttributes(metadata))}
    >
      {text}
      <span className={clsx(styles['expand-icon'], iconClass)}>
        <InternalIcon name="caret-down-filled" />
      </span>
    </span>
  );
  // Only a disabled group with a reason gets the tooltip and its description.
  if (!reason) return header;
  return (
    <DisabledReasonTooltip reason={reason}>
      {header}
      {descriptionEl}
    </DisabledReasonTooltip>
  );
}

interface GroupMenuProps {
  group: ButtonDropdownItemGroup;
  className?: string;
  children: ReactNode;
}

function GroupMenu({ group, className, children }: GroupMenuProps) {
  return (
    <ul
      // biome-ignore lint/a11y/noNoninteractiveElementToInteractiveRole: a menu is a list of what can be chosen.
      role="menu"
      aria-label={group.text}
      className={clsx(styles['items-list-container'], className)}
    >
      {children}
    </ul>
  );
}
