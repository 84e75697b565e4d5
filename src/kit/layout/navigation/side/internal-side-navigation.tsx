import { clsx } from 'clsx';
import { type ReactNode, useEffect, useMemo } from 'react';
import {
  type ComponentEventHandler,
  emitCancelableEvent,
  emitEvent,
} from '#src/kit/core/events/component-event';
import { isAppLayoutToolbarEnabled } from '#src/kit/core/looks/visual-refresh';
import { copyAnalyticsMetadataAttribute } from '#src/kit/core/registration/analytics-metadata';
import { IS_DEV_BUILD } from '#src/kit/core/registration/dev-warnings';
import { type InternalRootProps, pickRootProps, type RootProps } from '#src/kit/core/registration/root-props';
import {
  type ExpandableItem,
  mapExpandableParents,
  type SideNavigationItem,
  type SideNavigationItems,
  warnOfDuplicateHrefs,
} from './item-tree';
import styles from './side-navigation.module.css';
import { SideNavigationHeader, type SideNavigationHeaderLink } from './side-navigation-header';
import { SideNavigationItemsList } from './side-navigation-items-list';

export interface SideNavigationProps extends RootProps {
  header?: SideNavigationHeaderLink;
  /** Stands above the items, such as a filter. */
  itemsControl?: ReactNode;
  /** The address of the current page, whose link is marked. */
  activeHref?: string;
  /** What users open and close is remembered for as long as the records stay the same objects. */
  items?: SideNavigationItems;
  /** Called when a link is followed in this page; prevent it to lead there yourself. */
  onFollow?: ComponentEventHandler<SideNavigationItem | SideNavigationHeaderLink>;
  /** Called when a section or an expandable group opens or closes. */
  onChange?: ComponentEventHandler<{
    item: ExpandableItem;
    expanded: boolean;
    /** What the item stands in, from the inside out. */
    expandableParents: readonly ExpandableItem[];
  }>;
}

export function InternalSideNavigation({
  header,
  itemsControl,
  activeHref,
  items = [],
  onFollow,
  onChange,
  __internalRootRef,
  ...props
}: SideNavigationProps & InternalRootProps) {
  const expandableParents = useMemo(() => mapExpandableParents(items), [items]);
  useEffect(() => {
    if (IS_DEV_BUILD) warnOfDuplicateHrefs(items);
  }, [items]);
  const { className, ...rootProps } = pickRootProps(props);
  return (
    <div
      {...rootProps}
      {...copyAnalyticsMetadataAttribute(props)}
      ref={__internalRootRef}
      className={clsx(className, styles.root, isAppLayoutToolbarEnabled() && styles['with-toolbar'])}
    >
      {header && (
        <SideNavigationHeader
          header={header}
          isActive={header.href === activeHref}
          onFollow={(event) => emitCancelableEvent(onFollow, header, event)}
        />
      )}
      {itemsControl && <div className={styles['items-control']}>{itemsControl}</div>}
      <SideNavigationItemsList
        variant="root"
        items={items}
        activeHref={activeHref}
        onFollow={(item, event) => emitCancelableEvent(onFollow, item, event)}
        onChange={(item, expanded) =>
          emitEvent(onChange, {
            item,
            expanded,
            expandableParents: expandableParents.get(item) ?? [],
          })
        }
      />
    </div>
  );
}
