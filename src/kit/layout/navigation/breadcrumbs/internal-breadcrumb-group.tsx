/*
 * Draws a path of places on one line and moves entries into a dropdown when the line gets too
 * narrow. The path is rendered twice: a visible list, and a ghost list that tells how wide the
 * entries would like to be. After each render both are measured, and getBreadcrumbLayout turns the
 * natural widths and the width of the group into a count of collapsed entries and a style for each
 * entry. New measurements cause another render until they no longer change. Clicks in the list and
 * in the dropdown go through the same handlers.
 */
import { clsx } from 'clsx';
import { useLayoutEffect, useRef, useState } from 'react';
import { getLogicalRect } from '#src/kit/core/dom/logical-geometry';
import { useContainerMeasure } from '#src/kit/core/dom/use-size-observer';
import { type ComponentEventHandler, emitCancelableEvent } from '#src/kit/core/events/component-event';
import { assertSafeHref } from '#src/kit/core/events/safe-href';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { type InternalRootProps, pickRootProps, type RootProps } from '#src/kit/core/registration/root-props';
import { isSameData } from '#src/shared/is-same-data';
import type { Breadcrumb, BreadcrumbHandlers } from './breadcrumb';
import { BreadcrumbEllipsisDropdown } from './breadcrumb-ellipsis-dropdown';
import { BreadcrumbItem } from './breadcrumb-item';
import { getBreadcrumbLayout } from './breadcrumb-layout';
import styles from './breadcrumbs.module.css';

export interface BreadcrumbDetail {
  item: Breadcrumb;
  /**
   * Text and href repeat those of the item, so that a handler need not look into it.
   */
  text: string;
  href?: string;
}

export interface BreadcrumbGroupProps extends RootProps {
  /** From the outermost place to the current page. */
  items?: readonly Breadcrumb[];
  ariaLabel?: string;
  /** Names the button that lists the entries without room. */
  expandAriaLabel?: string;
  /** Called on every click; prevent it to stay on the page. */
  onClick?: ComponentEventHandler<BreadcrumbDetail>;
  /** Called first when a plain click follows an entry in this page. */
  onFollow?: ComponentEventHandler<BreadcrumbDetail>;
}

interface InternalBreadcrumbGroupProps extends BreadcrumbGroupProps, InternalRootProps {
  __injectAnalyticsComponentMetadata?: boolean;
}

export function InternalBreadcrumbGroup({
  items = [],
  ariaLabel,
  expandAriaLabel,
  onClick,
  onFollow,
  __injectAnalyticsComponentMetadata = false,
  __internalRootRef,
  ...props
}: InternalBreadcrumbGroupProps) {
  // Runs before anything is drawn and covers every entry, also those that only the dropdown will
  // list.
  for (const { href } of items) assertSafeHref('BreadcrumbGroup', href);
  const [groupWidth, groupRef] = useContainerMeasure(({ borderBoxWidth }) => borderBoxWidth);
  const { widths, listRef, ghostListRef } = useEntryWidths();
  // Until the group has been measured its width counts as 0, and the list of natural widths is
  // empty on the first render.
  const { collapsedCount, entries } = getBreadcrumbLayout(widths.natural, groupWidth ?? 0);
  // The first entry never collapses; the count starts at the second. With a count of 2 in a path
  // of four, the entries at 1 and 2 are hidden while 0 and 3 stay.
  const isCollapsed = (index: number) => index > 0 && index <= collapsedCount;
  const { className, ...rootProps } = pickRootProps(props);

  // Turns a handler of the group into one for an entry. The detail is built at the time of the
  // click, and the original event is handed on so that preventing the one can prevent the other.
  const tell =
    (handler: typeof onClick): BreadcrumbHandlers['onClick'] =>
    (item, event) =>
      emitCancelableEvent(handler, { item, text: item.text, href: item.href }, event);
  const handlers = { onClick: tell(onClick), onFollow: tell(onFollow) };

  const visibleEntries = items.map((item, index) => {
    const isLast = index === items.length - 1;
    return (
      <li
        // biome-ignore lint/suspicious/noArrayIndexKey: an entry is its place in the path.
        key={index}
        className={clsx(styles.entry, isCollapsed(index) && styles.hidden)}
        style={entries[index]}
        {...(!isLast &&
          analyticsMetadataAttributes({
            action: 'click',
            detail: { position: `${index + 1}`, label: `.${styles.text}`, href: item.href ?? '' },
          }))}
      >
        <BreadcrumbItem
          item={item}
          isLast={isLast}
          isTruncated={(widths.natural[index] ?? 0) > (widths.actual[index] ?? 0)}
          {...handlers}
        />
      </li>
    );
  });
  // The dropdown goes in after the first entry, where the collapsed ones would stand. It is there
  // even when nothing is collapsed and learns that from the count; a single entry needs none.
  // Since it is added after the mapping, the indexes of the entries still match those of items and
  // widths.
  if (items.length > 1) {
    visibleEntries.splice(
      1,
      0,
      <BreadcrumbEllipsisDropdown
        key="ellipsis"
        ariaLabel={expandAriaLabel}
        items={items}
        collapsedCount={collapsedCount}
        {...handlers}
      />,
    );
  }

  return (
    <nav
      {...rootProps}
      ref={useMergeRefs<HTMLElement>(groupRef, __internalRootRef)}
      aria-label={ariaLabel}
      className={clsx(className, styles.root)}
      {...(__injectAnalyticsComponentMetadata &&
        analyticsMetadataAttributes({
          component: { name: 'kelvraui.BreadcrumbGroup', label: { root: 'self' } },
        }))}
    >
      <ol ref={listRef} className={styles.list}>
        {visibleEntries}
      </ol>
      <ol ref={ghostListRef} className={clsx(styles.list, styles.ghosts)} aria-hidden="true">
        {items.map((item, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: as above.
          <li key={index} className={styles.entry}>
            <BreadcrumbItem item={item} isLast={index === items.length - 1} isGhost {...handlers} />
          </li>
        ))}
      </ol>
    </nav>
  );
}

/** The widths that the entries have, and those that they would have if there were room. */
function useEntryWidths() {
  const listRef = useRef<HTMLOListElement>(null);
  const ghostListRef = useRef<HTMLOListElement>(null);
  // Both lists start empty. A missing width reads as 0 on either side, so no entry counts as cut
  // off before it is measured.
  const [widths, setWidths] = useState<{ natural: number[]; actual: number[] }>({ natural: [], actual: [] });

  // After every render, as the new widths make room for others. They settle, since the natural ones stay.
  useLayoutEffect(() => {
    const measured = {
      natural: measureEntries(ghostListRef.current),
      actual: measureEntries(listRef.current),
    };
    // Returning the last object when nothing changed keeps React from rendering again. Without
    // this the effect, which has no dependencies, would set a new object after every render and
    // never come to rest.
    setWidths((last) => (isSameData(last, measured) ? last : measured));
  });

  return { widths, listRef, ghostListRef };
}

function measureEntries(list: HTMLElement | null): number[] {
  // Only direct children with the entry class count, so that position i in the result belongs to
  // item i. An entry with a natural width of 180 and an actual one of 120 is thus seen as cut off.
  const entries = list?.querySelectorAll(`:scope > .${styles.entry}`) ?? [];
  return [...entries].map((entry) => getLogicalRect(entry).inlineSize);
}
