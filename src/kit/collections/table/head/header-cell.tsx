/*
 * Draws one column header: its text, the sort state and, for resizable columns, the handle that
 * changes the width. The sort state is worked out once as `status`, which feeds `aria-sort`, the
 * icon and the choice whether the content acts as a button. Clicks and keys both end in `sort`,
 * which only reports the wanted sorting to `onSort`. Widths are shared through
 * `ColumnWidthsContext`, and focus ids let the sticky copy of the head show the focus of the real
 * one.
 */
import { clsx } from 'clsx';
import { type KeyboardEvent, useContext, useRef } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { useRovingFocus } from '#src/kit/core/focus/roving-focus';
import { usePrefixedId } from '#src/kit/core/hooks/use-ids';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { CallerContent } from '#src/kit/core/registration/build-boundary';
import { KitBuildContext, useKitStyles } from '#src/kit/core/registration/kit-build';
import { InternalIcon } from '#src/kit/display/icon/icon';
import type { SortingState } from '../../collection-functions/collection-state';
import { isSameSortingColumn, isSortable } from '../columns';
import type { SharedTableProps, TableColumnDefinition } from '../table-props';
import { ColumnResizer, ResizeDivider } from '../widths/column-resizer';
import { type ColumnWidths, ColumnWidthsContext } from '../widths/column-widths';
import sheet from './header-cell.module.css';
import { type HeadState, TableThElement } from './th-element';

/**
 * The keys are also the values given to `aria-sort`, so they must stay valid for that attribute.
 */
const SORT_ICONS = {
  none: 'caret-down',
  ascending: 'caret-up-filled',
  descending: 'caret-down-filled',
} as const;

/**
 * One such object serves all cells of a head; as it extends `HeadState`, it can be passed on whole
 * to `TableThElement`.
 */
export interface HeadOptions<Item>
  extends HeadState,
    Pick<
      SharedTableProps<Item>,
      | 'sortingColumn'
      | 'sortingDescending'
      | 'sortingDisabled'
      | 'resizableColumns'
      | 'wrapLines'
      | 'ariaLabels'
    > {
  onResizeFinish(widths: ColumnWidths): void;
}

interface TableHeaderCellProps<Item> {
  head: HeadOptions<Item>;
  column: TableColumnDefinition<Item>;
  /**
   * Widths and focus ids go by this value and not by `column.id`, which may be missing.
   */
  columnId: string | number;
  colIndex: number;
  /** The column's cells begin with the buttons that unfold their rows. */
  isExpandable: boolean;
  onSort(sorting: SortingState<Item>): void;
}

/**
 * `colIndex` counts from 0, while the position in the analytics counts from 1: the first column
 * reports "1".
 */
