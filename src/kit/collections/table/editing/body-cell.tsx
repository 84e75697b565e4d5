/*
 * Draws a cell of an editable column: its content with an edit button, an InlineEditor in place of
 * both, or a locked cell that explains why it cannot be edited. Whether the cell is open and
 * whether it was just saved come in as props. Clicks go to editActions from the table body
 * context, and the cell changes its form when new props come back. What stays local is the
 * visibility of the icons and the handling of the focus after an edit.
 */
import { clsx } from 'clsx';
import { type ComponentProps, type RefObject, useEffect, useRef, useState } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { isOwnEvent } from '#src/kit/core/dom/nodes';
import { useOutsideEvent } from '#src/kit/core/events/use-outside-event';
import { useRovingFocus } from '#src/kit/core/focus/roving-focus';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { useDescribedByText } from '#src/kit/core/live-region/use-described-by-text';
import { Tooltip } from '#src/kit/core/overlay/tooltip';
import { useKitStyles } from '#src/kit/core/registration/kit-build';
import { type IconName, InternalIcon } from '#src/kit/display/icon/icon';
import type { ColumnId } from '../columns';
import { useTableBody } from '../rows/body-context';
import { TableTdElement, type TableTdElementProps } from '../rows/td-element';
import type { TableColumnDefinition } from '../table-props';
import sheet from './editing.module.css';
import { InlineEditor } from './inline-editor';

interface TableBodyCellProps<Item> {
  /**
   * Its children are the content of the cell, which the editor replaces while it is open.
   */
  cell: TableTdElementProps;
  rowIndex: number;
  item: Item;
  column: TableColumnDefinition<Item>;
  columnId: ColumnId;
  /**
   * For a locked cell this means that the reason is showing, not an editor.
   */
  isEditing: boolean;
  successfulEdit: boolean;
}

/** A cell of an editable column. */
export function TableBodyCell<Item>(props: TableBodyCellProps<Item>) {
  const { reduced } = useTableBody();
  // A reduced table does not ask for a reason, so its cells take the editable form.
  const reason = reduced ? undefined : props.column.editConfig?.disabledReason?.(props.item);
  return reason ? (
    <DisabledEditableCell {...props} editDisabledReason={reason} />
  ) : (
    <EditableBodyCell {...props} />
  );
}

function EditableBodyCell<Item>({
  cell,
  rowIndex,
  item,
  column,
  columnId,
  isEditing,
  successfulEdit,
}: TableBodyCellProps<Item>) {
  const styles = useKitStyles(sheet);
  const i18n = useKitI18n('table');
  const { editActions, editLabels, isSubmitting, resizableColumns } = useTableBody<Item>();
  const { showsIcons, cellHandlers, buttonHandlers } = useIconVisibility();
  // Hides the success mark once the focus has left the button, even if the pointer is still over
  // the cell.
  const [hasLeft, setHasLeft] = useState(false);
  const button = useRef<HTMLButtonElement>(null);
  // Carries the wish for focus from onEditEnd to the effect below. The button is not rendered
  // while the editor is open, so it can take the focus only after the next render.
  const returnsFocus = useRef(false);

  useEffect(() => {
    if (isEditing || !returnsFocus.current) return;
    // Cleared on use, so that a later closing that does not pass through onEditEnd finds no stale
    // wish and leaves the focus alone.
    returnsFocus.current = false;
    button.current?.focus();
  }, [isEditing]);

  // Without a label the success icon gets neither a role nor a name.
  const successLabel = i18n('ariaLabels.successfulEditLabel', editLabels?.successfulEditLabel?.(column));
  return (
    <TableTdElement
      {...cell}
      {...cellHandlers}
      data-inline-editing-active={isEditing}
      className={clsx(
        cell.className,
        isEditing ? styles['body-cell-edit-active'] : styles['body-cell-editable'],
        !isEditing && !isSubmitting && styles['body-cell-interactive'],
        resizableColumns && styles['resizable-columns'],
      )}
      onClick={(event) => !isEditing && isOwnEvent(event) && editActions.startEdit(rowIndex, columnId)}
    >
      {isEditing ? (
        <InlineEditor
          item={item}
          column={column}
          onEditEnd={({ cancelled, refocusCell }) => {
            // Has to be set before completeEdit, whose render runs the effect that reads it.
            returnsFocus.current = refocusCell;
            // The button went away when the editor opened, and its removal need not raise a blur,
            // so the focus state is reset by hand. If the button gets the focus back, its onFocus
            // sets the state again.
            buttonHandlers.onBlur();
            // An earlier blur may have left this true, which would hide the mark of the save that
            // has just ended.
            setHasLeft(false);
            editActions.completeEdit(cancelled);
          }}
        />
      ) : (
        <>
          {cell.children}
          {successfulEdit && !hasLeft && showsIcons && (
            <>
              {/* biome-ignore lint/a11y/noStaticElementInteractions: only keeps the focus on the button. */}
              <span
                className={styles['body-cell-success']}
                {...(successLabel && { role: 'img', 'aria-label': successLabel })}
                onMouseDown={(event) => event.preventDefault()}
              >
                <InternalIcon name="status-positive" variant="success" />
              </span>
              <LiveAnnouncer>{successLabel}</LiveAnnouncer>
            </>
          )}
          <EditButton
            ref={button}
            iconName={showsIcons && !isSubmitting ? 'edit' : undefined}
            aria-label={editLabels?.activateEditLabel?.(column, item)}
            aria-disabled={isSubmitting || undefined}
            onFocus={buttonHandlers.onFocus}
            onBlur={() => {
              // This handler does two things, so it calls the shared one itself; the locked cell
              // can spread buttonHandlers as they are.
              buttonHandlers.onBlur();
              setHasLeft(true);
            }}
          />
        </>
      )}
    </TableTdElement>
  );
}

