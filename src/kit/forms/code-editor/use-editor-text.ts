import { useLayoutEffect, useRef, useState } from 'react';
import { useEventCallback } from '#src/shared/use-event-callback';
import type { CodeEditorInstance } from './editor-module';

/** In milliseconds: how late an owner may pass back what he was told. */
const ECHO_TIME = 1000;

/** Shows the owner's text without moving the cursor, and tells the owner of every change. */
export function useEditorText(
  editor: CodeEditorInstance | undefined,
  value: string,
  onChange: (value: string) => void,
) {
  const isReplacing = useRef(false);
  /** The texts that the owner was told since he last had the newest one. */
  const [told] = useState(() => new Set<string>());

  const report = useEventCallback(() => {
    // On its way to another text the editor is empty: who saves what he is told would have saved nothing.
    if (!editor || isReplacing.current) return;
    const text = editor.getValue();
    if (text === '') editor.session.clearAnnotations();
    told.add(text);
    // A long text weighs a megabyte, and an owner may pass none back.
    setTimeout(() => told.delete(text), ECHO_TIME);
    onChange(text);
  });

  // Before the next key can be pressed, which a later effect would take back.
  useLayoutEffect(() => {
    if (!editor) return;
    if (editor.getValue() !== value) {
      // What an owner passes back late would undo what was typed since.
      if (told.has(value)) return;
      const { selection } = editor.session;
      const selected = selection.toJSON();
      isReplacing.current = true;
      // With a history of its own: to undo what was typed before would put another text into this one.
      editor.session.setValue(value);
      isReplacing.current = false;
      selection.fromJSON(selected);
      report();
    }
    told.clear();
  }, [editor, value, report, told]);

  useLayoutEffect(() => {
    editor?.on('change', report);
  }, [editor, report]);
}
