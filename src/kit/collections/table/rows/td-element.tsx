/*
 * Renders one body cell and merges what the row gives it with the indentation and the sticky
 * offsets. Role, styles and offsets come from the body context, so a cell has to stand inside its
 * provider. In a navigable grid the cell goes through `GridCell`, which adds the roving focus.
 */
import { clsx } from 'clsx';
import { type ComponentProps, type CSSProperties, type ReactNode, useRef } from 'react';
import { useRovingFocus } from '#src/kit/core/focus/roving-focus';
import { useMergeRefs } from '#src/kit/core/hooks/use-refs';
import { isNavigableGrid } from '../table-role';
import { useTableBody } from './body-context';

/** Deeper rows are indented no further. */
const MAX_INDENTED_LEVEL = 10;

export interface TableTdElementProps extends ComponentProps<'td'> {
  colIndex: number;
  isRowHeader?: boolean;
  /** Indents the content, for a row among expandable ones. */
  level?: number;
  toggle?: ReactNode;
}

export function TableTdElement({
  colIndex,
  isRowHeader,
  level,
  toggle,
  className,
  style,
  children,
  ...props
}: TableTdElementProps) {
  const { tableRole, reduced, cellStyles: styles, stickyColumns } = useTableBody();
  const sticky = stickyColumns.getCellStyles(colIndex);
  // Level 12 is indented like level 10. The check is against `undefined`, so a level of 0 would
  // count as given.
  const indent =
    level !== undefined && ({ '--cell-level': Math.min(level, MAX_INDENTED_LEVEL) } as CSSProperties);
  const isGridCell = isNavigableGrid(tableRole);
  const Tag = isRowHeader ? 'th' : 'td';

  // In the style, later parts win: first the column's widths, then the indentation, then the
  // sticky offsets.
  const attributes = {
    ...props,
    scope: isRowHeader ? 'row' : undefined,
    className: clsx(
      className,
      reduced && styles['body-cell-plain'],
      indent && styles['body-cell-expandable'],
      isGridCell && styles['grid-cell'],
      sticky?.className,
    ),
    style: sticky || indent ? { ...style, ...indent, ...sticky?.style } : style,
    children: reduced ? (
      children
    ) : (
      <>
        {toggle && <div className={styles['expandable-toggle-wrapper']}>{toggle}</div>}
        <div className={styles['body-cell-content']}>{children}</div>
      </>
    ),
  };
  if (!isGridCell) return <Tag {...attributes} />;
  return <GridCell as={Tag} {...attributes} aria-colindex={colIndex + 1} />;
}

/** A component of its own, so that the thousands of cells of a plain table pay nothing for the navigation. */
function GridCell({ as: Tag, ref, ...props }: ComponentProps<'td'> & { as: 'td' | 'th' }) {
  // The focus hook needs the element itself, and a caller may pass a ref as well, so both are
  // merged.
  const cell = useRef<HTMLTableCellElement>(null);
  // Only a 0 reaches the element. For other values the attribute is left out.
  const { tabIndex } = useRovingFocus(cell);
  return <Tag {...props} ref={useMergeRefs(cell, ref)} tabIndex={tabIndex === 0 ? 0 : undefined} />;
}