function DisabledEditableCell<Item>({
  cell,
  rowIndex,
  item,
  column,
  columnId,
  isEditing,
  editDisabledReason,
}: TableBodyCellProps<Item> & { editDisabledReason: string }) {
  const styles = useKitStyles(sheet);
  const { editActions, editLabels } = useTableBody<Item>();
  const { showsIcons, cellHandlers, buttonHandlers } = useIconVisibility();
  const { targetProps, descriptionEl } = useDescribedByText(editDisabledReason);
  const button = useRef<HTMLButtonElement>(null);
  // Closing the reason counts as a cancelled edit, so completeEdit also emits onEditCancel.
  const close = () => editActions.completeEdit(true);
  const cellRef = useRef<HTMLTableCellElement>(null);
  useOutsideEvent('click', [cellRef], close, isEditing);

  function open() {
    editActions.startEdit(rowIndex, columnId);
    // A click on the cell's text does not focus the button, yet Escape is handled there. The
    // button is only aria-disabled, so it can take the focus.
    button.current?.focus();
  }

  return (
    <TableTdElement
      {...cell}
      {...cellHandlers}
      ref={cellRef}
      data-inline-editing-active={isEditing}
      className={clsx(cell.className, styles['body-cell-editable'], styles['body-cell-interactive'])}
      onClick={(event) => !isEditing && isOwnEvent(event) && open()}
    >
      {cell.children}
      <EditButton
        {...buttonHandlers}
        {...targetProps}
        ref={button}
        iconName={showsIcons || isEditing ? 'lock-private' : undefined}
        aria-label={editLabels?.activateEditLabel?.(column, item)}
        aria-haspopup="dialog"
        aria-disabled
        onKeyDown={(event) => {
          // While the reason is closed, Escape goes on to whatever surrounds the table.
          if (event.key !== 'Escape' || !isEditing) return;
          // Otherwise one Escape would close the reason and also, for example, a dialog around the
          // table.
          event.stopPropagation();
          close();
        }}
      />
      {descriptionEl}
      {isEditing && (
        <Tooltip
          trackRef={button}
          size="medium"
          value={<span aria-live="polite">{editDisabledReason}</span>}
        />
      )}
    </TableTdElement>
  );
}

interface EditButtonProps extends ComponentProps<'button'> {
  ref: RefObject<HTMLButtonElement | null>;
  iconName: IconName | undefined;
}

/** What the keyboard reaches of the cell. Its clicks are the cell's. */
function EditButton({ iconName, ...props }: EditButtonProps) {
  const styles = useKitStyles(sheet);
  const { tabIndex } = useRovingFocus(props.ref);
  // The fixed props follow the spread so that no caller can override them. The type matters in a
  // form of the page, where a button without one would submit that form.
  return (
    <button {...props} type="button" tabIndex={tabIndex} className={styles['body-cell-editor']}>
      {iconName && <InternalIcon name={iconName} />}
    </button>
  );
}

/** A cell shows its icons only under the pointer or with the focus; a column full of them would be noise. */
function useIconVisibility() {
  // Two flags, not one: the pointer leaving must not hide the icon of a focused button, nor a blur
  // that of a hovered cell.
  const [isHovered, setHovered] = useState(false);
  const [isFocused, setFocused] = useState(false);
  return {
    showsIcons: isHovered || isFocused,
    cellHandlers: { onMouseEnter: () => setHovered(true), onMouseLeave: () => setHovered(false) },
    buttonHandlers: { onFocus: () => setFocused(true), onBlur: () => setFocused(false) },
  };
}
