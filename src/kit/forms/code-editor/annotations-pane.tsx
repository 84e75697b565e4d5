import { memo, useEffect, useRef, useState } from 'react';
import { KeyCodes, routeKeyPress } from '#src/kit/core/events/keys';
import { FocusTrap } from '#src/kit/core/focus/focus-trap';
import { InternalButton } from '#src/kit/display/buttons/button/button';
import styles from './annotations-pane.module.css';
import type { CodeEditorAnnotation } from './editor-module';
import { ResizableBox } from './resizable-box';
import { type CursorPositionText, usePositionText } from './use-position-text';

export type AnnotationType = 'error' | 'warning';

/** What the pane was opened for: all annotations of a type, or one among them. */
export interface AnnotationChoice {
  type: AnnotationType;
  annotation?: CodeEditorAnnotation;
}

interface AnnotationsPaneProps {
  id: string;
  tabId: string;
  choice: AnnotationChoice;
  annotations: readonly CodeEditorAnnotation[];
  closeButtonAriaLabel?: string;
  cursorPosition?: CursorPositionText;
  onSelect(annotation: CodeEditorAnnotation): void;
  onClose(): void;
}

/** In px. */
const MIN_HEIGHT = 117;

/** Lists what the editor has found in the text, as links to the places. Typing elsewhere doesn't draw it anew. */
export const AnnotationsPane = memo(function AnnotationsPane({
  choice,
  annotations,
  onSelect,
  onClose,
  ...props
}: AnnotationsPaneProps) {
  const describePosition = usePositionText(props.cursorPosition);
  const [height, setHeight] = useState(MIN_HEIGHT);
  const [hasFocus, setFocused] = useState(false);
  const list = useRef<HTMLTableElement>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the focus moves when something is chosen, not when the list changes.
  useEffect(() => {
    const { annotation } = choice;
    if (!annotation) return;
    const index = annotations.findIndex(
      ({ row, column }) => row === annotation.row && column === annotation.column,
    );
    list.current?.rows[index]?.focus();
  }, [choice]);

  return (
    <div
      id={props.id}
      role="tabpanel"
      aria-labelledby={props.tabId}
      className={styles.pane}
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
      onKeyDown={(event) => {
        if (event.keyCode !== KeyCodes.escape) return;
        event.preventDefault();
        // It is the pane that is left, not a dialog around the editor.
        event.stopPropagation();
        onClose();
      }}
    >
      <ResizableBox height={height} minHeight={MIN_HEIGHT} onResize={setHeight}>
        {/* Each list takes the focus. Who has gone on to the text keeps it when the last error there is mended. */}
        <FocusTrap key={choice.type} autoFocus restoreFocus={hasFocus} className={styles.content}>
          <div className={styles.list}>
            <table ref={list} role="presentation" className={styles.table}>
              <tbody>
                {annotations.map((annotation, index) => (
                  // biome-ignore lint/a11y/useSemanticElements: an anchor can't hold cells.
                  <tr
                    // biome-ignore lint/suspicious/noArrayIndexKey: an annotation has no identity but its place.
                    key={index}
                    role="link"
                    tabIndex={0}
                    className={styles.row}
                    onClick={() => onSelect(annotation)}
                    onKeyDown={(event) =>
                      routeKeyPress(event, {
                        onActivate() {
                          event.preventDefault();
                          onSelect(annotation);
                        },
                      })
                    }
                  >
                    <td className={styles.location}>
                      {describePosition({ row: annotation.row ?? 0, column: annotation.column ?? 0 })}
                    </td>
                    <td className={styles.message}>{annotation.text}</td>
                  </tr>
                ))}
              </tbody>
            </table>
          </div>
          <InternalButton
            variant="icon"
            iconName="close"
            ariaLabel={props.closeButtonAriaLabel}
            formAction="none"
            onClick={onClose}
          />
        </FocusTrap>
      </ResizableBox>
    </div>
  );
});
