/*
 * Checks the props after each render of a development build and warns of three kinds of misuse: a
 * `stickyHeader` that changes, widths that aren't numbers in resizable columns, and a sorting
 * comparator that belongs to no column. The checks have no effect on the table itself. The value
 * of `stickyHeader` is remembered in a ref from one render to the next.
 */
import { useEffect, useRef } from 'react';
import { devWarnOnce, IS_DEV_BUILD } from '#src/kit/core/registration/dev-warnings';
import type { TableProps } from './table-props';

const warn = (message: string) => devWarnOnce('Table', message);

/** Tells those who build with the table of props that it can't make sense of. */
export function useTableWarnings<Item>({
  stickyHeader,
  resizableColumns,
  columnDefinitions,
  sortingColumn,
}: TableProps<Item>) {
  // Starts with the first value, so mounting never counts as a change.
  const wasSticky = useRef(stickyHeader);
  // Has no list of dependencies on purpose: a comparator made anew can turn up in any render.
  useEffect(() => {
    if (!IS_DEV_BUILD) return;
    // Compared as booleans, so going from undefined to false is no change.
    if (Boolean(wasSticky.current) !== Boolean(stickyHeader)) {
      warn(
        `\`stickyHeader\` has changed from "${wasSticky.current}" to "${stickyHeader}". It is not recommended to change the value of this property during the component lifecycle. Please set it to either "true" or "false" unconditionally.`,
      );
    }
    // Stored after the comparison, so that the next render is measured against this one.
    wasSticky.current = stickyHeader;

    for (const column of resizableColumns ? columnDefinitions : []) {
      for (const name of ['minWidth', 'width'] as const) {
        // A missing width is fine, as a default takes its place. A string such as "20%" can't be
        // reckoned with in pixels.
        if (typeof column[name] !== 'string') continue;
        warn(
          `resizableColumns feature requires ${name} property to be a number, got ${column[name]}. The component may work incorrectly.`,
        );
      }
    }

    const comparator = sortingColumn?.sortingComparator;
    // Compares the functions themselves. A comparator written inline is a new function in each
    // render, so one kept from an earlier render matches no column.
    if (comparator && !columnDefinitions.some(({ sortingComparator }) => sortingComparator === comparator)) {
      warn(
        'Currently active sorting comparator was not found in any columns. Make sure to provide the same comparator function instance on each render.',
      );
    }
  });
}
