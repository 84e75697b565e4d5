import { clsx } from 'clsx';
import { type ComponentProps, useContext, useRef } from 'react';
import { useRovingFocus } from '#src/kit/core/focus/roving-focus';
import { KitBuildContext, useKitStyles } from '#src/kit/core/registration/kit-build';
import type { ColumnId } from '../columns';
import type { StickyColumns } from '../sticky/use-sticky-columns';
import { isNavigableGrid, type TableRole } from '../table-role';
import { ColumnWidthsContext } from '../widths/column-widths';
import sheet from './header-cell.module.css';

/** What all cells of a head have in common. */
export interface HeadState {
  tableRole: TableRole;
  stickyColumns: StickyColumns;
  /** This head is the copy that stays in view. */
  sticky?: boolean;
  /** The focus id of the control in the real head that has the focus, which the copy shows. */
  focusedComponent?: string | null;
}

interface TableThElementProps extends ComponentProps<'th'> {
  head: HeadState;
  colIndex: number;
  columnId: ColumnId;
}

export function TableThElement({ head, colIndex, columnId, className, ...props }: TableThElementProps) {
  const styles = useKitStyles(sheet);
  const { reduced } = useContext(KitBuildContext);
  const { getColumnStyles } = useContext(ColumnWidthsContext);
  const cell = useRef<HTMLTableCellElement>(null);
  const { tabIndex } = useRovingFocus(cell);
  const sticky = head.stickyColumns.getCellStyles(colIndex);
  const focusId = `header-${String(columnId)}`;

  return (
    <th
      {...props}
      ref={cell}
      scope="col"
      aria-colindex={isNavigableGrid(head.tableRole) ? colIndex + 1 : undefined}
      data-focus-id={reduced ? undefined : focusId}
      tabIndex={tabIndex === 0 ? 0 : undefined}
      className={clsx(
        className,
        styles['header-cell'],
        head.focusedComponent === focusId && styles['header-cell-fake-focus'],
        sticky?.className,
      )}
      // The copy is given the widths that the real cells have come to.
      style={{ ...(!head.sticky && getColumnStyles(columnId)), ...sticky?.style }}
    />
  );
}
