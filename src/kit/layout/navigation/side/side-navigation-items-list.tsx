/*
 * Draws the tree of navigation items by recursion: a list cuts its items into blocks at the
 * dividers, and each entry picks the component for its type, which may render a list again. The
 * active address and both callbacks pass through all levels unchanged, while the position grows by
 * one place at each level. Sections and expandable groups get their open state from hooks and
 * report changes upwards through onChange.
 */
import { clsx } from 'clsx';
import type { SyntheticEvent } from 'react';
import { InternalExpandableSection } from '#src/kit/display/panels/expandable-section/expandable-section';
import { InternalBox } from '#src/kit/display/text/box/internal-box';
import {
  type ExpandableItem,
  type ExpandableLinkGroupItem,
  type LinkGroupItem,
  type SectionGroupItem,
  type SectionItem,
  type SideNavigationItem,
  type SideNavigationItems,
  splitAtDividers,
} from './item-tree';
import styles from './side-navigation.module.css';
import { SideNavigationDivider } from './side-navigation-header';
import { SideNavigationLink } from './side-navigation-link';
import { useLinkGroupExpansion, useSectionExpansion } from './use-expansion';

/** What every level of the tree hands on to the next. */
interface TreeProps {
  activeHref: string | undefined;
  onFollow(item: SideNavigationItem, event: SyntheticEvent): void;
  onChange(item: ExpandableItem, expanded: boolean): void;
}

/**
 * The types that hold items of their own, plus the root. Links and dividers never hold a list.
 */
type ListVariant = 'root' | Exclude<SideNavigationItem['type'], 'link' | 'divider'>;

interface SideNavigationItemsListProps extends TreeProps {
  variant: ListVariant;
  items: SideNavigationItems;
  /** The place in the tree of what holds the list: "2,1" is the first entry of the second. */
  position?: string;
}

export function SideNavigationItemsList({ variant, items, position, ...tree }: SideNavigationItemsListProps) {
  // A link, a divider and a link give three blocks, with the places 1, 2 and 3. Places count
  // through the dividers, so they match the order in items.
  const blocks = splitAtDividers(items);
  return blocks.map(({ isDivider, entries }, index) => {
    // Only the root marks its last block. That one is never a divider: after a trailing divider,
    // or without any items, an empty block comes last.
    const isLast = variant === 'root' && index === blocks.length - 1;
    // A ul may hold only li elements, so a divider gets plain div elements around it. An empty
    // block is a div too, which avoids a list without entries.
    const Block = isDivider || entries.length === 0 ? 'div' : 'ul';
    const Entry = isDivider ? 'div' : 'li';
    return (
      <Block
        // biome-ignore lint/suspicious/noArrayIndexKey: what is open belongs to the records, not to the elements.
        key={index}
        className={clsx(
          Block === 'ul' && [styles.list, styles[`list-variant-${variant}`]],
          isLast && styles['last-block'],
        )}
      >
        {entries.map(({ item, place }) => (
          <Entry key={place} data-itemid={`item-${place}`} className={styles['list-item']}>
            <SideNavigationEntry
              {...tree}
              item={item}
              position={position ? `${position},${place}` : `${place}`}
              isInSectionGroup={variant === 'section-group'}
            />
          </Entry>
        ))}
      </Block>
    );
  });
}

interface EntryProps<Item> extends TreeProps {
  item: Item;
  position: string;
}

/**
 * The flag is taken out of the props here, as only a section uses it to drop its indent; the
 * others get just the tree props and their position.
 */
function SideNavigationEntry({
  item,
  isInSectionGroup,
  ...props
}: EntryProps<SideNavigationItem> & { isInSectionGroup: boolean }) {
  switch (item.type) {
    case 'link':
      return <SideNavigationLink {...props} item={item} />;
    case 'section':
      return <SideNavigationSection {...props} item={item} isInSectionGroup={isInSectionGroup} />;
    case 'section-group':
      return <SideNavigationSectionGroup {...props} item={item} />;
    case 'link-group':
      return <SideNavigationLinkGroup {...props} item={item} />;
    case 'expandable-link-group':
      return <SideNavigationExpandableLinkGroup {...props} item={item} />;
    case 'divider':
      return <SideNavigationDivider />;
  }
}

/**
 * The position stays among the props and goes to the inner list as that of its holder. In a
 * section at 2, the first item gets 2,1.
 */
function SideNavigationSection({
  item,
  isInSectionGroup,
  ...props
}: EntryProps<SectionItem> & { isInSectionGroup: boolean }) {
  const [isExpanded, setExpanded] = useSectionExpansion(item);
  return (
    <InternalExpandableSection
      variant="footer"
      className={clsx(styles.section, isInSectionGroup && styles['section-no-indent'])}
      headerText={item.text}
      expanded={isExpanded}
      onChange={({ detail }) => {
        props.onChange(item, detail.expanded);
        setExpanded(detail.expanded);
      }}
    >
      <SideNavigationItemsList {...props} variant="section" items={item.items} />
    </InternalExpandableSection>
  );
}

function SideNavigationSectionGroup({ item, ...props }: EntryProps<SectionGroupItem>) {
  return (
    <div className={styles['section-group']}>
      <InternalBox className={styles['section-group-title']} variant="h3">
        {item.title}
      </InternalBox>
      <SideNavigationItemsList {...props} variant="section-group" items={item.items} />
    </div>
  );
}

/**
 * The link and the list below it share one position. This group has no state, so its items are
 * always on view.
 */
function SideNavigationLinkGroup({ item, ...props }: EntryProps<LinkGroupItem>) {
  return (
    <>
      <SideNavigationLink {...props} item={item} />
      <SideNavigationItemsList {...props} variant="link-group" items={item.items} />
    </>
  );
}

function SideNavigationExpandableLinkGroup({ item, ...props }: EntryProps<ExpandableLinkGroupItem>) {
  // The active address goes in because, without a default, a group opens when it leads to the
  // active page.
  const [isExpanded, setExpanded] = useLinkGroupExpansion(item, props.activeHref);
  return (
    <InternalExpandableSection
      variant="navigation"
      className={styles['expandable-link-group']}
      expanded={isExpanded}
      onChange={({ detail }) => {
        setExpanded(detail.expanded);
        props.onChange(item, detail.expanded);
      }}
      headerText={
        <SideNavigationLink
          {...props}
          item={item}
          expanded={isExpanded}
          onFollow={(_, event) => {
            // Following the link also opens the group. The follow event goes out first, then the
            // state is set.
            props.onFollow(item, event);
            setExpanded(true);
            // Here isExpanded is still the value of the last render, whatever setExpanded was just
            // told. So a closed group reports follow and then change, while one that was open
            // reports only the follow.
            if (!isExpanded) props.onChange(item, true);
          }}
        />
      }
    >
      <SideNavigationItemsList {...props} variant="expandable-link-group" items={item.items} />
    </InternalExpandableSection>
  );
}