export function TableHeaderCell<Item>({
  head,
  column,
  columnId,
  colIndex,
  isExpandable,
  onSort,
}: TableHeaderCellProps<Item>) {
  const { sortingDisabled = false, sortingDescending = false, focusedComponent } = head;
  const styles = useKitStyles(sheet);
  const { reduced } = useContext(KitBuildContext);
  const { columnWidths, updateColumn } = useContext(ColumnWidthsContext);
  const i18n = useKitI18n('table');
  const textId = usePrefixedId('table-header-');

  const sorted = isSameSortingColumn(column, head.sortingColumn);
  const direction = sortingDescending ? 'descending' : 'ascending';
  // Undefined for a column that can't be sorted now, which leaves out both the icon and
  // `aria-sort`.
  const unsortedStatus = isSortable(column) && !sortingDisabled ? 'none' : undefined;
  // The sorted column shows its direction even when sorting is disabled.
  const status = sorted ? direction : unsortedStatus;
  // With sorting disabled, a sorted column has a status but must not act: it gets no button role,
  // no tab index and no handlers.
  const isInteractive = status !== undefined && !sortingDisabled;

  const control = useRef<HTMLDivElement>(null);
  // The copy's controls stay out of the tab order, or each would be reached twice. The resizer
  // gets the same value.
  const ownTabIndex = head.sticky ? -1 : 0;
  const { tabIndex } = useRovingFocus(control, { tabIndex: isInteractive ? ownTabIndex : -1 });
  // When `focusedComponent` equals one of these ids, the matching control is drawn as if focused,
  // so both heads must build them alike from `columnId`.
  const sortingFocusId = `sorting-control-${columnId}`;
  const resizingFocusId = `resize-control-${columnId}`;

  // Another column starts ascending, since `sorted` is false. On the sorted column the direction
  // flips: ascending asks for descending, and descending for ascending. It never goes back to
  // unsorted.
  const sort = () => onSort({ sortingColumn: column, isDescending: sorted && !sortingDescending });
  function sortByKey(event: KeyboardEvent) {
    // The header comes from the caller and may hold controls of its own; their keys bubble up here
    // and must not sort.
    if (event.target !== event.currentTarget || (event.key !== 'Enter' && event.key !== ' ')) return;
    // A div has no key behaviour of a button, so both keys are handled here, and Space would
    // otherwise scroll the page.
    event.preventDefault();
    sort();
  }

  // Without a label the edit icon gets no `img` role either, so no nameless image is exposed.
  const editIconLabel = i18n(
    'columnDefinitions.editConfig.editIconAriaLabel',
    column.editConfig?.editIconAriaLabel,
  );
  // `label` is a class selector pointing at the header's text element, not the text itself. The
  // attributes are left out when sorting is disabled or the build is `reduced`.
  const analytics = {
    position: `${colIndex + 1}`,
    columnId: column.id ?? '',
    label: `.${styles['header-cell-text']}`,
    sortingDescending: `${!sortingDescending}`,
  };

  // The text element needs `textId` because the resizer takes its name from it. A `minWidth` given
  // as a string is cut to its leading number: "120px" becomes 120. Width updates go into the
  // shared context, and the commit hands the widths of all columns to `onResizeFinish`.
  return (
    <TableThElement
      head={head}
      colIndex={colIndex}
      columnId={columnId}
      aria-sort={status}
      className={clsx(
        isInteractive && styles['header-cell-sortable'],
        sorted && styles['header-cell-sorted'],
      )}
      {...(!sortingDisabled &&
        !reduced &&
        analyticsMetadataAttributes({ action: 'sort', detail: analytics }))}
    >
      {/* biome-ignore lint/a11y/useAriaPropsSupportedByRole: it is a button whenever it can sort. */}
      <div
        ref={control}
        data-focus-id={sortingFocusId}
        aria-label={column.ariaLabel?.({
          sorted,
          descending: sorted && sortingDescending,
          disabled: sortingDisabled,
        })}
        className={clsx(
          styles['header-cell-content'],
          focusedComponent === sortingFocusId && styles['header-cell-fake-focus'],
          isExpandable && styles['header-cell-content-expandable'],
        )}
        {...(isInteractive && { role: 'button', tabIndex, onClick: sort, onKeyDown: sortByKey })}
      >
        <div
          id={textId}
          className={clsx(styles['header-cell-text'], head.wrapLines && styles['header-cell-text-wrap'])}
        >
          <CallerContent>{column.header}</CallerContent>
          {column.editConfig && !isExpandable && (
            <span
              className={styles['edit-icon']}
              {...(editIconLabel && { role: 'img', 'aria-label': editIconLabel })}
            >
              <InternalIcon name="edit" />
            </span>
          )}
        </div>
        {status && <InternalIcon className={styles['sorting-icon']} name={SORT_ICONS[status]} />}
      </div>
      {head.resizableColumns ? (
        <ColumnResizer
          tabIndex={ownTabIndex}
          focusId={resizingFocusId}
          showFocusRing={focusedComponent === resizingFocusId}
          ariaLabelledby={textId}
          roleDescription={i18n('ariaLabels.resizerRoleDescription', head.ariaLabels?.resizerRoleDescription)}
          minWidth={
            typeof column.minWidth === 'string' ? Number.parseInt(column.minWidth, 10) : column.minWidth
          }
          onWidthUpdate={(width) => updateColumn(columnId, width)}
          onWidthUpdateCommit={() => head.onResizeFinish(columnWidths)}
        />
      ) : (
        <ResizeDivider />
      )}
    </TableThElement>
  );
}
