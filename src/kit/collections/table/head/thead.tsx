/*
 * Draws the single header row of a table: a selection cell if there is a selection type, then one
 * cell per column definition. The real head and its sticky copy can both be drawn with it, and the
 * cells get the whole set of head options as `head`. Focus in the row is reported upwards as an
 * id, in the form that the sticky copy's `setFocus` takes, so one head can reflect the focus of
 * the other. A sort request travels from the cell through `onSort` to the caller's handler.
 */
import type { FocusEvent } from 'react';
import { useContext } from 'react';
import { emitEvent } from '#src/kit/core/events/component-event';
import { ScreenReaderText } from '#src/kit/core/live-region/screen-reader-text';
import { analyticsMetadataAttributes } from '#src/kit/core/registration/analytics-metadata';
import { KitBuildContext, useKitStyles } from '#src/kit/core/registration/kit-build';
import { SelectionControl } from '../../selection/selection-control';
import { SELECTION_ATTRIBUTES } from '../../selection/selection-focus';
import type { SelectionControlState } from '../../selection/use-selection';
import { getColumnId, SELECTION_COLUMN_ID } from '../columns';
import type { SharedTableProps } from '../table-props';
import { ResizeDivider } from '../widths/column-resizer';
import { type HeadOptions, TableHeaderCell } from './header-cell';
import sheet from './header-cell.module.css';
import { TableThElement } from './th-element';

export interface TheadProps<Item>
  extends HeadOptions<Item>,
    Pick<SharedTableProps<Item>, 'columnDefinitions' | 'selectionType' | 'onSortingChange'> {
  /**
   * Without it the selection cell holds just a label for screen readers.
   */
  selectAll: (SelectionControlState & { onChange(): void }) | undefined;
  /** The head holds its place and takes the focus, but its copy is what is seen. */
  hidden?: boolean;
  /**
   * Gets null when the focus leaves, or when it lands outside an element with `data-focus-id`.
   */
  onFocusedComponentChange?(focusId: string | null): void;
  setLastUserAction?(name: string): void;
}

/**
 * The selection cell counts as a column, so the first data column has `colIndex` 1 with selection
 * and 0 without.
 */
export function Thead<Item>(props: TheadProps<Item>) {
  const { selectionType, selectAll, onFocusedComponentChange } = props;
  const styles = useKitStyles(sheet);
  const { reduced } = useContext(KitBuildContext);

  function reportFocus({ target }: FocusEvent<HTMLElement>) {
    // The search starts at the focused element itself and goes up. When the focus moves between
    // two controls of the row, the null from the blur comes first and the new id second, so the
    // last report is the right one.
    onFocusedComponentChange?.(target.closest<HTMLElement>('[data-focus-id]')?.dataset.focusId ?? null);
  }

  return (
    <thead className={props.hidden ? styles['header-cell-hidden'] : undefined}>
      <tr
        {...SELECTION_ATTRIBUTES.all}
        aria-rowindex={1}
        onFocus={reportFocus}
        onBlur={() => onFocusedComponentChange?.(null)}
      >
        {selectionType && (
          <TableThElement
            head={props}
            colIndex={0}
            columnId={SELECTION_COLUMN_ID}
            className={styles['selection-control']}
            {...(!reduced && analyticsMetadataAttributes({ action: 'selectAll' }))}
          >
            {selectAll ? (
              <SelectionControl
                {...selectAll}
                focusedComponent={props.focusedComponent}
                tabIndex={props.sticky ? -1 : undefined}
              />
            ) : (
              <ScreenReaderText>{props.ariaLabels?.selectionGroupLabel}</ScreenReaderText>
            )}
            <ResizeDivider />
          </TableThElement>
        )}
        {props.columnDefinitions.map((column, index) => (
          <TableHeaderCell
            key={getColumnId(column, index)}
            head={props}
            column={column}
            columnId={getColumnId(column, index)}
            colIndex={selectionType ? index + 1 : index}
            isExpandable={index === 0 && props.tableRole === 'treegrid'}
            onSort={(sorting) => {
              // Noted before the event goes out, so the action is already known when the caller's
              // handler runs.
              props.setLastUserAction?.('sorting');
              emitEvent(props.onSortingChange, sorting);
            }}
          />
        ))}
      </tr>
    </thead>
  );
}
