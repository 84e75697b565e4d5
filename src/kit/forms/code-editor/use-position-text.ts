import { useKitI18n } from '#src/kit/core/contexts/kit-text';
import type { EditorPosition } from './editor-module';

/** Both begin at 1. */
export type CursorPositionText = (row: number, column: number) => string;

/** Names a place in the text, as the status bar and the pane of annotations do. */
export function usePositionText(cursorPosition: CursorPositionText | undefined) {
  const i18n = useKitI18n('code-editor');
  return (position: EditorPosition): string | undefined => {
    const row = position.row + 1;
    const column = position.column + 1;
    return i18n('i18nStrings.cursorPosition', cursorPosition?.(row, column), (format) =>
      format({ row, column }),
    );
  };
}
