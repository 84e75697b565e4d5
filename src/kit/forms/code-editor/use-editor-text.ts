import { useLayoutEffect, useRef } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import type { CodeEditorInstance } from './editor-module';

/** Shows the owner's text without moving the cursor, and tells the owner of every change. */
export function useEditorText(
  editor: CodeEditorInstance | undefined,
  value: string,
  onChange: (value: string) => void,
) {
  const isReplacing = useRef(false);

  const report = useEventCallback(() => {
    // On its way to another text the editor is empty: who saves what he is told would have saved nothing.
    if (!editor || isReplacing.current) return;
    const text = editor.getValue();
    if (text === '') editor.session.clearAnnotations();
    onChange(text);
  });

  // Before the next key can be pressed, which a later effect would take back.
  useLayoutEffect(() => {
    if (!editor || editor.getValue() === value) return;
    const { selection } = editor.session;
    const selected = selection.toJSON();
    isReplacing.current = true;
    editor.setValue(value, -1);
    isReplacing.current = false;
    selection.fromJSON(selected);
    report();
  }, [editor, value, report]);

  useLayoutEffect(() => {
    editor?.on('change', report);
  }, [editor, report]);
}
