/*
 * Shows the column's own editing control with buttons to cancel and save, in a dialog that traps
 * the focus. The changed value lives here until submit passes it to editActions.submitEdit;
 * onEditEnd then tells the cell whether the edit was cancelled and whether to take the focus back.
 * While a save is running, neither a second submit nor a cancel gets through. A failed save leaves
 * the editor open with its value.
 */
import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import { useOutsideEvent } from '#src/kit/core/events/use-outside-event';
import { FocusTrap } from '#src/kit/core/focus/focus-trap';
import { scrollIntoViewNearest } from '#src/kit/core/focus/focusable-elements';
import { LiveAnnouncer } from '#src/kit/core/live-region/live-announcer';
import { CallerContent } from '#src/kit/core/registration/build-boundary';
import { useKitStyles } from '#src/kit/core/registration/kit-build';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import { InternalFormField } from '#src/kit/forms/field/form-field';
import { InnerForm } from '#src/kit/forms/form/inner-form';
import { useEventCallback } from '#src/shared/use-event-callback';
import { useTableBody } from '../rows/body-context';
import type { TableColumnDefinition } from '../table-props';
import sheet from './editing.module.css';

interface InlineEditorProps<Item> {
  item: Item;
  column: TableColumnDefinition<Item>;
  onEditEnd(end: { cancelled: boolean; refocusCell: boolean }): void;
  /** Called once the editor is on screen. */
  __onRender?(): void;
}

/** The form that takes the place of a cell's content. */
export function InlineEditor<Item>({ item, column, onEditEnd, __onRender }: InlineEditorProps<Item>) {
  const styles = useKitStyles(sheet);
  const i18n = useKitI18n('table');
  const { editActions, editLabels, isSubmitting } = useTableBody<Item>();
  // Undefined means that nothing was changed, and submit then skips the save. An editing control
  // that clears a value must therefore set something else, such as null or an empty string.
  const [currentValue, setValue] = useState<unknown>();
  const focusTrap = useRef<ComponentRef<typeof FocusTrap>>(null);
  const { editConfig } = column;

  function cancel(refocusCell: boolean) {
    // Escape, the close button and outside clicks all come through here, so this one check
    // protects a running save from each of them.
    if (!isSubmitting) onEditEnd({ cancelled: true, refocusCell });
  }
  const dialog = useRef<HTMLDivElement>(null);
  // The focus is not called back to the cell, since the user has just clicked somewhere else.
  useOutsideEvent('click', [dialog], () => cancel(false));
  // It is wider than most cells, and may have pushed its buttons beyond the table's edge.
  useEffect(() => scrollIntoViewNearest(dialog.current), []);

  const reportRender = useEventCallback(() => __onRender?.());
  useEffect(() => {
    const timer = setTimeout(reportRender, 1);
    // An editor that closes before the timer fires does not report that it was rendered.
    return () => clearTimeout(timer);
  }, [reportRender]);

  async function submit() {
    // The loading state of the save button is not enough, because Enter in the field submits the
    // form too.
    if (isSubmitting) return;
    try {
      // A rejection skips onEditEnd and goes to the catch, so the editor closes only after a save
      // that worked.
      if (currentValue !== undefined) await editActions.submitEdit(item, column, currentValue);
      // Saving without a change also ends here as not cancelled, so the owner hears of neither a
      // save nor a cancel.
      onEditEnd({ cancelled: false, refocusCell: true });
    } catch {
      // Saying what went wrong is up to the owner, who knows.
      focusTrap.current?.focusFirst();
    }
  }

  return (
    <FocusTrap ref={focusTrap}>
      <div
        ref={dialog}
        role="dialog"
        aria-label={editLabels?.activateEditLabel?.(column, item)}
        onKeyDown={(event) => {
          if (event.key !== 'Escape') return;
          // Keeps a dialog around the table from closing on the same key. This holds during a save
          // too, when cancel itself does nothing.
          event.stopPropagation();
          cancel(true);
        }}
      >
        <InnerForm onSubmit={submit}>
          <InternalFormField
            stretch
            __hideLabel
            __disableGutters
            label={editConfig?.ariaLabel}
            constraintText={editConfig?.constraintText}
            errorText={editConfig?.validation?.(item, currentValue)}
            i18nStrings={{ errorIconAriaLabel: editConfig?.errorIconAriaLabel }}
          >
            <div className={styles['body-cell-editor-row']}>
              <div className={styles['body-cell-editor-row-editor']}>
                <CallerContent>{editConfig?.editingCell(item, { currentValue, setValue })}</CallerContent>
              </div>
              <div className={styles['body-cell-editor-controls']}>
                {!isSubmitting && (
                  <InternalButton
                    variant="inline-icon"
                    iconName="close"
                    formAction="none"
                    ariaLabel={editLabels?.cancelEditLabel?.(column)}
                    onClick={() => cancel(true)}
                  />
                )}
                <InternalButton
                  variant="inline-icon"
                  iconName="check"
                  ariaLabel={editLabels?.submitEditLabel?.(column)}
                  loading={isSubmitting}
                />
              </div>
              {/* It keeps its last text, which a refusal makes untrue. */}
              {isSubmitting && (
                <LiveAnnouncer>
                  {i18n('ariaLabels.submittingEditText', editLabels?.submittingEditText?.(column))}
                </LiveAnnouncer>
              )}
            </div>
          </InternalFormField>
        </InnerForm>
      </div>
    </FocusTrap>
  );
}
